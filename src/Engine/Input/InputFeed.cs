namespace Brakmoor.Engine.Input;

/// <summary>The queue of input events for the next frames.</summary>
public sealed class InputFeed
{
    internal Queue<InputEvent> Events { get; } = [];

    /// <summary>Whether all events have been consumed.</summary>
    public bool IsEmpty => Events.Count == 0;

    public void Press(Key key) => Add(InputKind.KeyDown, (int)key);

    public void Release(Key key) => Add(InputKind.KeyUp, (int)key);

    /// <summary>A held key repeats.</summary>
    public void Repeat(Key key) => Add(InputKind.KeyRepeat, (int)key);

    /// <summary>Down in one frame and up in the next.</summary>
    public void Tap(Key key)
    {
        Press(key);
        Release(key);
    }

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            Add(InputKind.Letter, letter.Value);
    }

    public void MoveMouse(Vector2 position) => Add(InputKind.MoveTo, Touch.MouseId, position);

    /// <summary>Moves a captured mouse.</summary>
    public void MoveMouseBy(Vector2 way) => Add(InputKind.MoveBy, Touch.MouseId, way);

    public void TurnWheel(float lines) => Add(InputKind.Wheel, Touch.MouseId, new Vector2(0, lines));

    /// <summary>Moves the mouse, then presses and releases the left button; takes two frames.</summary>
    public void Click(Vector2 position)
    {
        MoveMouse(position);
        Tap(Key.MouseLeft);
    }

    public void PutFinger(int id, Vector2 position) => Add(InputKind.TouchDown, id, position);

    public void MoveFinger(int id, Vector2 position) => Add(InputKind.MoveTo, id, position);

    public void LiftFinger(int id) => Add(InputKind.TouchUp, id);

    private void Add(InputKind kind, int id, Vector2 value = default)
    {
        if (value.IsFinite())
            Events.Enqueue(new InputEvent(kind, id, value));
    }
}

internal enum InputKind { KeyDown, KeyUp, KeyRepeat, Letter, TouchDown, TouchUp, MoveTo, MoveBy, Wheel }

/// <param name="Id">The key, the letter or the touch.</param>
internal readonly record struct InputEvent(InputKind Kind, int Id, Vector2 Value);
