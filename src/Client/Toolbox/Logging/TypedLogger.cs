using System.Globalization;

namespace MorvelLib.Log;

/// <summary>Writes to the engine's log behind a tag, which is the full name of the type unless another is given.</summary>
public sealed class TypedLogger<T>(string? tag = null)
{
    private readonly string? _tag = tag ?? typeof(T).FullName;

    /// <summary>The engine's log accepts every severity.</summary>
    public bool IsLogTypeAllowed(Severity logType) => Enum.IsDefined(logType);

    public void Log(Severity logType, object message, object? context = null) =>
        EngineLog.Write(new LogRecord(logType, $"{_tag}: {message}", context));

    public void Log(object message) => Log(Severity.Info, message);

    public void LogWarning(object message) => Log(Severity.Warning, message);

    public void LogError(object message) => Log(Severity.Error, message);

    public void LogException(Exception exception, object? context = null) => EngineLog.Exception(exception, context);

    /// <summary>Without the tag.</summary>
    public void LogFormat(Severity logType, object? context, string format, params object?[] arguments) =>
        EngineLog.Write(new LogRecord(logType, string.Format(CultureInfo.InvariantCulture, format, arguments), context));
}
