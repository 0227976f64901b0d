using System.Net;
using System.Security.Cryptography;
using Brakmoor.Services.Hosting;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Services.Backend;

/// <summary>Decides which profile a key logs in to, and starts sessions.</summary>
internal sealed class Accounts(BackendDatabase database, CommitQueue commits, Rules rules, ServicesOptions options, ClientLog log)
{
    /// <summary>The file that keeps a damaged profile whose player had to start again; null if there was none.</summary>
    public string? SetAsideFile { get; private set; }

    /// <summary>Returns the requested player if the key opens that profile, else the key's last one, else a new id.</summary>
    public Guid ChoosePlayer(string keyHash, Guid requested) =>
        database.Opens(keyHash, requested) ? requested : database.FindLastPlayer(keyHash) ?? Guid.NewGuid();

    /// <summary>Ends the player's previous session. Building an engine upgrades the profile and drops its expired refunds.</summary>
    public async Task<PlayerRow> StartSession(string keyHash, Guid playerId, long now, IPAddress? client)
    {
        var engine = rules.BuildEngine(LoadOrCreateProfile(playerId), now);
        var player = new PlayerRow
        {
            Id = playerId,
            Profile = engine.SerializedState,
            Session = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) | 1,
            SessionStart = now,
        };

        await commits.Commit(() =>
        {
            database.SavePlayer(player);
            database.Admit(keyHash, playerId);
            database.SetLastPlayer(keyHash, playerId);
        });
        log.For(client, $"{playerId}")?.Log($"Player {playerId} has logged in as \"{engine.GetModule<AccountInfoModule>().Username}\".");
        return player;
    }

    /// <summary>The newer copy wins, and a damaged one loses. A running session goes on.</summary>
    public void Import(string keyHash, byte[] savedProfile, IEnumerable<Command> unsentCommands)
    {
        var profile = Rules.ReadProfile(savedProfile);
        var playerId = new Guid(profile.UserId!);
        database.InTransaction(() =>
        {
            database.Admit(keyHash, playerId);
            var player = database.FindPlayer(playerId) ?? new PlayerRow { Id = playerId };
            if (SerialNumberOf(player) >= profile.CommandSerialNumber)
                return;

            player.Profile = savedProfile;
            database.SavePlayer(player);

            // These commands will never be replayed here, so their codes would stay reserved and could be redeemed again.
            foreach (string code in PromoCodes.UsedBy(unsentCommands))
                database.MarkRedeemed(code, playerId);
        });
    }

    /// <summary>Lets a key that opens no profile into the one that was played last.</summary>
    public void AdmitToLastPlayer(string keyHash)
    {
        if (database.IsKnown(keyHash) || database.FindLastPlayer() is not { } playerId)
            return;

        database.Admit(keyHash, playerId);
        database.SetLastPlayer(keyHash, playerId);
    }

    private UserProfile LoadOrCreateProfile(Guid playerId)
    {
        if (database.FindPlayer(playerId) is not { } stored)
            return options.StateFactory.MakeDefaultState(playerId);

        try
        {
            return Rules.ReadProfile(stored);
        }
        catch (RecordFormatException damage) when (!options.IsStandalone)
        {
            // The game has just handed over its save, if it has one.
            SetAsideFile = Path.Combine(options.DataFolder, "profile.damaged");
            SecretFile.Write(SetAsideFile, stored.Profile);
            options.Logger.LogError($"The profile of player {playerId} is damaged and was set aside: {damage.Message}");
            return options.StateFactory.MakeDefaultState(playerId);
        }
    }

    /// <summary>Returns null if there is no profile or it is damaged.</summary>
    private int? SerialNumberOf(PlayerRow player)
    {
        if (player.Profile.Length == 0)
            return null;

        try
        {
            return Rules.ReadProfile(player).CommandSerialNumber;
        }
        catch (RecordFormatException damage)
        {
            options.Logger.LogError($"The backend's profile of player {player.Id} is damaged and was replaced by the saved one: {damage.Message}");
            return null;
        }
    }
}
