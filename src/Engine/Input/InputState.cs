namespace Brakmoor.Engine.Input;

/// <summary>The input of this frame. It changes only between frames, from the events in <see cref="Feed"/>.</summary>
public sealed class InputState
{
    private const int KeyCount = (int)Key.RightSuper + 1;

    private readonly bool[] _isHeld = new bool[KeyCount], _hasChanged = new bool[KeyCount];
    private readonly List<Touch> _touches = [];
    private readonly List<KeyPress> _keyPresses = [];

    public KeyLabels KeyLabels { get; } = new();

    /// <summary>The event queue that a window or a test fills.</summary>
    public InputFeed Feed { get; } = new();

    public Touch Mouse { get; } = new(Touch.MouseId);

    /// <summary>All touches that are down or were released in this frame, including the mouse.</summary>
    public IReadOnlyList<Touch> Touches => _touches;

    /// <summary>Lines that the wheel was turned in this frame; up is positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>The keys that went down or repeated in this frame, in their order.</summary>
    public IReadOnlyList<KeyPress> KeyPresses => _keyPresses;

    /// <summary>What was typed in this frame.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Hides the mouse and locks it to the window, so that only its <see cref="Touch.Delta"/> is meaningful.</summary>
    public bool CapturesMouse { get; set; }

    /// <summary>W A S D or the arrow keys as a stick: x is right, y is ahead, and it is never longer than 1.</summary>
    public Vector2 KeyStick =>
        new Vector2(Held(Key.D, Key.Right) - Held(Key.A, Key.Left), Held(Key.W, Key.Up) - Held(Key.S, Key.Down)).Normalized();

    public bool IsHeld(Key key) => _isHeld[(int)key];

    public bool WasPressed(Key key) => _hasChanged[(int)key] && _isHeld[(int)key];

    public bool WasReleased(Key key) => _hasChanged[(int)key] && !_isHeld[(int)key];

    /// <summary>Applies queued events up to the first that would undo another, so the shortest press still lasts one frame.</summary>
    internal void BeginFrame()
    {
        Forget();
        while (Feed.Events.TryPeek(out var next) && TryApply(next))
            Feed.Events.Dequeue();
    }

    private void Forget()
    {
        Array.Clear(_hasChanged);
        _keyPresses.Clear();
        _touches.RemoveAll(static touch => !touch.IsDown);
        Wheel = 0;
        Text = "";
        ClearChanges(Mouse);
        foreach (var touch in _touches)
            ClearChanges(touch);

        static void ClearChanges(Touch touch)
        {
            touch.Delta = default;
            touch.HasBegun = false;
            touch.HasEnded = false;
        }
    }

    private bool TryApply(in InputEvent next)
    {
        switch (next.Kind)
        {
            case InputKind.KeyDown or InputKind.KeyRepeat when Text != "":   // a frame's keys come before its text
                return false;
            case InputKind.KeyDown or InputKind.KeyUp:
                return TrySwitch((Key)next.Id, next.Kind == InputKind.KeyDown);
            case InputKind.TouchDown or InputKind.TouchUp:
                return TrySwitch(Find(next.Id) ?? new Touch(next.Id) { Position = next.Value }, next.Kind == InputKind.TouchDown);
            case InputKind.MoveTo when Find(next.Id) is { } touch:
                return TryMove(touch, next.Value);
            case InputKind.MoveBy:
                Mouse.Delta += next.Value;
                break;
            case InputKind.KeyRepeat:
                _keyPresses.Add(PressOf((Key)next.Id) with { IsRepeat = true });
                break;
            case InputKind.Wheel:
                Wheel += next.Value.Y;
                break;
            case InputKind.Letter:
                Text += char.ConvertFromUtf32(next.Id);
                break;
        }
        return true;
    }

    private bool TrySwitch(Key key, bool isDown)
    {
        if (IsHeld(key) == isDown)
            return true;
        if (_hasChanged[(int)key])
            return false;

        _isHeld[(int)key] = isDown;
        _hasChanged[(int)key] = true;
        if (key == Key.MouseLeft)
            TrySwitch(Mouse, isDown);
        else if (isDown && key > Key.MouseMiddle)
            _keyPresses.Add(PressOf(key));
        return true;
    }

    private bool TrySwitch(Touch touch, bool isDown)
    {
        if (touch.IsDown == isDown)
            return true;
        if (touch.HasBegun || touch.HasEnded)
            return false;

        touch.IsDown = isDown;
        touch.HasBegun = isDown;
        touch.HasEnded = !isDown;
        if (isDown)
            _touches.Add(touch);
        return true;
    }

    /// <summary>A press or release keeps its position; any later movement is deferred to the next frame.</summary>
    private static bool TryMove(Touch touch, Vector2 position)
    {
        if (touch.HasBegun || touch.HasEnded)
            return false;

        touch.Delta += position - touch.Position;
        touch.Position = position;
        return true;
    }

    private Touch? Find(int id)
    {
        foreach (var touch in _touches)
            if (touch.Id == id)
                return touch;
        return id == Touch.MouseId ? Mouse : null;
    }

    private KeyPress PressOf(Key key) => new(
        key,
        Shift: Held(Key.LeftShift, Key.RightShift) > 0,
        Control: Held(Key.LeftControl, Key.RightControl) + Held(Key.LeftSuper, Key.RightSuper) > 0);

    private int Held(Key key, Key other) => IsHeld(key) || IsHeld(other) ? 1 : 0;
}
