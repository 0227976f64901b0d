using System.Text.Json;
using Brakmoor.Client.Backend;
using Brakmoor.Shared.Backend;

namespace MorvelLib.ClientConfig;

/// <summary>Where the services outside the game are found, and how commands are saved and sent.</summary>
public sealed class Config : IDependent
{
    public const string AssetPath = "Config/BackendConfig";

    private static readonly JsonSerializerOptions Json = new() { PropertyNameCaseInsensitive = true, RespectNullableAnnotations = true };

    [Asset(AssetPath)]
    public Config()
    {
    }

    /// <summary>There is no backend: nothing is sent, and the whole state is saved on this machine.</summary>
    public bool UseLocalState { get; set; } = true;

    public bool DebugWriteRequestsOnDisk { get; set; }

    /// <summary>Saves after each command, and not only after the frame.</summary>
    public bool DontPackMultipleCommands { get; set; }

    /// <summary>The number of pending commands that triggers a save.</summary>
    public int CommandsBatchSize { get; set; } = 1;

    /// <summary>The minimum time between two saves, in seconds.</summary>
    public float CommandsSyncTimeout { get; set; }

    /// <summary>Commands are stored until the backend has confirmed them, so that the player can go on without a connection.</summary>
    public bool EnableOfflineSharedLogic { get; set; }

    /// <summary>The base of every request to the backend.</summary>
    public string DynamicURL { get; set; } = "http://localhost:50626/api";

    /// <summary>The address of the file that overrides these values, without the game's version and ".json".</summary>
    public string ConfigOverrideBaseURL { get; set; } = "http://localhost:50626/config";

    public string MatchmakerURL { get; set; } = "localhost:8500";
    public SharedConfig? SharedConfig { get; set; }
    public List<PhotonServerDescription> PhotonServers { get; set; } = [new("EU", "localhost", 5055), new("US", "localhost", 5055)];
    public bool LogServerEnabled { get; set; }
    public string LogServer { get; set; } = "";
    public bool LogCollectEngineErrors { get; set; }

    /// <summary>The web page from which the game is downloaded; empty if there is none.</summary>
    public string StorePageURL { get; set; } = "";

    // Nothing reads these. They are part of the file that overrides the configuration.
    public bool IsInExperimentalGroup { get; set; }
    public bool UseJsonSerialization { get; set; }
    public bool DontCheckDefinitionsEquality { get; set; }
    public bool EnableMultiInstance { get; set; }
    public bool UseMatchmaker { get; set; }
    public string PhotonServerVersion { get; set; } = "pc_1.10.107dev";
    public string PhotonPluginVersion { get; set; } = "v0.29.4";
    public string? AssetBundleUrl { get; set; }
    public string? EditorAssetBundleUrl { get; set; }
    public bool LoadBundlesFromFileSystem { get; set; }
    public bool DontLoadAssetBundles { get; set; }
    public string SupportEmail { get; set; } = "support@brakmoor.example";
    public bool FriendsServerEnabled { get; set; }
    public string FriendsServerUrl { get; set; } = "tcp://localhost:9001";

    internal bool StoresCommands => !UseLocalState && EnableOfflineSharedLogic;

    public static void ParseError(Exception exception, string configName) =>
        EngineLog.Error($"Can't parse {configName} {exception.Message}");

    public void OnInjected()
    {
        if (ServicesConnection.Current is { } connection)
            UseServicesAt(connection.Address);

        if (ContainerHolder.World.Resources.Load<FileAsset>("sharedConfig") is not { } file)
        {
            EngineLog.Error("sharedConfig.json not found in resources folder!");
            return;
        }

        try
        {
            SharedConfig = JsonSerializer.Deserialize<SharedConfig>(file.Text, Json);
            EngineLog.Info($"{SharedConfig}");
        }
        catch (JsonException exception)
        {
            ParseError(exception, "sharedConfig.json");
        }
    }

    /// <summary>Overwrites the properties that the JSON object names.</summary>
    /// <exception cref="JsonException">The text is not a valid configuration; nothing was changed.</exception>
    public void MergeWith(string json)
    {
        var given = JsonSerializer.Deserialize<Config>(json, Json) ?? throw new JsonException("The configuration is null.");
        using var document = JsonDocument.Parse(json);
        var names = document.RootElement.EnumerateObject().Select(member => member.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var property in typeof(Config).GetProperties().Where(property => names.Contains(property.Name)))
            property.SetValue(this, property.GetValue(given));
    }

    private void UseServicesAt(ServerAddress address)
    {
        UseLocalState = false;
        EnableOfflineSharedLogic = true;
        LogServerEnabled = true;
        DynamicURL = $"{address.Root}/api";
        ConfigOverrideBaseURL = $"{address.Root}/config";
        LogServer = $"{address.Root}/log/";
        MatchmakerURL = MatchmakerURL.Replace("localhost", address.Host);
        PhotonServers = PhotonServers.ConvertAll(server => server with { Uri = address.Host });
    }
}
