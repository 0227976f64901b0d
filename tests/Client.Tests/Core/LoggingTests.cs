/*
 * Runs log calls through the engine's log, the event file and a log's own dump file. The tests
 * that write files use a fresh temporary folder given to the base class, and compare whole lines,
 * so a change to a format or to the test clock breaks them.
 */
using log4net;
using log4net.Core;
using MorvelLib.Log.Sources;

namespace Brakmoor.Client.Tests.Core;

public sealed class LoggingTests() : GameTest(Directory.CreateTempSubdirectory().FullName)
{
    private string Folder => World.Application.DataFolder!;

    public override void Dispose()
    {
        // Folder is read after this call, so World.Application must still answer once the base
        // class is disposed.
        base.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    [Fact]
    public void Named_loggers_reach_the_engine_log_at_their_severity()
    {
        var logger = LogManager.GetLogger(typeof(Container));

        logger.Debug("quiet");
        logger.Warn("odd");
        logger.Fatal("bad");

        Assert.Equal([new(Severity.Info, "quiet"), new(Severity.Warning, "odd"), new LogRecord(Severity.Error, "bad")], TakeLog());
    }

    [Fact]
    public void The_event_file_gets_only_what_is_logged_while_it_is_switched_on()
    {
        var appender = new EngineAppender(World, Time);
        var line = new LoggingEvent(new LoggingEventData { Level = Level.Warn, LoggerName = "Room", Message = "late" });
        Step(2);

        appender.DoAppend(line);
        appender.LogToFile = true;
        appender.DoAppend(line);

        // Two appends leave one line, because the first came while LogToFile was still off.
        Assert.Equal(["03/01/2027 12:00:00 2 Room warn : late"], File.ReadAllLines(Path.Combine(Folder, "EventLog.txt")));
    }

    [Fact]
    public void A_dump_writes_the_buffer_below_a_header_and_empties_it()
    {
        var log = new Log("Bots");
        log.Data.WriteLine("stuck");

        log.Dump();

        // The name holds the clock as yyMMdd_HHmmss, so noon on 1 March 2027 gives 270301_120000.
        string[] lines = File.ReadAllLines(Path.Combine(Folder, "Logs", "Bots", "Bots_270301_120000.txt"));
        Assert.Equal(["Frame      | Time       | Message", log.Separator, "stuck"], lines);
        Assert.True(log.Data.IsEmpty());
    }
}
