namespace Brakmoor.Client.Ui.Framework;

/// <summary>Counts who has locked the screen; the back button is dead while anybody has.</summary>
public sealed class UILockerService
{
    private int _BlockScreenLock;

    public bool ScreenBlocked => _BlockScreenLock > 0;

    /// <summary>Call it in pairs.</summary>
    public void BlockScreen(bool block) => _BlockScreenLock += block ? 1 : -1;
}
