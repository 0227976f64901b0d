namespace Brakmoor.Engine;

public enum Severity
{
    Info,
    Warning,
    Error,
}

/// <summary>One line of the engine's log.</summary>
/// <param name="Source">What the line is about, such as the component whose callback failed.</param>
public sealed record LogRecord(Severity Severity, string Message, object? Source = null, Exception? Exception = null)
{
    public override string ToString() =>
        (Source == null ? Message : $"{Source}: {Message}") + (Exception == null ? "" : Environment.NewLine + Exception);
}

/// <summary>The log of the process. Any thread may write to it, and anybody may listen.</summary>
public static class EngineLog
{
    /// <summary>Raised on the thread that writes.</summary>
    public static event Action<LogRecord>? Written;

    /// <summary>Where records are printed; null keeps them off the console.</summary>
    public static TextWriter? Output { get; set; } = Console.Out;

    public static void Info(string message, object? source = null) => Write(new LogRecord(Severity.Info, message, source));

    public static void Warning(string message, object? source = null) => Write(new LogRecord(Severity.Warning, message, source));

    public static void Error(string message, object? source = null) => Write(new LogRecord(Severity.Error, message, source));

    public static void Exception(Exception exception, object? source = null) =>
        Write(new LogRecord(Severity.Error, exception.Message, source, exception));

    public static void Write(LogRecord record)
    {
        Output?.WriteLine(record);
        Written?.Invoke(record);
    }
}
