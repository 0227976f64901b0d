namespace Brakmoor.Engine.Ui;

/// <summary>A piece of a texture from its upper left corner: pixels of the atlas, or parts of any other texture.</summary>
internal readonly record struct Patch(float X, float Y, float Width, float Height)
{
    /// <summary>A part of it, between 0 and 1.</summary>
    public Patch Part(float left, float top, float right, float bottom) =>
        new(X + left * Width, Y + top * Height, (right - left) * Width, (bottom - top) * Height);
}
