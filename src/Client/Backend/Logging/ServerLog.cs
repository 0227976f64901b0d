/*
 * Writes each logged line to the engine log at once and, if the component exists, to an in-memory
 * queue that a routine posts to the log server as one JSON batch. Lines enter at the end of the
 * queue and leave from the front only after a response, so a failed post loses nothing. A copy of
 * the queue goes to disk when a batch first fails, when the game loses focus or pauses, and on
 * destruction. The next start reads that copy back before sending begins.
 */
using System.Collections;
using System.Text.Json;
using Brakmoor.Client.Backend;
using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;
using MorvelLib.ServerLogProtocol;

namespace MorvelLib.ServerLogClient;

/// <summary>
/// Writes tagged lines to the game's log and, after the login, posts them to the log server. Unsent lines survive a restart.
/// </summary>
public sealed class ServerLog : Component
{
    public const string MessageNumberKey = "ServerLogMessageNumber";
    /// <summary>
    /// Resends come on top of the first post, so one batch is posted up to 16 times.
    /// </summary>
    public const int MaxResendAttemps = 15, MaxPendingMessages = 2000;

    private const float MaxSyncDelay = 2, SendTimeout = 15;
    /// <summary>
    /// The file limit is 1,048,576 bytes and is checked only on restoring; the message limit counts
    /// characters of the text, without its number.
    /// </summary>
    private const int MaxFileLength = 1 << 20, MaxMessageLength = 2000;

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly ITimeProvider _TimeProvider = null!;
    [Dependency] private readonly ServicesConnection _ServicesConnection = null!;
    [Dependency] private readonly IPlayerIdProvider _PlayerIdProvider = null!;

    private readonly LogMessagesGroup _pending = new([]);

    /// <summary>
    /// A null path turns saving, deleting and restoring into no-ops, and the queue then lives in
    /// memory only.
    /// </summary>
    public static string? ServerLogPath => ServicesConnection.PathOf("serverLog.bin");

    /// <summary>Counted in memory; it reaches the disk whenever the preferences are saved.</summary>
    public int MessageNumber
    {
        get => World.Preferences.GetInt(MessageNumberKey);
        private set => World.Preferences.Set(MessageNumberKey, value);
    }

    public static void LogInfo(string tag, string message) => Log(LogLevel.Log, tag, message);

    public static void LogDebug(string tag, string message) => Log(LogLevel.Debug, tag, message);

    public static void LogError(string tag, string message) => Log(LogLevel.Error, tag, message);

    public static void LogException(string tag, string message) => Log(LogLevel.Exception, tag, message);

    public static void Log(LogLevel level, string tag, string message)
    {
        // Relies on the order of LogLevel: Error (2) and Exception (3) become error records, which
        // ServerLogEngineErrorsHandler also collects.
        EngineLog.Write(new LogRecord(level >= LogLevel.Error ? Severity.Error : Severity.Info, $"ServerLog: {tag} {message}"));
        ContainerHolder.Container.ResolveOptional<ServerLog>()?.LogMessage(level, tag, message);
    }

    /// <summary>Queues a line. While the queue is full, new lines are dropped; their numbers show the gap.</summary>
    public void LogMessage(LogLevel level, string tag, string message)
    {
        MessageNumber++;
        if (_pending.Messages.Count >= MaxPendingMessages)
            return;

        var playerId = _PlayerIdProvider.PlayerId;
        // The number was raised above, so the first line after a stored 16 starts with "17 ".
        string text = $"{MessageNumber} {message[..Math.Min(message.Length, MaxMessageLength)]}";
        _pending.Messages.Add(
            new LogMessage(_TimeProvider.Now, text, tag, level, playerId, $"{playerId}", Game.Name, Game.Version, Platform.Standalone));
    }

    protected override void OnCreated()
    {
        this.Inject();
        RestoreLogs();
        World.Application.PauseChanged += OnPauseChanged;
        World.Application.FocusChanged += OnFocusChanged;
        StartRoutine(SendForever());
    }

    protected override void OnDestroyed()
    {
        World.Application.PauseChanged -= OnPauseChanged;
        World.Application.FocusChanged -= OnFocusChanged;
        SaveLogs();
    }

    // The log is not worth failing for.
    private static void IgnoringErrors(Action useFile)
    {
        // Only JSON and file errors are swallowed; any other exception still reaches the caller.
        try
        {
            useFile();
        }
        catch (Exception exception) when (exception is JsonException || WholeFile.IsIoError(exception))
        {
            EngineLog.Info($"The unsent log cannot be used: {exception.Message}");
        }
    }

    /// <summary>
    /// A pause counts as a loss of focus, hence the negation. A game in the background may be ended
    /// without OnDestroyed, so both events save.
    /// </summary>
    private void OnPauseChanged(bool isPaused) => OnFocusChanged(!isPaused);

    private void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            SaveLogs();
    }

    private IEnumerator SendForever()
    {
        var pause = Wait.RealSeconds(MaxSyncDelay);
        while (true)
        {
            yield return pause;
            // The loop waits for the whole batch, resends included, so two batches are never under
            // way together. SendPending needs this to remove lines by count.
            if (_pending.Messages.Count > 0)
                yield return SendPending();
        }
    }

    private IEnumerator SendPending()
    {
        int messagesToSendCount = _pending.Messages.Count;
        // The body is built once and every resend posts the same bytes. Lines logged meanwhile
        // wait for the next batch.
        byte[] body = JsonSerializer.SerializeToUtf8Bytes(_pending);
        for (int resend = 0; resend <= MaxResendAttemps; resend++)
        {
            // The wait grows by a second each time: 1, 2, up to 15, which is 120 seconds in all
            // besides the time spent on the posts.
            if (resend > 0)
                yield return Wait.RealSeconds(resend);

            // The address is joined without a separator, so LogServer must end with one.
            var call = _ServicesConnection.Post(_config.LogServer + "WriteLog.ashx", body);
            yield return call.WaitFor(SendTimeout);

            // Any response counts as delivered: sending again would not change an error page.
            if (call is { IsDone: true, Error: null })
            {
                // New lines are only appended, and a full queue drops the new ones rather than the
                // old, so the first messagesToSendCount lines are still those in the body.
                _pending.Messages.RemoveRange(0, messagesToSendCount);
                DeleteFile();
                yield break;
            }

            if (resend == 0)
                SaveLogs();
        }

        // The lines stay queued, and SendForever tries again after its usual pause.
        EngineLog.Error("Unable to send log to server " + _config.LogServer);
    }

    private void SaveLogs() => IgnoringErrors(() =>
    {
        if (_pending.Messages.Count > 0 && ServerLogPath is { } path)
            WholeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(_pending), isPrecious: false);
    });

    private static void DeleteFile() => IgnoringErrors(() =>
    {
        if (ServerLogPath is { } path)
            File.Delete(path);
    });

    private void RestoreLogs() => IgnoringErrors(() =>
    {
        // File.Exists returns false for null, so this also covers a missing path.
        if (!File.Exists(ServerLogPath))
            return;

        if (new FileInfo(ServerLogPath).Length <= MaxFileLength)
        {
            _pending.Messages.AddRange(JsonSerializer.Deserialize<LogMessagesGroup>(File.ReadAllBytes(ServerLogPath))?.Messages ?? []);
            return;
        }

        EngineLog.Info("Server log is too big. Destroying server log");
        DeleteFile();
    });
}
