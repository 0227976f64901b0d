/*
 * Collects the messages of all validators in one list. The error count, taken by a fresh scan on
 * each read, decides their result; warnings do not count towards it.
 */
namespace ServerShared.GlobalConflict;

public enum MessageLevel { Error = 0, Warning = 1 }

public readonly record struct ValidatorMesage(MessageLevel Level, string Message);

/// <summary>What the validators have found, in order.</summary>
public sealed class ValidatorMessageCollection : List<ValidatorMesage>
{
    public int Errors => this.Count(message => message.Level == MessageLevel.Error);

    public int Warnings => this.Count(message => message.Level == MessageLevel.Warning);

    public void Add(MessageLevel level, string message) => Add(new ValidatorMesage(level, message));
}
