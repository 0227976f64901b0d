using System.Collections;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>A panel in front of the darkened screen. It rises as it opens, and closes once.</summary>
public sealed class Popup : Element
{
    private const int Order = 100;

    private readonly CanvasGroup _group = new() { Alpha = 0 };
    private readonly Panel _panel;
    private bool _isClosing;

    private Popup(Panel panel)
    {
        _panel = panel;
        Components = [_group];
        Children = [new Backdrop { Shade = Hue.Dusk }, panel];
    }

    /// <summary>Opens a panel above everything on the screen of an element.</summary>
    public static void Open(Element from, Panel panel) =>
        from.World.Add(new Canvas { Order = Order, Children = [new Popup(panel)] });

    /// <summary>Closes the popup in which an element stands, if it stands in one.</summary>
    public static void Close(Element inside) => inside.SceneObject.GetAbove<Popup>()?.Close();

    protected override void OnCreated() => World.Screen.Keyboard.Focus = null;

    protected override void OnEnabled() => StartRoutine(this.Run(Motion.Enter, t =>
    {
        _group.Alpha = Ease.Out(t);
        _panel.Box.LocalPosition = new Vector3(0, -24 * (1 - Ease.Out(t)), 0);
    }));

    private void Close()
    {
        if (_isClosing)
            return;

        _isClosing = true;
        StopRoutines();
        SceneObject.AddChild(new Catcher());   // a second click must not answer twice
        World.Screen.Keyboard.Focus = null;
        StartRoutine(Leave());
    }

    private IEnumerator Leave()
    {
        yield return this.Run(Motion.Leave, t => _group.Alpha = Math.Min(_group.Alpha, 1 - Ease.In(t)));
        SceneObject.Root.Destroy();
    }
}
