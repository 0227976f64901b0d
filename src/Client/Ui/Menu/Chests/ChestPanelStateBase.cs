namespace Brakmoor.Client.Ui.Menu;

/// <summary>One of the states of the <see cref="ChestsPanel"/>, of which one is shown at a time.</summary>
public abstract class ChestPanelStateBase : Element
{
    public virtual bool GetKeysButtonSupported => true;

    public virtual bool MegaChestHeaderSupported => true;

    protected ChestsPanel _CurrentPanel { get; private set; } = null!;

    public void SetCurrentPanel(ChestsPanel panel)
    {
        _CurrentPanel = panel;
        this.Inject();
    }

    public virtual void ChangeState(bool enable) => IsActive = enable;

    /// <summary>Called when the state is entered and whenever the keys or the mega chest's points change.</summary>
    public virtual void Refresh() { }
}
