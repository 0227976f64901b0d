namespace Brakmoor.Engine.Input;

/// <summary>A finger, or the mouse with its left button. Positions are screen pixels from the lower left corner.</summary>
public sealed class Touch(int id)
{
    /// <summary>The mouse's id; fingers count from 0.</summary>
    public const int MouseId = -1;

    public int Id => id;
    public Vector2 Position { get; internal set; }

    /// <summary>How far it moved in this frame. A captured mouse moves without changing its position.</summary>
    public Vector2 Delta { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>Pressed in this frame.</summary>
    public bool HasBegun { get; internal set; }

    /// <summary>Released in this frame.</summary>
    public bool HasEnded { get; internal set; }
}
