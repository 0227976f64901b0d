namespace Brakmoor.Engine.Ui;

/// <summary>A texture region from its upper left corner: in pixels for the atlas, normalised for other textures.</summary>
internal readonly record struct Patch(float X, float Y, float Width, float Height)
{
    /// <summary>Returns a sub-region, given in fractions from 0 to 1.</summary>
    public Patch Part(float left, float top, float right, float bottom) =>
        new(X + left * Width, Y + top * Height, (right - left) * Width, (bottom - top) * Height);
}
