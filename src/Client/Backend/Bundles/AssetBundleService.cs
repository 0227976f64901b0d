using System.Collections;
using System.Collections.Concurrent;
using Brakmoor.Client.Backend;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Common.Core.Features.ContentDelivery;

/// <summary>Downloads content bundles from the services, caches them by hash, and loads files and scenes from them.</summary>
/// <remarks>Downloads are retried for ever, with growing pauses. The build makes a bundle of each folder in content/bundles.</remarks>
public sealed class AssetBundleService : ILoadableService
{
    public const string Platform = "Desktop", BundlesVersion = "11", ManifestName = Platform;

    private const float RetryTime = 1, RetryProgression = 1.5f, RequestTimeout = 600;

    private static readonly string ZeroHash = new('0', BundleCache.HashDigits);

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _World = null!;

    // Scenes are built on a loading thread.
    private readonly ConcurrentDictionary<string, AssetBundle> _openBundles = [];
    private ServicesConnection? _connection;
    private BundleCache _cache = null!;
    private Dictionary<string, string>? _Manifest;

    /// <summary>False in local-state mode, where all content is read from the build.</summary>
    public bool IsEnabled => _connection != null;

    public bool ManifestAvailable => _Manifest != null;

    public string BundlesRootPath => _connection?.Address.Root ?? "";

    public string BundlesPath => $"{BundlesRootPath}/Bundles/{Platform}/{BundlesVersion}";

    /// <summary>
    /// For the builder of a bundle scene: returns a file of the bundle that is being loaded, or without services the build's.
    /// </summary>
    public static byte[] ReadFile(string bundleName, string fileName)
    {
        if (ContainerHolder.Container.ResolveOptional<AssetBundleService>() is not { IsEnabled: true } service)
            return File.ReadAllBytes(System.IO.Path.Combine(Game.ContentFolder, "bundles", bundleName, fileName));

        return service._openBundles.GetValueOrDefault(bundleName)?.LoadAsset<byte[]>(fileName)
            ?? throw new MissingResourceException($"{bundleName}/{fileName}");
    }

    public void Load()
    {
        _connection = ServicesConnection.Current;
        _cache = new BundleCache(_World.Application.DataFolder is { } folder ? System.IO.Path.Combine(folder, "bundles") : null);
        if (!IsEnabled)
            return;

        EngineLog.Info("Asset bundles root: " + BundlesRootPath);
        _EngineEventProvider.StartRoutine(Retry("manifest", TryLoadManifest, () => ManifestAvailable));
    }

    /// <summary>Returns 32 hexadecimal digits; all zeros while the manifest is missing or does not list the bundle.</summary>
    public string GetBundleHash(string name) => _Manifest?.GetValueOrDefault(name) ?? ZeroHash;

    public bool BundleHasAnyCachedVersion(string bundleName) => _cache.HasAnyVersion(bundleName);

    public ResourceLoadOperation CacheBundle(string bundleName, Action? callback) => Start(bundleName, _ => callback?.Invoke());

    /// <param name="callback">Gets the file as bytes, as text or parsed from JSON, depending on the type; null if it is missing.</param>
    public ResourceLoadOperation LoadResourceAsync<T>(string bundleName, string resourceName, Action<T?>? callback) where T : class =>
        Start(bundleName, bundle => callback?.Invoke(bundle.LoadAsset<T>(resourceName)));

    public ResourceLoadOperation LoadResourcesAsync<T>(string bundleName, string[] resourcesName, Action<T?[]>? callback) where T : class =>
        Start(bundleName, bundle => callback?.Invoke([.. resourcesName.Select(bundle.LoadAsset<T>)]));

    /// <summary>Loads a scene while its bundle is open for <see cref="ReadFile"/>.</summary>
    /// <param name="callback">Gets null if the scene could not be built.</param>
    public ResourceLoadOperation LoadSceneResourceAsync(string bundleName, string sceneName, Action<Scene?> callback, SceneMode mode) =>
        OpenBundle(bundleName, close => _World.Scenes.LoadAsync(sceneName, mode).WhenDone(scene =>
        {
            close();
            callback(scene);
        }));

    /// <summary>Opens a bundle for <see cref="ReadFile"/>.</summary>
    /// <param name="onOpen">Gets the action that closes it again.</param>
    public ResourceLoadOperation OpenBundle(string bundleName, Action<Action> onOpen) => Start(bundleName, bundle =>
    {
        _openBundles[bundleName] = bundle;
        onOpen(() => _openBundles.TryRemove(bundleName, out _));
    });

    private static IEnumerator Retry(string subject, Func<IEnumerator> attempt, Func<bool> hasSucceeded)
    {
        for (int attempts = 0; ; attempts++)
        {
            yield return attempt();
            if (hasSucceeded())
                yield break;

            float pause = MathF.Pow(RetryProgression, attempts) + RetryTime;
            EngineLog.Error($"failed to load {subject}, attempts count {attempts + 1} next in {pause} seconds");
            yield return Wait.RealSeconds(pause);
        }
    }

    /// <summary>Each line of the manifest is a bundle's name, "=" and its SHA-256.</summary>
    private static Dictionary<string, string> ParseManifest(byte[] archive)
    {
        string text = new AssetBundle(archive).LoadAsset<string>("AssetBundleManifest") ?? throw new InvalidDataException("It is empty.");
        Dictionary<string, string> hashes = [];
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // The hash becomes a file name.
            if (line.Split('=') is not [var name, { Length: >= BundleCache.HashDigits } hash] || !hash.All(char.IsAsciiHexDigit))
                throw new InvalidDataException("A line is not a name and a hash.");

            hashes[name] = hash[..BundleCache.HashDigits].ToLowerInvariant();
        }

        return hashes;
    }

    private ResourceLoadOperation Start(string bundleName, Action<AssetBundle> onLoaded)
    {
        var operation = new ResourceLoadOperationRoutine(bundleName);
        operation.Routine = _EngineEventProvider.StartRoutine(LoadBundle(operation, onLoaded));
        return operation;
    }

    private IEnumerator TryLoadManifest()
    {
        EngineLog.Info("manifest request started");
        var request = _connection!.Get($"{BundlesPath}/{ManifestName}");
        yield return request.WaitFor(RequestTimeout);
        try
        {
            _Manifest = ParseManifest(request.IsOk ? request.Body : throw new InvalidDataException(request.Problem));
            EngineLog.Info("manifest request ended");
        }
        catch (InvalidDataException failure)
        {
            EngineLog.Error($"Error on loading manifest: {failure.Message} on path: {BundlesPath}/{ManifestName}");
        }
    }

    private IEnumerator LoadBundle(ResourceLoadOperationRoutine operation, Action<AssetBundle> onLoaded)
    {
        // At least one frame, so that the caller has its handle before it is called back.
        yield return Wait.Until(() => ManifestAvailable);

        yield return Retry("bundle", () => TryLoadBundle(operation), () => operation.Bundle != null);
        onLoaded(operation.Bundle!);
    }

    private IEnumerator TryLoadBundle(ResourceLoadOperationRoutine operation)
    {
        string name = operation.BundleName, hash = GetBundleHash(name);
        double start = _World.Clock.RealNow;
        EngineLog.Info(name + " request started");

        var unpacking = BackgroundTask.Run(() => _cache.Read(name, hash) is { } cached ? new AssetBundle(cached) : null);
        yield return WaitFor(unpacking);
        bool isCached = unpacking is { IsCompletedSuccessfully: true, Result: not null };
        if (!isCached)
        {
            var request = _connection!.Get($"{BundlesPath}/{name}");
            operation.Request = request;
            yield return request.WaitFor(RequestTimeout);
            unpacking = BackgroundTask.Run(() => (AssetBundle?)Accept(name, hash, request));
            yield return WaitFor(unpacking);
        }

        if (unpacking.Exception is { } failure)
        {
            EngineLog.Error($"Error on loading bundle {name}: {failure.GetBaseException().Message}");
            yield break;
        }

        operation.Bundle = unpacking.Result;
        EngineLog.Info($"{name} loaded from {(isCached ? "cache" : "web")}");
        if (!isCached)
            _SignalBus.FireSignal(new AssetBundleLoadedSignal(name, TimeSpan.FromSeconds(_World.Clock.RealNow - start)));
    }

    // A world that is stepped by hand loads without threads, so that its runs are repeatable.
    private IEnumerator WaitFor(BackgroundTask work)
    {
        if (!_World.Resources.LoadsInBackground)
            BackgroundTask.WaitAny(work);

        while (!work.IsCompleted)
            yield return null;
    }

    private AssetBundle Accept(string name, string hash, WebCall request)
    {
        if (!request.IsOk)
            throw new IOException(request.Problem);

        if (!BundleCache.Matches(request.Body, hash))
            throw new InvalidDataException("Its hash is not the manifest's.");

        _cache.Write(name, hash, request.Body);
        return new AssetBundle(request.Body);
    }

    private sealed class ResourceLoadOperationRoutine(string bundleName) : ResourceLoadOperation
    {
        public override string BundleName => bundleName;

        public Routine? Routine { get; set; }

        public WebCall? Request { get; set; }

        public AssetBundle? Bundle { get; set; }

        public override void Cancel()
        {
            Routine?.Stop();
            Request?.Abort();
        }
    }
}
