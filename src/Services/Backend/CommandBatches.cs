using System.Text.Json;
using EngineDI;
using MorvelLib.ServerShared;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using S;
using SQLite;

namespace Brakmoor.Services.Backend;

/// <summary>Replays a game's commands on the stored profile, and keeps the result if both arrive at the same state.</summary>
/// <remarks>A batch that can never succeed is refused with HASH_CHECK_FAILED: after any other code the game would send it again.</remarks>
/// <param name="importsSaves">Whether a game keeps the effects of refused commands, and hands them over at its next start.</param>
internal sealed class CommandBatches(BackendDatabase database, Rules rules, ILogger logger, bool importsSaves)
{
    /// <summary>A game sends some 500 at once, even after a long time offline.</summary>
    private const int MaxCommands = 2000;

    /// <summary>More than a game sends while it is online.</summary>
    private const int MinLargeBatch = 30;

    /// <summary>Ten of everything in the tables take 40 kB. The cost of each command grows with the profile.</summary>
    private const int MaxProfileBytes = 512 * 1024;

    private const int MaxReasonLength = 500;

    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(3);

    // Large batches are replayed one at a time, so that they leave processors for everybody else.
    private readonly SemaphoreSlim _largeBatchTurn = new(1);

    /// <exception cref="TimeoutException">Too many large batches have arrived.</exception>
    public async Task<ServerResponse> Process(PlayerRow player, byte[]? data, int clientHash, int clientDefinitionsVersion)
    {
        var commands = Read(player, data);
        if (commands.Count < MinLargeBatch)
            return Replay(player, commands, clientHash, clientDefinitionsVersion);

        if (!await _largeBatchTurn.WaitAsync(MaxWait))
            throw new TimeoutException("Too many large batches have arrived.");

        try
        {
            return Replay(player, commands, clientHash, clientDefinitionsVersion);
        }
        finally
        {
            _largeBatchTurn.Release();
        }
    }

    private ServerResponse Replay(PlayerRow player, List<Command> commands, int clientHash, int clientDefinitionsVersion)
    {
        try
        {
            return Apply(player, commands, clientHash, clientDefinitionsVersion);
        }
        catch (ResponseException) when (importsSaves)
        {
            foreach (string code in PromoCodes.UsedBy(commands))
                database.MarkRedeemed(code, player.Id);
            throw;
        }
    }

    private ServerResponse Apply(PlayerRow player, List<Command> commands, int clientHash, int clientDefinitionsVersion)
    {
        var profile = Rules.ReadProfile(player);
        if (commands.TrueForAll(command => command.SerialNumber <= profile.CommandSerialNumber))
            return new ServerResponse();

        if (commands[0].SerialNumber > profile.CommandSerialNumber + 1)
            throw Refusal(player, ResponseCode.LOST_COMMANDS, $"The next command is {profile.CommandSerialNumber + 1}.");

        var promoValidator = new PromoValidator(database);
        var features = new FeaturesCollection();
        features.AddFeature(new Feature<IPromoValidator>(promoValidator));
        features.AddFeature(new Feature<KeepExpiredRefunds>(new KeepExpiredRefunds()));
        var engine = rules.BuildEngine(profile, player.SessionStart, features);
        Replay(player, engine, commands);

        // The game has replayed the commands of earlier sessions on this session's profile too, so their hash is out of date.
        bool isComparable = clientDefinitionsVersion == rules.Pages.Version && commands[^1].Timestamp >= player.SessionStart;
        if (isComparable)
            CompareHashes(player, commands, clientHash, engine.GetStateControlHash());

        player.Profile = engine.SerializedState;
        if (player.Profile.Length > MaxProfileBytes)
            throw Refusal(player, ResponseCode.HASH_CHECK_FAILED, $"The profile would have {player.Profile.Length} bytes.");

        database.InTransaction(() =>
        {
            database.SavePlayer(player);
            foreach (string code in promoValidator.Redeemed)
                database.MarkRedeemed(code, player.Id);
        });
        return new ServerResponse();
    }

    private List<Command> Read(PlayerRow player, byte[]? data)
    {
        try
        {
            return RecordSerializer.Deserialize<CommandBatch>(data)?.commandsList is { Count: <= MaxCommands } commands && !commands.Contains(null!)
                ? commands
                : throw new RecordFormatException("A command is nil, or there are too many.");
        }
        catch (RecordFormatException damage)
        {
            throw Refusal(player, ResponseCode.HASH_CHECK_FAILED, $"The batch cannot be read: {damage.Message}");
        }
    }

    private void Replay(PlayerRow player, ISharedLogic engine, List<Command> commands)
    {
        try
        {
            engine.ApplyCommands(commands);
        }
        catch (Exception failure) when (failure.GetBaseException() is not (SQLiteException or ObjectDisposedException))
        {
            throw Refusal(player, ResponseCode.HASH_CHECK_FAILED, failure.Message);
        }
    }

    // Only the hashes are reported: the game writes this text to its log, where no profile belongs.
    private void CompareHashes(PlayerRow player, List<Command> commands, int clientHash, int serverHash)
    {
        if (clientHash == serverHash)
            return;

        var mismatch = new HashMismatchInfo($"{commands[0].SerialNumber}-{commands[^1].SerialNumber}", $"{clientHash}", $"{serverHash}");
        throw Refusal(player, ResponseCode.HASH_CHECK_FAILED, JsonSerializer.Serialize(mismatch));
    }

    private ResponseException Refusal(PlayerRow player, ResponseCode code, string reason)
    {
        // The reason may quote the request.
        string printable = string.Concat(reason.Take(MaxReasonLength).Select(symbol => char.IsControl(symbol) ? ' ' : symbol));
        logger.LogWarning($"A batch of player {player.Id} was refused with {code}: {printable}");
        return new ResponseException(code, printable);
    }
}
