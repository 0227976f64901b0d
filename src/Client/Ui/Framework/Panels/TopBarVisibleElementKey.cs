namespace Brakmoor.Client.Ui.Framework;

/// <summary>The parts of the top bar that a panel or window may ask for.</summary>
public enum TopBarVisibleElementKey
{
    None = 0,
    AccountInfo = 1,
    Hard = 2,
    Soft = 3,
    Keys = 4,
    Tickets = 5,
    Gears = 6,

    /// <summary>A small <see cref="AccountInfo"/> beside the currencies, for screens with a title.</summary>
    AccountChip = 7,
}
