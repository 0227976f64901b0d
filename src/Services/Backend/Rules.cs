using System.Text.Json;
using EngineDI;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Services.Backend;

/// <summary>The backend's own copy of the tables and their versions. A game in the same process may change its copy.</summary>
internal sealed class Rules
{
    public Rules(string contentFolder)
    {
        Config = JsonSerializer.Deserialize<SharedConfig>(File.ReadAllText(Path.Combine(contentFolder, "sharedConfig.json")))
            ?? throw new InvalidDataException("sharedConfig.json is empty.");

        var pages = DefinitionsLoader.ReadPages(Path.Combine(contentFolder, "definitions"));
        Definitions.ReplacePages(pages);
        Pages = new DefsData { PageName = [.. pages.Keys], Json = [.. pages.Values], Version = DefinitionsLoader.VersionOf(pages) };
    }

    public Definitions Definitions { get; } = new();

    public SharedConfig Config { get; }

    /// <summary>All pages, as they are sent to a game.</summary>
    public DefsData Pages { get; }

    public SharedLogicCore BuildEngine(UserProfile profile, long sessionStart, IFeature? feature = null) =>
        new(profile, Definitions, new SessionClock(sessionStart), feature);

    /// <exception cref="RecordFormatException">The profile is damaged.</exception>
    public static UserProfile ReadProfile(PlayerRow player) => player.Checksum is { } checksum && checksum != HashUtils.ComputeHash(player.Profile)
        ? throw new RecordFormatException("Its checksum does not match.")
        : ReadProfile(player.Profile);

    /// <exception cref="RecordFormatException">The bytes are not a profile.</exception>
    public static UserProfile ReadProfile(byte[] bytes) => RecordSerializer.Deserialize<UserProfile>(bytes) is { UserId.Length: 16 } profile
        ? profile
        : throw new RecordFormatException("The profile names no player.");
}
