namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// One of the full screens of a scene, known by its <see cref="Element.Name"/>. It gets its dependencies when it is first asked for.
/// What it subscribes to in <see cref="Setup"/> it gives up in <see cref="OnClose"/>.
/// </summary>
public class RegisteredPanel : Element, IDependent
{
    private bool _Lock;

    public RegisteredPanel() => Components = [new CanvasGroup()];

    public bool IsInitialized { get; private set; }

    /// <summary>From here the back button leaves the game or the battle.</summary>
    public virtual bool SupportsEscapeExit => false;

    /// <summary>From here the back button returns to the panel before.</summary>
    public virtual bool SupportsCloseButton => true;

    /// <summary>True if the panel has dealt with the back button itself.</summary>
    public virtual bool EscapeButtonOverride() => false;

    /// <summary>A frame after each request for it, also while it is shown already. The default panel gets none at first.</summary>
    public virtual void Setup(SetupDataContainer container) { }

    /// <summary>A panel has been asked for, perhaps this one again.</summary>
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
        ContainerHolder.Container.BuildUp(GetType(), this);
        OnInitializing();
        IsInitialized = true;
    }

    /// <summary>Once, when the dependencies are there.</summary>
    protected virtual void OnInitializing() { }
}
