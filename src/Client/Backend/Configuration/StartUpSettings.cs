using Brakmoor.Shared.Matchmaking;

namespace Brakmoor.Client.Backend;

/// <summary>Selects one of the known servers.</summary>
public enum AddressSetup
{
    Local = 0,
    Test = 1,
}

/// <summary>The matchmaker's address and search options.</summary>
public sealed class MatchmakerConnectionSettings
{
    public AddressSetup MatchmakerAddressSetup { get; init; }
    public string? ForcedAddress { get; set; }
    public string MatchmakerAddress { get; private set; } = "";
    public int MatchmakerPort { get; init; } = BattleTicket.DefaultMatchmakerPort;
    public bool AllowImmediateSearch { get; set; }
    public bool BotOnly { get; init; }

    // Nothing reads this.
    public byte League { get; init; }

    public void UpdateSettings() => MatchmakerAddress = MatchmakerAddressSetup.AddressUnless(ForcedAddress);
}

/// <summary>The room server's address and versions.</summary>
public sealed class PhotonConnectionSettings
{
    public AddressSetup PhotonAddressSetup { get; init; }
    public string? ForcedAddress { get; set; }
    public string PhotonAddress { get; private set; } = "";
    public int PhotonPort { get; init; } = BattleTicket.DefaultRoomsPort;
    public string PhotonNetworkVersionAndroid { get; init; } = "v1";

    // Nothing reads these.
    public string PhotonAppId { get; init; } = "brakmoor";
    public string PhotonGameVersion { get; init; } = "0.0.1";
    public string PhotonNetworkVersionIOS { get; init; } = "v1";
    public bool DebugMode { get; init; }

    /// <summary>The version that a desktop uses, both in a search and for its room.</summary>
    public string NetworkVersion => PhotonNetworkVersionAndroid;

    public void UpdateSettings() => PhotonAddress = PhotonAddressSetup.AddressUnless(ForcedAddress);
}

/// <summary>The asset that holds the matchmaker's settings.</summary>
public sealed record MatchmakerConnectionSettingsProvider(MatchmakerConnectionSettings MatchmakerConnectionSettings);

/// <summary>The asset that holds the match rooms' settings.</summary>
public sealed record PhotonConnectionSettingsProvider(PhotonConnectionSettings PhotonConnectionSettings);

/// <summary>Overrides the language for testing, by its locale code.</summary>
public sealed record LocalizationSettings(string TestLanguage = "en", bool UseTestLanguage = false);

/// <summary>Puts a developer into one group of the A/B test.</summary>
public sealed record ABTestSettings(ABTestSettings.TestGroup ForceGroup = ABTestSettings.TestGroup.None)
{
    public enum TestGroup
    {
        None = 0,
        GroupA = 1,
        GroupB = 2,
    }
}

/// <summary>The maps available to locally created battles.</summary>
public sealed class GameLevelsSettings
{
    public List<SceneType> AvailableLevels { get; init; } = [];
}

file static class Addresses
{
    public static string AddressUnless(this AddressSetup setup, string? forced) =>
        !string.IsNullOrEmpty(forced) ? forced : setup == AddressSetup.Local ? "127.0.0.1" : "brakmoor.test";
}
