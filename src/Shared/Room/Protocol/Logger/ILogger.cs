namespace GameServerProtocol.Sources.Logger;

/// <summary>Where a room and the protocol write their lines; the host supplies it.</summary>
public interface ILogger
{
    void Log(object? message);

    void LogError(object? message);

    void LogWarning(object? message);
}
