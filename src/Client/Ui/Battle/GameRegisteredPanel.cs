using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A full screen of the battle. The back button never returns from it to the one before.</summary>
public abstract class GameRegisteredPanel : RegisteredPanel
{
    protected GameRegisteredPanel() => Name = GetType().Name;

    public override bool SupportsCloseButton => false;
}

/// <summary>The battlefield with nothing on top of it.</summary>
public sealed class GameEmptyPanel : GameRegisteredPanel;

/// <summary>Marks a panel that shows the leave-battle button.</summary>
public interface IAllowFleeing;
