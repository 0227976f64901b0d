namespace Brakmoor.Engine.Ui;

/// <summary>Routes keys and typed text to the element that has the focus.</summary>
public sealed class Keyboard
{
    private readonly Screen _screen;
    private readonly List<SceneObject> _reachable = [];
    private SceneObject? _focus;

    internal Keyboard(Screen screen)
    {
        _screen = screen;
        screen.Pointers.PressedAnywhere += _ => Focus = null;   // a pressed text field takes the focus back
    }

    /// <summary>The object with the focus.</summary>
    public SceneObject? Focus
    {
        get => _focus is { IsActiveInHierarchy: true } ? _focus : null;
        set
        {
            if (_focus == value)
                return;

            var left = _focus;
            _focus = value;
            Tell(left, false, static (target, hasFocus) => target.OnFocus(hasFocus));
            Tell(value, true, static (target, hasFocus) => target.OnFocus(hasFocus));
        }
    }

    /// <summary>The keys go into a text field, and are not meant for the game.</summary>
    public bool IsTyping => Focus?.Get<InputField>() != null;

    /// <summary>Makes a deactivated object lose the focus for good. It would otherwise get it back when it is activated again.</summary>
    public void DropInactiveFocus()
    {
        if (Focus == null)
            Focus = null;
    }

    internal void Read(InputState input)
    {
        DropInactiveFocus();
        for (int i = 0; i < input.KeyPresses.Count; i++)
        {
            var press = input.KeyPresses[i];
            if (press.Control)
                press = press with { Key = input.KeyLabels.ShortcutOf(press.Key) };
            if (press.Key != Key.Tab)
                Tell(Focus, press, static (target, press) => target.OnKey(press));
            else if (!input.CapturesMouse)
                MoveFocus(press.Shift ? -1 : 1);
        }
        if (input.Text != "")
            Tell(Focus, input.Text, static (target, text) => target.OnText(text));
    }

    private static void Tell<T>(SceneObject? listener, T news, Action<IKeyTarget, T> message)
    {
        if (listener?.Get<IKeyTarget>() is not { } target)
            return;

        try
        {
            message(target, news);
        }
        catch (Exception exception)
        {
            ((Component)target).Report(Callback.Key, exception);
        }
    }

    // Tab order is drawing order, limited to what is above the topmost full-screen element, i.e. the front window.
    private void MoveFocus(int step)
    {
        _reachable.Clear();
        foreach (var target in _screen.Canvases.Where(canvas => !canvas.IsInert).SelectMany(canvas => canvas.Targets))
        {
            if (target.Covers(_screen.Size))
                _reachable.Clear();
            if (target.IsInView && target.SceneObject.Get<IKeyTarget>() is { TakesFocus: true })
                _reachable.Add(target.SceneObject);
        }
        if (_reachable.Count == 0)
            return;

        int index = _focus == null ? -1 : _reachable.IndexOf(_focus);
        if (index < 0 && step < 0)
            index = 0;
        Focus = _reachable[(index + step + _reachable.Count) % _reachable.Count];
    }
}
