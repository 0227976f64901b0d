using System.Collections;
using System.Text;
using System.Text.Json;
using Brakmoor.Client.Backend;
using Brakmoor.Shared.Backend;

namespace MorvelLib.ClientConfig;

/// <summary>Fetches the overrides of the configuration for this version of the game. On failure the shipped values are kept.</summary>
/// <param name="isSkipped">Development builds keep their built-in values.</param>
public sealed class LoadBackendConfigTask(bool isSkipped = Game.IsDevelopment) : Task
{
    private const float TimeLimit = 10;

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    public override void Run()
    {
        // The file decides where the game sends the player's data, so it must be protected in transit.
        string address = $"{_config.ConfigOverrideBaseURL}{Game.Version}.json";
        bool isSecure = Uri.TryCreate(address, UriKind.Absolute, out var uri) && ServerAddress.IsSecure(uri);
        if (isSkipped || !isSecure || ServicesConnection.Current is not { } connection)
        {
            Complete();
            return;
        }

        EngineLog.Info("Request config: " + address);
        _EngineEventProvider.StartRoutine(Fetch(connection.Get(address)));
    }

    private IEnumerator Fetch(WebCall request)
    {
        yield return request.WaitFor(TimeLimit);
        if (request.IsOk)
            Merge(Encoding.UTF8.GetString(request.Body));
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
