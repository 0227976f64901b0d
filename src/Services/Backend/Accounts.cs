using System.Security.Cryptography;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Services.Backend;

/// <summary>Decides which profile a key logs in to, and starts sessions.</summary>
internal sealed class Accounts(BackendDatabase database, Rules rules, DefaultStateFactory stateFactory)
{
    /// <summary>Returns the requested player if the key opens that profile, else the key's last one, else a new id.</summary>
    public Guid ChoosePlayer(string keyHash, Guid requested) =>
        database.Opens(keyHash, requested) ? requested : database.FindLastPlayer(keyHash) ?? Guid.NewGuid();

    /// <summary>Ends the player's previous session. Building an engine upgrades the profile and drops its expired refunds.</summary>
    public PlayerRow StartSession(string keyHash, Guid playerId, long now)
    {
        var profile = database.FindPlayer(playerId) is { } stored
            ? Rules.ReadProfile(stored.Profile)
            : stateFactory.MakeDefaultState(playerId);
        var player = new PlayerRow
        {
            Id = playerId,
            Profile = rules.BuildEngine(profile, now).SerializedState,
            Session = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) | 1,
            SessionStart = now,
        };

        database.InTransaction(() =>
        {
            database.Save(player);
            database.Admit(keyHash, playerId);
            database.SetLastPlayer(keyHash, playerId);
        });
        return player;
    }

    public void Import(string keyHash, byte[] savedProfile, IEnumerable<Command> unsentCommands)
    {
        var profile = Rules.ReadProfile(savedProfile);
        var playerId = new Guid(profile.UserId!);
        database.InTransaction(() =>
        {
            database.Admit(keyHash, playerId);
            if (StoredSerialNumber(playerId) >= profile.CommandSerialNumber)
                return;

            database.Save(new PlayerRow { Id = playerId, Profile = savedProfile });

            // These commands will never be replayed here, so their codes would stay reserved and could be redeemed again.
            foreach (string code in PromoCodes.UsedBy(unsentCommands))
                database.MarkRedeemed(code, playerId);
        });
    }

    /// <summary>Returns null if the profile is missing or damaged.</summary>
    private int? StoredSerialNumber(Guid playerId)
    {
        try
        {
            return database.FindPlayer(playerId) is { } stored ? Rules.ReadProfile(stored.Profile).CommandSerialNumber : null;
        }
        catch (RecordFormatException)
        {
            return null;
        }
    }
}
