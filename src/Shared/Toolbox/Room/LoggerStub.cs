/*
 * Discards messages without formatting them, so a caller can hold a non-null ILogger.
 */
namespace GameServerProtocol.Sources.Logger;

/// <summary>A logger that writes nothing.</summary>
public sealed class LoggerStub : ILogger
{
    public void Log(object? message) { }

    public void LogError(object? message) { }

    public void LogWarning(object? message) { }
}
