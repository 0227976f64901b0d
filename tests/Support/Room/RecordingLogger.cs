using GameServerProtocol.Sources.Logger;

namespace Brakmoor.Testing.Room;

/// <summary>Keeps the lines that mean trouble, and counts the others.</summary>
public sealed class RecordingLogger : ILogger
{
    public List<string> Warnings { get; } = [];

    public List<string> Errors { get; } = [];

    public int OtherLines { get; private set; }

    public void Log(object? message) => OtherLines++;

    public void LogWarning(object? message) => Warnings.Add($"{message}");

    public void LogError(object? message) => Errors.Add($"{message}");
}
