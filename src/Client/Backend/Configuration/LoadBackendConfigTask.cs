using System.Net;
using System.Text.Json;

namespace MorvelLib.ClientConfig;

/// <summary>Fetches the overrides of the configuration for this version of the game. On failure the shipped values are kept.</summary>
/// <param name="isSkipped">Development builds keep their built-in values.</param>
public sealed class LoadBackendConfigTask(bool isSkipped = Game.IsDevelopment) : Task
{
    private const int LongestFile = 1 << 16;
    private static readonly TimeSpan TimeLimit = TimeSpan.FromSeconds(10);

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly UpdateProvider _updateProvider = null!;

    private System.Threading.Tasks.Task<string?>? _request;

    public override void Run()
    {
        if (isSkipped)
        {
            Complete();
            return;
        }

        string address = $"{_config.ConfigOverrideBaseURL}{Game.Version}.json";
        EngineLog.Info("Request config: " + address);
        _request = System.Threading.Tasks.Task.Run(() => Fetch(address));
        _updateProvider.OnUpdate += UpdateProviderOnOnUpdate;
    }

    // The file decides where the game sends the player's data, so it must be protected in transit.
    private static bool IsTrusted(Uri address) => address.Scheme == Uri.UriSchemeHttps || address.IsLoopback;

    private static async System.Threading.Tasks.Task<string?> Fetch(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !IsTrusted(uri))
            return null;

        using var client = new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = !uri.IsLoopback });
        client.Timeout = TimeLimit;
        client.MaxResponseContentBufferSize = LongestFile;
        client.DefaultRequestHeaders.CacheControl = new() { NoCache = true };
        using var response = await client.GetAsync(uri);
        return response.StatusCode == HttpStatusCode.OK ? await response.Content.ReadAsStringAsync() : null;
    }

    private void UpdateProviderOnOnUpdate()
    {
        if (_request is not { IsCompleted: true })
            return;

        _updateProvider.OnUpdate -= UpdateProviderOnOnUpdate;
        if (_request is { IsCompletedSuccessfully: true, Result: { } text })
            Merge(text);
        else
            EngineLog.Info("Can't load config from server - using default");

        Complete();
    }

    private void Merge(string text)
    {
        EngineLog.Info("loaded config " + text);
        try
        {
            _config.MergeWith(text);
        }
        catch (JsonException exception)
        {
            EngineLog.Warning($"Unable to merge config. Using default.{exception}\n{text}");
        }
    }
}
