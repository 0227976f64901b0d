namespace Brakmoor.Client.Ui.Framework;

/// <summary>Tells the quit dialog whether the player's progress is saved.</summary>
public interface ISaveStatus
{
    /// <summary>Says what would be lost by quitting now; null if everything is saved.</summary>
    string? LossWarning { get; }

    /// <summary>Saves whatever is not on the disk yet.</summary>
    void TryAgain();
}
