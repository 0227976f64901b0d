namespace Brakmoor.Client.Ui.Framework;

/// <summary>What the question whether to quit has to know of the save.</summary>
public interface ISaveStatus
{
    /// <summary>Says what would be lost by quitting now; null if everything is saved.</summary>
    string? LossWarning { get; }

    void TryAgain();
}
