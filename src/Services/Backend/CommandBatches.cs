using System.Diagnostics;
using System.Text.Json;
using Brakmoor.Services.Hosting;
using Brakmoor.Services.Http;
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
internal sealed class CommandBatches(
    BackendDatabase database, CommitQueue commits, Rules rules, TimeProvider time, ClientLog log, bool importsSaves)
{
    /// <summary>A game sends some 500 at once, even after a long time offline.</summary>
    private const int MaxCommands = 2000;

    /// <summary>Ten of everything in the tables take 40 kB. The cost of each command grows with the profile.</summary>
    private const int MaxProfileBytes = 512 * 1024;

    /// <summary>The longest command recycles all items at once. Each takes a quarter of the room that it has in the profile.</summary>
    private const int MaxCommandBytes = MaxProfileBytes / 4;

    /// <summary>Two thousand ordinary commands, and one that recycles everything. Damaged ones may take fifty times as much when read.</summary>
    private const int MaxBatchBytes = 3 * MaxCommandBytes;

    private const int MaxReasonLength = 500;

    /// <summary>Enough for all that a game sends, even after a long time offline.</summary>
    private static readonly TimeSpan MaxTurn = TimeSpan.FromMilliseconds(50);

    // Batches that need more go on one at a time, first come, first served, so that they leave processors for everybody else.
    private readonly SemaphoreSlim _furtherTurns = new(1);

    public async Task<ServerResponse> Process(
        PlayerRow player, byte[]? data, int clientHash, int clientDefinitionsVersion, HttpCall call)
    {
        var commands = Read(data);
        try
        {
            return await Apply(player, commands, clientHash, clientDefinitionsVersion, call);
        }
        catch (ResponseException) when (importsSaves)
        {
            foreach (string code in PromoCodes.UsedBy(commands))
                database.MarkRedeemed(code, player.Id);
            throw;
        }
    }

    private static bool IsShort(Command? command) => command is { SerializedCommandData: null or { Length: <= MaxCommandBytes } };

    /// <summary>Reads only the headers: each byte of a batch could become a command that takes fifty.</summary>
    private static int CountCommands(ReadOnlySpan<byte> batch)
    {
        var reader = new RecordReader(batch);
        return reader.TryReadNil() || reader.ReadArrayHeader() == 0 || reader.TryReadNil() ? 0 : reader.ReadArrayHeader();
    }

    private async Task<ServerResponse> Apply(
        PlayerRow player, List<Command> commands, int clientHash, int clientDefinitionsVersion, HttpCall call)
    {
        var profile = Rules.ReadProfile(player);
        if (commands.TrueForAll(command => command.SerialNumber <= profile.CommandSerialNumber))
            return new ServerResponse();

        if (commands[0].SerialNumber > profile.CommandSerialNumber + 1)
            throw Refusal(ResponseCode.LOST_COMMANDS, $"The next command is {profile.CommandSerialNumber + 1}.");

        var promoValidator = new PromoValidator(database);
        var features = new FeaturesCollection();
        features.AddFeature(new Feature<IPromoValidator>(promoValidator));
        features.AddFeature(new Feature<KeepExpiredRefunds>(new KeepExpiredRefunds()));
        var engine = rules.BuildEngine(profile, player.SessionStart, features);
        var account = engine.GetModule<AccountInfoModule>();
        string previousName = account.Username;
        for (int next = ReplayForOneTurn(engine, commands, 0); next < commands.Count;)
        {
            await _furtherTurns.WaitAsync(call.Cancellation);
            try
            {
                next = ReplayForOneTurn(engine, commands, next);
            }
            finally
            {
                _furtherTurns.Release();
            }
        }

        // The game has replayed the commands of earlier sessions on this session's profile too, so their hash is out of date.
        // If the clock was set back since, they seem to lie in the future.
        long lastRunAt = commands[^1].Timestamp;
        bool isFromThisSession = lastRunAt >= player.SessionStart && lastRunAt <= time.GetUtcNow().UtcTicks;
        if (isFromThisSession && clientDefinitionsVersion == rules.Pages.Version)
            CompareHashes(commands, clientHash, engine.GetStateControlHash());

        player.Profile = engine.SerializedState;
        if (player.Profile.Length > MaxProfileBytes)
            throw Refusal(ResponseCode.HASH_CHECK_FAILED, $"The profile would have {player.Profile.Length} bytes.");

        await commits.Commit(() =>
        {
            database.SavePlayer(player);
            foreach (string code in promoValidator.Redeemed)
                database.MarkRedeemed(code, player.Id);
        });
        if (account.Username != previousName)
            log.For(call.Sender, $"name of {player.Id}")?.Log($"Player {player.Id} is now called \"{account.Username}\".");

        return new ServerResponse();
    }

    private List<Command> Read(byte[]? data)
    {
        try
        {
            if (data?.Length > MaxBatchBytes || CountCommands(data) > MaxCommands)
                throw new RecordFormatException("There are too many commands.");

            return RecordSerializer.Deserialize<CommandBatch>(data)?.commandsList is { } commands && commands.TrueForAll(IsShort)
                ? commands
                : throw new RecordFormatException("A command is nil or too long.");
        }
        catch (RecordFormatException damage)
        {
            throw Refusal(ResponseCode.HASH_CHECK_FAILED, $"The batch cannot be read: {damage.Message}");
        }
    }

    /// <summary>Returns the index of the command at which the next turn begins.</summary>
    private int ReplayForOneTurn(ISharedLogic engine, List<Command> commands, int next)
    {
        long start = Stopwatch.GetTimestamp();
        try
        {
            while (next < commands.Count && Stopwatch.GetElapsedTime(start) < MaxTurn)
                engine.Process<object>(commands[next++]);

            return next;
        }
        catch (Exception failure) when (failure.GetBaseException() is not (SQLiteException or ObjectDisposedException))
        {
            throw Refusal(ResponseCode.HASH_CHECK_FAILED, failure.Message);
        }
    }

    // Only the hashes are reported: the game writes this text to its log, where no profile belongs.
    private void CompareHashes(List<Command> commands, int clientHash, int serverHash)
    {
        if (clientHash == serverHash)
            return;

        var mismatch = new HashMismatchInfo($"{commands[0].SerialNumber}-{commands[^1].SerialNumber}", $"{clientHash}", $"{serverHash}");
        throw Refusal(ResponseCode.HASH_CHECK_FAILED, JsonSerializer.Serialize(mismatch));
    }

    /// <param name="reason">May quote the request.</param>
    private static ResponseException Refusal(ResponseCode code, string reason) =>
        new(code, string.Concat(reason.Take(MaxReasonLength).Select(symbol => char.IsControl(symbol) ? ' ' : symbol)));
}
