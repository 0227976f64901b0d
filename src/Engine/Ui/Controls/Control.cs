namespace Brakmoor.Engine.Ui;

/// <summary>The base of interactive elements. Tracks the hover, press, focus and disabled states.</summary>
public abstract class Control : Graphic, IPointerHover, IPointerDown, IPointerUp, IKeyTarget
{
    // Counted, because several fingers may rest on it.
    private int _hovers, _presses;

    /// <summary>Passes the new state and whether to show it without animation, as when the control appears.</summary>
    public event Action<ControlState, bool>? StateChanged;

    /// <summary>Disables this control. A <see cref="CanvasGroup"/> can also disable it.</summary>
    public bool IsDisabled { get; set { field = value; UpdateState(); } }

    public bool IsUsable => !IsDisabled && (!HasObject || CanvasGroup.Allows(SceneObject));

    /// <summary>Whether it takes no click yet, because its <see cref="CanvasGroup"/> holds its buttons down.</summary>
    public virtual bool IsHeldDown => false;

    public ControlState State { get; private set; }
    public bool HasFocus { get; private set => Restyle(ref field, value); }

    bool IKeyTarget.TakesFocus => IsUsable;

    public void TakeFocus() => World.Screen.Keyboard.Focus = SceneObject;

    void IPointerHover.OnPointerEnter(Pointer pointer)
    {
        Tally(ref _hovers, 1);
        if (State == ControlState.Highlighted)
            World.Screen.NotePointedAt(this);
    }

    void IPointerHover.OnPointerExit(Pointer pointer) => Tally(ref _hovers, -1);

    void IPointerUp.OnPointerUp(Pointer pointer) => Tally(ref _presses, -1);

    void IPointerDown.OnPointerDown(Pointer pointer)
    {
        Tally(ref _presses, 1);
        if (IsUsable)
            OnPress(pointer);
    }

    void IKeyTarget.OnFocus(bool hasFocus) => HasFocus = hasFocus;

    void IKeyTarget.OnKey(KeyPress press)
    {
        if (IsUsable)
            OnKey(press);
    }

    void IKeyTarget.OnText(string text)
    {
        if (IsUsable)
            OnText(text);
    }

    internal void UpdateState(bool hasAppeared = false)
    {
        var state = !IsUsable ? ControlState.Disabled
            : IsHeldDown ? ControlState.Held
            : _presses > 0 ? ControlState.Pressed
            : _hovers > 0 ? ControlState.Highlighted
            : ControlState.Normal;
        if (state == State && !hasAppeared)
            return;

        State = state;
        Redraw();
        OnStateChanged(state, isInstant: hasAppeared || !IsRunning);
    }

    protected virtual void OnStateChanged(ControlState state, bool isInstant) => StateChanged?.Invoke(state, isInstant);

    protected virtual void OnPress(Pointer pointer) { }

    protected virtual void OnKey(KeyPress press) { }

    protected virtual void OnText(string text) { }

    protected override void Draw(Pen pen) { }

    protected override void OnEnabled() => UpdateState(hasAppeared: true);

    protected override void OnDisabled() => _hovers = _presses = 0;

    /// <summary>Reports to the screen that the player used the control, which plays its sound.</summary>
    protected void NoteUsed() => SceneObject.World?.Screen.NoteUsed(this);

    private void Tally(ref int pointers, int change)
    {
        pointers = Math.Max(0, pointers + change);
        UpdateState();
    }
}
