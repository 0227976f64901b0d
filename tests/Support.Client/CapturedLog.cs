namespace Brakmoor.Testing;

/// <summary>What is logged from now on in this flow of execution. The log belongs to the process, and tests run side by side.</summary>
public sealed class CapturedLog
{
    private static readonly AsyncLocal<CapturedLog> Current = new();

    private readonly List<LogRecord> _records = [];

    static CapturedLog()
    {
        EngineLog.Output = null;
        EngineLog.Written += record => Current.Value?.Keep(record);
        new EngineAppender(new World(), TimeProvider.System).Install();
    }

    public CapturedLog() => MakeCurrent();

    /// <summary>Takes over the capture from any other log of this flow of execution.</summary>
    public void MakeCurrent() => Current.Value = this;

    /// <summary>What was logged since the log was last taken.</summary>
    public LogRecord[] Take()
    {
        lock (_records)
        {
            LogRecord[] records = [.. _records];
            _records.Clear();
            return records;
        }
    }

    /// <summary>The messages of the errors among what was logged since the log was last taken.</summary>
    public string[] TakeErrors() => [.. Take().Where(record => record.Severity == Severity.Error).Select(record => record.Message)];

    private void Keep(LogRecord record)
    {
        lock (_records)
            _records.Add(record);
    }
}
