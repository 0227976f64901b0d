namespace Brakmoor.Client.Ui.Battle;

/// <summary>A button that is active while held, by a pointer or, while the mouse is captured, by its key.</summary>
public sealed class ButtonWithState(Key key) : Component, IPointerDown, IPointerUp
{
    private bool _isKeyHeld;

    /// <summary>The pointer is null for key presses.</summary>
    public event Action<bool, Pointer?>? OnPressedStateChanged;

    public bool IsPressed { get; private set; }

    public void OnPointerDown(Pointer pointer) => Change(isPressed: true, pointer);

    public void OnPointerUp(Pointer pointer) => Change(isPressed: false, pointer);

    protected override void OnUpdate()
    {
        bool isKeyHeld = World.Input.CapturesMouse && World.Input.IsHeld(key);
        if (isKeyHeld == _isKeyHeld)
            return;

        _isKeyHeld = isKeyHeld;
        Change(isKeyHeld, pointer: null);
    }

    // A key that is still held when the button is re-enabled presses it again.
    protected override void OnDisabled() => IsPressed = _isKeyHeld = false;

    private void Change(bool isPressed, Pointer? pointer)
    {
        IsPressed = isPressed;
        OnPressedStateChanged?.Invoke(isPressed, pointer);
    }
}
