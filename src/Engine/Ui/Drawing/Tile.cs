namespace Brakmoor.Engine.Ui;

/// <summary>A region of the atlas, valid until the atlas is cleared.</summary>
/// <param name="Offset">For glyphs, the offset from the origin to the lower left corner.</param>
internal sealed record Tile(int Epoch, Patch Patch, Vector2 Offset = default)
{
    public float Width => Patch.Width;
    public float Height => Patch.Height;
}
