namespace Brakmoor.Client.Ui.Framework;

/// <summary>What a <see cref="GenericSlidingPanel"/> shows below its header. It is injected once and kept for reuse.</summary>
public abstract class SlidePanelContentBase : Element
{
    /// <summary>Set before the first <see cref="Setup"/>.</summary>
    public GenericSlidingPanel Owner { get; internal set; } = null!;

    public abstract void Setup(SetupDataContainer setupData);
}

/// <summary>A content with a one-time setup step.</summary>
public abstract class DependentSlidePanelContentBase : SlidePanelContentBase
{
    private bool _IsBuiltUp;

    public override void Setup(SetupDataContainer setupData) => Initialize();

    protected void Initialize()
    {
        if (_IsBuiltUp)
            return;

        _IsBuiltUp = true;
        OnBuiltUp();
    }

    /// <summary>Runs once, when the dependencies have been injected.</summary>
    protected virtual void OnBuiltUp() { }
}

/// <summary>A content that sets the panel's header, by <see cref="GenericSlidingPanel.SetHeader"/>.</summary>
public interface IHeaderController
{
    /// <summary>Called while the header is hidden, possibly before the content is set up.</summary>
    void OnHeaderConcealed(SetupDataContainer setupData);
}
