namespace Brakmoor.Engine.Ui;

/// <summary>A place in the atlas. It holds until the atlas begins anew.</summary>
/// <param name="Offset">From the point where it is set down to its lower left corner, for glyphs.</param>
internal sealed record Tile(int Epoch, Patch Patch, Vector2 Offset = default)
{
    public float Width => Patch.Width;
    public float Height => Patch.Height;
}
