using GameServerProtocol.Sources.Logger;

namespace Brakmoor.Client.Backend;

/// <summary>Writes the lines of the game's own services to the game's log. They arrive on the services' threads.</summary>
internal sealed class ServicesLogger : ILogger
{
    private const string Source = "Services";

    // Those threads belong to no game, and listeners tell the games of one process apart by their execution context.
    private readonly ExecutionContext? _gameContext = ExecutionContext.Capture();

    public void Log(object? message) => Write(Severity.Info, message);

    public void LogWarning(object? message) => Write(Severity.Warning, message);

    public void LogError(object? message) => Write(Severity.Error, message);

    private void Write(Severity severity, object? message)
    {
        var record = new LogRecord(severity, $"{message}", Source);
        if (_gameContext == null)
            EngineLog.Write(record);
        else
            ExecutionContext.Run(_gameContext, _ => EngineLog.Write(record), null);
    }
}
