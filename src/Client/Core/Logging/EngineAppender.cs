/*
 * Receives what the shared code logs through log4net and passes it on to the engine's log. Install
 * puts the appender on the root logger, and from then on log4net calls Append for each event.
 * Append renders the text, maps the level and, while LogToFile is set, also adds a line to
 * EventLog.txt in the data folder.
 */
using log4net;
using log4net.Appender;
using log4net.Config;
using log4net.Core;
using log4net.Layout;
using log4net.Repository.Hierarchy;

namespace Brakmoor.Client.Core;

/// <summary>Forwards the named loggers, such as the shared code's, to the engine's log and optionally to a file.</summary>
public sealed class EngineAppender : AppenderSkeleton
{
    private readonly World _world;
    private readonly TimeProvider _time;

    public EngineAppender(World world, TimeProvider time)
    {
        _world = world;
        _time = time;
        Layout = new PatternLayout("%message%newline");
        ActivateOptions();
    }

    public bool LogToFile { get; set; }

    /// <summary>Makes this the one appender of all named loggers.</summary>
    public void Install()
    {
        var loggers = (Hierarchy)LogManager.GetRepository(typeof(EngineAppender).Assembly);
        // Configure only adds an appender, so earlier ones would go on writing beside this one.
        loggers.Root.RemoveAllAppenders();
        BasicConfigurator.Configure(loggers, this);
    }

    protected override void Append(LoggingEvent loggingEvent)
    {
        string message = RenderLoggingEvent(loggingEvent);
        var (severity, word) = SeverityOf(loggingEvent.Level);
        // The layout ends each message with a newline, which is cut here but serves as the line's
        // end in the file.
        EngineLog.Write(new LogRecord(severity, message.TrimEnd('\r', '\n')));
        if (!LogToFile || _world.Application.DataFolder is not { } folder)
            return;

        string line = $"{_time.GetLocalNow().DateTime} {_world.Clock.Frame} {loggingEvent.LoggerName} {word} : {message}";
        File.AppendAllText(System.IO.Path.Combine(folder, "EventLog.txt"), line);
    }

    private static (Severity Severity, string Word) SeverityOf(Level? level)
    {
        // Levels are ordered, so Fatal also counts as an error, and Debug falls through to Info.
        if (level >= Level.Error)
            return (Severity.Error, "error");

        return level >= Level.Warn ? (Severity.Warning, "warn") : (Severity.Info, "log");
    }
}
