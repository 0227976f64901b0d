namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// One full screen of a scene, identified by its <see cref="Element.Name"/>. It is injected when it is first requested.
/// Subscribe in <see cref="Setup"/> and unsubscribe in <see cref="OnClose"/>.
/// </summary>
public class RegisteredPanel : Element, IDependent
{
    private bool _Lock;

    public RegisteredPanel() => Components = [new CanvasGroup()];

    public bool IsInitialized { get; private set; }

    /// <summary>Whether the back button offers to leave the game or the battle from this panel.</summary>
    public virtual bool SupportsEscapeExit => false;

    /// <summary>Whether the back button returns to the previous panel.</summary>
    public virtual bool SupportsCloseButton => true;

    /// <summary>Whether what the panel shows still exists. If not, the back button skips the panel.</summary>
    public virtual bool HasSubject => true;

    /// <summary>True if the panel has dealt with the back button itself.</summary>
    public virtual bool EscapeButtonOverride() => false;

    /// <summary>
    /// Called a frame after each request, even if the panel is already shown. Not called when the default panel first appears.
    /// </summary>
    public virtual void Setup(SetupDataContainer container) { }

    /// <summary>Called when any panel is requested, including this one.</summary>
    public virtual void OnClose() { }

    public virtual void OnInjected()
    {
        if (!_Lock)
            Initialize();
    }

    public void Initialize()
    {
        if (IsInitialized)
            return;

        _Lock = true;
        this.Inject();
        OnInitializing();
        IsInitialized = true;
    }

    /// <summary>Called once, after injection.</summary>
    protected virtual void OnInitializing() { }
}
