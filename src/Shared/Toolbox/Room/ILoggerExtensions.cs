/*
 * Forwards messages through a null-conditional call, which works because an extension method can
 * be called on a null reference; without a logger the message is dropped.
 */
namespace GameServerProtocol.Sources.Logger;

/// <summary>Logging for code whose logger may be null.</summary>
public static class ILoggerExtensions
{
    public static void ConditionalLog(this ILogger? logger, object? message) => logger?.Log(message);

    public static void ConditionalLogError(this ILogger? logger, object? message) => logger?.LogError(message);

    public static void ConditionalLogWarning(this ILogger? logger, object? message) => logger?.LogWarning(message);
}
