namespace ServerShared.GlobalConflict;

/// <summary>Checks the configuration of a conflict before it starts.</summary>
public interface IGlobalConflictValidator
{
    /// <summary>Adds its findings, and returns false if the collection then holds any error, including earlier ones.</summary>
    bool IsValid(GlobalConflictState state, ValidatorMessageCollection messages);
}

/// <summary>A validator that only lists errors.</summary>
public abstract class GlobalConflictValidator : IGlobalConflictValidator
{
    public bool IsValid(GlobalConflictState state, ValidatorMessageCollection messages)
    {
        foreach (string error in FindErrors(state))
            messages.Add(MessageLevel.Error, error);

        return messages.Errors == 0;
    }

    protected abstract IEnumerable<string> FindErrors(GlobalConflictState state);
}
