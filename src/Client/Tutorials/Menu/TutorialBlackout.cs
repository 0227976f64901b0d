using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>
/// Darkens the menu and takes the pointer and the Tab key from it. A window that the tutorial does not lead through, such as a purchase
/// or a lost connection, is lifted above everything and can be closed with Escape.
/// </summary>
public sealed class TutorialBlackout : Image
{
    public const string TemplatePath = "Tutorial/Concrete/TutorialBlackout";
    public const int LiftedOrder = 1000, SurroundingsOrder = 999;

    private const int BlackoutOrder = 900, WindowOrder = 1250, CriticalWindowOrder = 1300;

    [Dependency] private readonly UINavigationService _UINavigationService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly List<WindowBase> _liftedWindows = [];

    [Template(TemplatePath)]
    public TutorialBlackout()
    {
        Inset = 0;
        Colour = Hue.Dusk;
        Components = [new Canvas { Order = BlackoutOrder, OverridesOrder = true }];
        Children = [new ClickBlocker()];
    }

    /// <summary>Tells the windows that stay below the blackout.</summary>
    public Predicate<WindowBase> IsGuided { get; set; } = _ => false;

    /// <summary>True while a window lies above the tutorial.</summary>
    public bool IsInterrupted => _liftedWindows.Count > 0;

    /// <summary>Puts the windows back and goes.</summary>
    public void Remove()
    {
        foreach (var window in _liftedWindows.Where(window => window.IsAlive()))
            window.SceneObject.HighlightUIElement(highlight: false);
        _liftedWindows.Clear();
        IsActive = false;
        Destroy();
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.ListenWhileEnabled<WindowOpenedSignal>(signal => Admit(signal.Window, signal.WindowDescriptor.WindowParameters.Critical));
        this.ListenWhileEnabled<WindowClosedSignal>(signal => PutBack(signal.Id));
        World.Screen.Keyboard.Focus = null;
        foreach (var window in World.FindAll<WindowBase>().Where(window => _UIWindowsService.IsScheduled(window.Id)).ToList())
            Admit(window, isCritical: window.IsInFront);
    }

    private void Admit(WindowBase window, bool isCritical)
    {
        if (IsGuided(window))
            return;

        int order = (isCritical ? CriticalWindowOrder : WindowOrder) + _liftedWindows.Count;
        window.SceneObject.HighlightUIElement(highlight: true, sortingOrder: order);
        _liftedWindows.Add(window);
        _UINavigationService.HardwareButtonDisabled = false;
    }

    private void PutBack(string windowId)
    {
        if (_liftedWindows.Find(lifted => lifted.Id == windowId) is not { } window)
            return;

        window.SceneObject.HighlightUIElement(highlight: false);
        _liftedWindows.Remove(window);
        _UINavigationService.HardwareButtonDisabled = !IsInterrupted;
    }
}
