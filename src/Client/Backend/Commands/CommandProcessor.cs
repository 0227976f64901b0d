using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.ServerClientUtils;
using MorvelLib.ServerLogClient;
using MorvelLib.SharedLogicBase;
using S;
using SQLite;
using Command = MorvelLib.SharedLogicBase.Command;

namespace MorvelLib.SharedLogicClient;

/// <summary>
/// The only way to change the player's state: numbers each command, runs it at once, and saves and sends it after the frame.
/// </summary>
/// <remarks>
/// In stored mode, the usual one, commands are kept on disk until the backend has accepted them. In direct mode they are sent from
/// memory. In local-state mode only the state is saved.
/// </remarks>
public sealed class CommandProcessor : Component
{
    internal const string LogTag = "SaveSystem";

    private const float SecondsBetweenAttempts = 1;

    [Dependency] private readonly Container _container = null!;
    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly RequestQueue _requestQueue = null!;

    /// <summary>The commands that have run and are neither saved nor sent yet.</summary>
    private readonly List<Command> _RAMBuffer = [];

    private CommandSender _sender = null!;
    private double _lastServerSyncTimestamp;
    private double? _storageFailedAt;

    // Stays set when a command throws: the state is half changed, so it must be neither used nor saved.
    private bool _commandInProgress;

    public event Action OnCommandProcessed = delegate { };

    /// <summary>Everything that has run so far is saved or, in direct mode, queued for the backend.</summary>
    public event Action OnSyncFinished = delegate { };

    /// <summary>A save has failed. It is tried again every second, so this is raised until a save succeeds.</summary>
    public event Action<Exception> OnSaveFailed = delegate { };

    /// <summary>A command has thrown or was refused, and this run of the game cannot go on.</summary>
    public event Action<string> OnSharedLogicExceptionEvent = delegate { };

    /// <summary>Set when the state is invalid: no command runs and nothing is saved until the game restarts.</summary>
    public bool BlockedUntilGameRestart { get; set; }

    public bool AcceptsCommands => !BlockedUntilGameRestart && !_requestQueue.IsFrozen && !_commandInProgress;

    /// <summary>While false, commands run and wait in memory.</summary>
    public bool SyncAllowed
    {
        get;
        set
        {
            field = value;
            SyncStep();
        }
    } = true;

    /// <summary>The time of the oldest command that could not be saved, in UTC; null if saving works.</summary>
    public DateTime? UnsavedSince { get; private set; }

    public long CommandTimestamp => _container.Require<SharedTime>().Now.Ticks;

    internal static CommandProcessor Instance => ContainerHolder.Container.Require<CommandProcessor>();

    private static IStorage Storage => StorageInitializer.TryInitStorage();

    /// <summary>Resolved lazily: the engine starts after the login, long after this component.</summary>
    private ISharedLogic Rules => field ??= _container.Require<ISharedLogic>();

    private bool MaySync => SyncAllowed && !BlockedUntilGameRestart && !_commandInProgress && _container.IsRegistred<ISharedLogic>();

    private bool IsDirectMode => !_config.UseLocalState && !_config.EnableOfflineSharedLogic;

    public static TResult? Process<TResult, TCommand>(TCommand command) where TCommand : class =>
        Instance.ExecuteCommand<TResult>(CommandContainer.Pack(command, UniversalSerializer.Serializer.Implementation));

    public static int FirstCommandSerialNumber() => Storage.FirstCommandSerial;

    public static int LastCommandSerialNumber() => Storage.LastCommandSerial;

    /// <summary>Runs the stored commands on an engine, which skips those that it has already applied.</summary>
    public static void ApplyCommandsFromLogToState(ISharedLogic tmpSharedLogic) =>
        tmpSharedLogic.ApplyCommands([.. Storage.GetAllCommands().Select(stored => stored.ToCommand())]);

    /// <param name="commandData">The bytes of a <see cref="CommandContainer"/>.</param>
    public T? ExecuteCommand<T>(byte[] commandData, Action? onProcessingFinished = null)
    {
        if (BlockedUntilGameRestart)
            return default;

        if (_requestQueue.IsFrozen)
        {
            ReportCriticalError("CRITICAL EXCEPTION IN SHARED LOGIC: request queue is frozen");
            return default;
        }

        if (_commandInProgress)
            throw new InvalidOperationException("You can't call Shared Logic command during execution of another command");

        var result = Run<T>(new Command
        {
            Timestamp = CommandTimestamp,
            SerialNumber = Rules.CommandSerialNumber + 1,
            SerializedCommandData = commandData,
        });

        Rules.OnExecuteScheduled?.Invoke();
        Rules.ExecuteOrderedScheduledActions();
        onProcessingFinished?.Invoke();
        if (_config.DontPackMultipleCommands)
            SyncStep();

        return result;
    }

    /// <summary>Saves and sends, if enough commands are pending and enough time has passed.</summary>
    public void SyncStep()
    {
        if (!MaySync)
            return;

        bool mustSave = _RAMBuffer.Count >= Math.Max(1, _config.CommandsBatchSize) || Storage.HasLostCommits;
        if (!mustSave && !_sender.CanSendStoredCommands)
            return;

        double now = Clock.RealNow;
        bool isTooEarly = _config.CommandsSyncTimeout > 0 && now - _lastServerSyncTimestamp <= _config.CommandsSyncTimeout;
        if (isTooEarly || now - _storageFailedAt < SecondsBetweenAttempts)
            return;

        _lastServerSyncTimestamp = now;
        Save(waitsForDisk: Storage.HasLostCommits);
        if (_sender.CanSendStoredCommands)
            SendStoredCommands();
        else if (IsDirectMode && _sender.IsReady)
            SendBuffer();
    }

    /// <summary>Saves now whatever is pending, and waits until it is on the disk.</summary>
    public void Save() => Save(waitsForDisk: true);

    public void WipeCommandsLogAndRequestsInQueue()
    {
        ServerLog.LogInfo(LogTag, "CommandProcessor: WipeCommandsLogAndRequestsInQueue()");
        _sender.Cancel();
        Storage.RemoveAllCommands();
    }

    protected override void OnCreated()
    {
        this.Inject();
        _sender = new CommandSender(_requestQueue, _config, ReportCriticalError);
        _requestQueue.OnFailed += OnFailedRequest;
        World.Application.PauseChanged += OnPauseChanged;
        World.Application.Quitting += Save;
    }

    protected override void OnLateUpdate() => SyncStep();

    protected override void OnDestroyed()
    {
        _requestQueue.OnFailed -= OnFailedRequest;
        World.Application.PauseChanged -= OnPauseChanged;
        World.Application.Quitting -= Save;
    }

    private static void LogCriticalError(string message) => ServerLog.LogException(LogTag, "CommandProcessor: " + message);

    private T? Run<T>(Command command)
    {
        _commandInProgress = true;
        try
        {
            var result = Rules.Process<T>(command);
            _RAMBuffer.Add(command);
            OnCommandProcessed();
            _commandInProgress = false;
            return result;
        }
        catch (Exception exception)
        {
            ReportCriticalError(
                $"CRITICAL EXCEPTION IN SHARED LOGIC: {exception.InnerException}\n{exception.Message}\n{exception.StackTrace}");
            throw new InvalidOperationException(Rules.PlayerId.ToString(), exception);
        }
    }

    // There may be no further frame.
    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused)
            Save();
    }

    private void OnFailedRequest(Response? response, Exception exception)
    {
        if (response?.ResponseCode is not (ResponseCode.HASH_CHECK_FAILED or ResponseCode.LOST_COMMANDS or ResponseCode.WRONG_SESSION))
            return;

        // Blocked first: whatever happens to the storage, nobody may play on in a refused state.
        BlockedUntilGameRestart = true;
        try
        {
            WipeCommandsLogAndRequestsInQueue();
        }
        catch (Exception failure)
        {
            // The next start sends them again, and they are refused again.
            LogCriticalError($"The refused commands could not be deleted: {failure.Message}");
        }
    }

    private void Save(bool waitsForDisk)
    {
        if ((_RAMBuffer.Count == 0 && !waitsForDisk) || !MaySync || IsDirectMode)
            return;

        long oldest = _RAMBuffer is [var first, ..] ? first.Timestamp : CommandTimestamp;
        try
        {
            if (_RAMBuffer.Count > 0)
                WriteBuffer();
            if (waitsForDisk)
                Storage.Flush();
        }
        catch (Exception exception)
        {
            var cause = Storage.FindCause(exception);
            UnsavedSince ??= new DateTime(oldest, DateTimeKind.Utc);
            NoteStorageFailure(cause);
            OnSaveFailed(cause);
            return;
        }

        _storageFailedAt = null;
        UnsavedSince = null;
        OnSyncFinished();
    }

    private void WriteBuffer()
    {
        new LocalSave(Storage).Write(Rules.SerializedState, _config.StoresCommands ? CommandsToStore() : []);
        if (_config.StoresCommands)
        {
            ServerLog.LogInfo(LogTag, $"Commands written to disk: {CommandSender.SerialNumbersOf(_RAMBuffer)}");
            _sender.NoteCommandsStored();
        }

        _RAMBuffer.Clear();
    }

    private void SendStoredCommands()
    {
        try
        {
            _sender.SendStoredCommands(Rules);
        }
        catch (SQLiteException exception)
        {
            NoteStorageFailure(exception);
        }
    }

    private void SendBuffer()
    {
        if (_RAMBuffer.Count == 0)
            return;

        _sender.SendCommandsToServer(new CommandBatch { commandsList = [.. _RAMBuffer] }, Rules.GetStateControlHash(), Rules);
        _RAMBuffer.Clear();
        OnSyncFinished();
    }

    private List<SaveSystem.Command> CommandsToStore()
    {
        List<SaveSystem.Command> commands = [.. _RAMBuffer.Select(command => SaveSystem.Command.From(command, _config.SharedConfig))];
        commands[^1].Hash = Rules.GetStateControlHash();
        return commands;
    }

    /// <summary>Logs the first of several failures. The next attempt is a second later.</summary>
    private void NoteStorageFailure(Exception exception)
    {
        if (_storageFailedAt == null)
            LogCriticalError($"Something went really wrong during operating with storage: {exception.Message} {exception.StackTrace}");

        _storageFailedAt = Clock.RealNow;
    }

    private void ReportCriticalError(string message)
    {
        LogCriticalError(message);
        OnSharedLogicExceptionEvent(message);
    }
}
