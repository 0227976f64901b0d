using GameServerProtocol.Sources.Logger;

namespace Brakmoor.Client.Core;

/// <summary>The log of the room code that runs inside of the game. Only its errors are kept.</summary>
public sealed class EngineLogger : ILogger
{
    public void Log(object? message) { }

    public void LogWarning(object? message) { }

    public void LogError(object? message) => EngineLog.Error($"{message}");
}
