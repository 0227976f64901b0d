/*
 * Takes commands from storage or from the caller's memory, packs them into a batch with a state
 * hash, and queues that as one request. The stored path reads the log, cuts off a first run that
 * one hash can vouch for, and passes it to the same sending method that direct mode calls itself.
 * Stored commands stay on disk until the success callback removes them by serial number. Callers
 * check readiness before sending, since the sending methods do not check it themselves.
 */
using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.ServerClientUtils;
using MorvelLib.ServerLogClient;
using MorvelLib.SharedLogicBase;
using S;
using Command = MorvelLib.SharedLogicBase.Command;
using StoredCommand = MorvelLib.SaveSystem.Command;

namespace MorvelLib.SharedLogicClient;

/// <summary>Sends the processor's commands to the backend, one batch at a time, and deletes the stored ones that were accepted.</summary>
internal sealed class CommandSender(RequestQueue requestQueue, Config config, Action<string> reportCriticalError)
{
    /// <summary>Keeps the backlog of a long time offline within the backend's limit for one request.</summary>
    private const int MaxBatchLength = 500;

    private RequestQueueItem? _syncRequest;

    // Saves asking the database in every frame. An earlier run may have left commands.
    private bool _mayHaveStoredCommands = true;

    /// <summary>
    /// True when there is no request yet or the last one has finished; a pending one blocks the
    /// next batch.
    /// </summary>
    public bool IsReady => !config.UseLocalState && !requestQueue.IsFrozen && _syncRequest is not { Finished: false };

    public bool CanSendStoredCommands => _mayHaveStoredCommands && IsReady;

    private static IStorage Storage => StorageInitializer.TryInitStorage();

    public static string SerialNumbersOf(IEnumerable<Command> commands) =>
        string.Join(", ", commands.Select(command => command.SerialNumber));

    public void NoteCommandsStored() => _mayHaveStoredCommands = true;

    /// <summary>Sends the oldest stored commands that ran under the same versions of the rules and tables.</summary>
    public void SendStoredCommands(ISharedLogic rules)
    {
        var stored = Storage.GetAllCommands();
        // Cleared only after the read, so a read that throws is tried again. After an empty log or
        // a missing hash, nothing is read until more commands are stored.
        _mayHaveStoredCommands = false;
        if (stored.Count == 0)
            return;

        int length = LengthOfFirstBatch(stored);
        // Only the last command of each save carries a hash, so a batch must end on such a
        // command.
        if (stored[length - 1] is not { Hash: { } hash } last)
        {
            // A shorter batch without a hash can only come from a version change, because the
            // length limit cuts only after a hash.
            reportCriticalError(length == stored.Count
                ? $"Can't find command hash in last command: #{length - 1}"
                : $"Command version changed, but I can't find command hash in prev command: #{length}");
            return;
        }

        var batch = new CommandBatch
        {
            commandsList = [.. stored.Take(length).Select(command => command.ToCommand())],
            controlHash = hash,
            SharedLogicCrc = last.SharedLogicCrc,
            DefinitionsVersion = last.DefinitionsVersion,
        };
        _mayHaveStoredCommands = length < stored.Count;
        ServerLog.LogInfo(CommandProcessor.LogTag, $"Commands read from disk: {SerialNumbersOf(batch.commandsList)}");
        SendCommandsToServer(batch, hash, rules);
    }

    public void SendCommandsToServer(CommandBatch batch, int hash, ISharedLogic rules)
    {
        // Must not be empty, because acceptance reads the first and last command.
        var commands = batch.commandsList!;
        var record = new ProcessCommandsBatchRequest { hashCode = hash, CommandCount = commands.Count, IsEditor = Game.IsDevelopment };
        _syncRequest = requestQueue.SendRequest(
            BackendMethods.ProcessCommandsBatch,
            new Request { ProcessCommandsBatchRequest = record },
            (_, _) => OnAccepted(commands),
            RecordSerializer.Serialize(batch),
            rules.SerializedState);
    }

    public void Cancel()
    {
        if (_syncRequest != null)
            requestQueue.CancelRequest(_syncRequest);

        // Forgetting the request makes the sender ready again.
        _syncRequest = null;
    }

    private static int LengthOfFirstBatch(List<StoredCommand> stored)
    {
        int length = 1;
        while (length < stored.Count && HaveSameVersions(stored[0], stored[length]))
        {
            // The limit gives way to the hash: with saves of 300 commands each, position 499 has
            // none, so the batch grows to 600.
            if (length >= MaxBatchLength && stored[length - 1].Hash != null)
                break;

            length++;
        }

        return length;
    }

    private static bool HaveSameVersions(StoredCommand first, StoredCommand second) =>
        first.SharedLogicCrc == second.SharedLogicCrc && first.DefinitionsVersion == second.DefinitionsVersion;

    private static void OnAccepted(List<Command> commands)
    {
        ServerLog.LogInfo(CommandProcessor.LogTag, $"Commands sent to server: {SerialNumbersOf(commands)}");
        Storage.RemoveCommandsRange(commands[0].SerialNumber, commands[^1].SerialNumber);
    }
}
