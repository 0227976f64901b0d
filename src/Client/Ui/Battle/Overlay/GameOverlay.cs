using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>
/// Drawn above the battle's panels: the leave button, where the panel allows it, the bad connection indicator, and the kill feed, which
/// still tells who has destroyed the player when another panel has opened.
/// </summary>
public sealed class GameOverlay : BattleWidget, IOverlayRegisteredPanel, ISwitchElement
{
    private readonly FleeGameButton _FleeButton = new() { Left = Space.Edge, Top = Space.Panel, IsActive = false };
    private bool _FleeDisabled;

    public GameOverlay() => Children =
    [
        _FleeButton,
        new ConnectionIndicator { Left = Space.Edge, Top = 144 },
        new KillAnnouncerWidget { Right = Space.Edge, Top = Space.Panel },
    ];

    /// <summary>A tutorial withholds it until its guidance is over.</summary>
    public bool FleeButtonEnabled
    {
        set
        {
            _FleeButton.IsActive = value;
            _FleeDisabled = !value;
        }
    }

    public void SetActive(bool active) => FleeButtonEnabled = active;

    protected override void Connect() => this.Listen<PanelTransitionCompleteSignal>(OnPanelChanged);

    private void OnPanelChanged(PanelTransitionCompleteSignal change)
    {
        if (!_FleeDisabled)
            _FleeButton.IsActive = change.Panel.SceneObject.Get<IAllowFleeing>() != null;
    }
}
