using System.Security.Cryptography;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Backend;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Backend;

/// <summary>The services that this run uses, its own or those that it has joined. In local-state mode there is no such object.</summary>
public sealed class ServicesConnection : IDisposable
{
    public const string OverrideKey = "BackendOverride";
    public const string OwnServicesFolder = "services";

    private const int AccountKeyLength = 32;

    private readonly string _accountKey;
    private readonly HttpTransport _transport;

    private ServicesConnection(LaunchOptions launch, ServerAddress? server, string? dataFolder, TimeProvider time)
    {
        // Creating such a folder would fail because of the link, with a message that explains nothing.
        if (dataFolder != null && new DirectoryInfo(dataFolder) is { LinkTarget: { } target, Exists: false })
            throw new DirectoryNotFoundException($"{dataFolder} is a link to {target}, which is missing.");

        Suffix = server == null ? "" : "_" + server.Id;
        _accountKey = LoadOrCreateAccountKey(PathOf(dataFolder, "account.key", Suffix));
        if (server == null)
        {
            string folder = System.IO.Path.Combine(dataFolder ?? throw new ArgumentNullException(nameof(dataFolder)), OwnServicesFolder);
            OwnServices = ServicesHost.Start(new ServicesOptions(folder, new ServicesLogger(), time) { StateFactory = launch.StateFactory });
        }

        Address = server ?? OwnServices!.Address;
        _transport = new HttpTransport(Address.KeyHash, _accountKey);
    }

    /// <summary>The suffix of the current game's server; empty in local-state mode too.</summary>
    public static string CurrentSuffix => Current?.Suffix ?? "";

    /// <summary>Null in local-state mode.</summary>
    public static ServicesConnection? Current => ContainerHolder.Container.ResolveOptional<ServicesConnection>();

    public ServerAddress Address { get; }

    /// <summary>Null if the game has joined other services.</summary>
    public ServicesHost? OwnServices { get; }

    public bool IsOwn => OwnServices != null;

    /// <summary>A profile belongs to one server, so its files and preferences end in this. Empty for the game's own services.</summary>
    public string Suffix { get; }

    /// <summary>True while a call is in flight.</summary>
    public bool IsBusy => _transport.IsBusy;

    /// <summary>Whether the server at the address has another key than the address says.</summary>
    public bool HasMetWrongServer => _transport.HasMetWrongServer;

    /// <summary>
    /// Starts the game's own services, unless the options name others. Throws if they cannot start. May run on any thread.
    /// </summary>
    public static ServicesConnection Open(LaunchOptions launch, World world, TimeProvider time) =>
        new(launch, launch.Server ?? (launch.IsDeveloper ? ReadOverride(world.Preferences) : null), world.Application.DataFolder, time);

    /// <summary>Returns the path of a file that belongs to the current game's server, or null if there is no data folder.</summary>
    public static string? PathOf(string fileName) => PathOf(ContainerHolder.World.Application.DataFolder, fileName, CurrentSuffix);

    public WebCall Get(string url) => _transport.Get(url);

    /// <summary>The call carries the account key, if the address is secure.</summary>
    public WebCall Post(string url, byte[] body) => _transport.Post(url, body);

    /// <summary>Gives the saved profile to the game's own backend, so that the loss of either copy costs nothing.</summary>
    public void HandOverSave(byte[] profile, IEnumerable<Command> unsentCommands) =>
        OwnServices?.Backend.ImportSave(_accountKey, profile, unsentCommands);

    /// <summary>After the loss of both the save and the key, the game's own services still know who has played.</summary>
    public void RecoverLastPlayer() => OwnServices?.Backend.AdmitToLastPlayer(_accountKey);

    public void Dispose()
    {
        _transport.Dispose();
        OwnServices?.Dispose();
    }

    private static string? PathOf(string? folder, string fileName, string suffix) =>
        folder == null ? null : System.IO.Path.Combine(folder, fileName.Insert(fileName.LastIndexOf('.'), suffix));

    private static ServerAddress? ReadOverride(Preferences preferences)
    {
        string text = preferences.GetText(OverrideKey);
        if (!ServerAddress.TryParse(text, out var server) && text != "")
            EngineLog.Warning($"{OverrideKey} is ignored: it must use https or be on this machine.");

        return server;
    }

    private static string LoadOrCreateAccountKey(string? path)
    {
        if (File.Exists(path))
        {
            byte[] stored = File.ReadAllBytes(path);
            if (stored.Length == AccountKeyLength)
                return Convert.ToHexString(stored);

            WholeFile.SetAside(path, "It has the wrong length.");
        }

        byte[] key = RandomNumberGenerator.GetBytes(AccountKeyLength);
        if (path != null)
            SecretFile.Write(path, key);

        return Convert.ToHexString(key);
    }
}
