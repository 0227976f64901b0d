/*
 * Turns each warning and error into text at the time of the call and keeps it in call order, while
 * plain lines only raise a count.
 */
using GameServerProtocol.Sources.Logger;

namespace Brakmoor.Testing.Room;

/// <summary>Records warnings and errors, and counts the other lines.</summary>
public sealed class RecordingLogger : ILogger
{
    public List<string> Warnings { get; } = [];

    public List<string> Errors { get; } = [];

    public int OtherLines { get; private set; }

    public void Log(object? message) => OtherLines++;

    /// <summary>
    /// Interpolation makes an empty entry of a null message, so the call still shows in the list.
    /// </summary>
    public void LogWarning(object? message) => Warnings.Add($"{message}");

    public void LogError(object? message) => Errors.Add($"{message}");
}
