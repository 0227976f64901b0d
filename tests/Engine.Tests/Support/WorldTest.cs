// The engine's log belongs to the process, so tests that listen to it run one after the other.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Brakmoor.Engine.Tests;

/// <summary>A test in a world that is stepped by hand. It fails if it leaves an error in the log that it has not taken.</summary>
public abstract class WorldTest : IDisposable
{
    private readonly List<LogRecord> _log = [];

    protected WorldTest()
    {
        EngineLog.Output = null;
        EngineLog.Written += Keep;
    }

    protected World World { get; } = new();

    public virtual void Dispose()
    {
        World.Dispose();
        EngineLog.Written -= Keep;
        Assert.DoesNotContain(TakeLog(), record => record.Severity == Severity.Error);
    }

    /// <summary>Runs frames of one physics step each.</summary>
    protected void Step(int frames = 1) => World.Run(frames * Clock.Step);

    /// <summary>What was logged since the last call.</summary>
    protected LogRecord[] TakeLog()
    {
        lock (_log)
        {
            LogRecord[] records = [.. _log];
            _log.Clear();
            return records;
        }
    }

    private void Keep(LogRecord record)
    {
        lock (_log)
            _log.Add(record);
    }
}
