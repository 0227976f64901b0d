namespace Brakmoor.Client.Ui.Battle;

/// <summary>A button that counts for as long as it is held: by a pointer or, while the mouse is in the fight, by its key.</summary>
public sealed class ButtonWithState(Key key) : Component, IPointerDown, IPointerUp
{
    private bool _isKeyHeld;

    /// <summary>The pointer is absent where the key did it.</summary>
    public event Action<bool, Pointer?>? OnPressedStateChanged;

    public bool IsPressed { get; private set; }

    public void OnPointerDown(Pointer pointer) => Change(isPressed: true, pointer);

    public void OnPointerUp(Pointer pointer) => Change(isPressed: false, pointer);

    protected override void OnUpdate()
    {
        bool isKeyHeld = World.Input.CapturesMouse && World.Input.IsHeld(key);
        if (isKeyHeld != _isKeyHeld)
            Change(_isKeyHeld = isKeyHeld, pointer: null);
    }

    // A key that is still held when the button comes back presses it anew.
    protected override void OnDisabled() => IsPressed = _isKeyHeld = false;

    private void Change(bool isPressed, Pointer? pointer)
    {
        IsPressed = isPressed;
        OnPressedStateChanged?.Invoke(isPressed, pointer);
    }
}
