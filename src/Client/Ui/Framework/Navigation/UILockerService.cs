namespace Brakmoor.Client.Ui.Framework;

/// <summary>Counts screen locks. The back button is disabled while there are any.</summary>
public sealed class UILockerService
{
    private int _BlockScreenLock;

    public bool ScreenBlocked => _BlockScreenLock > 0;

    /// <summary>Match every lock with an unlock.</summary>
    public void BlockScreen(bool block) => _BlockScreenLock += block ? 1 : -1;
}
