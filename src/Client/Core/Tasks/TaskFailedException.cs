namespace Brakmoor.Client.Core;

/// <summary>An expected failure of a task. The player is shown <see cref="Text"/>; the message is for the log.</summary>
public sealed class TaskFailedException(FailureText text, string message, Exception? inner = null) : Exception(message, inner)
{
    public FailureText Text => text;
}
