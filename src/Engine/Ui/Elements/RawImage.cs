using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Ui;

/// <summary>A texture over the whole element: a camera's view, a loaded picture. Each costs a draw call.</summary>
public class RawImage(Texture? texture = null) : Graphic, ITinted
{
    private MeshEffect[] _effects = [];

    public Texture? Texture { get; set => Restyle(ref field, value); } = texture;
    public Colour Colour { get; set => Restyle(ref field, value); } = Colour.White;

    /// <summary>Whether the texture is mapped by the second texture coordinate, which only a <see cref="MeshEffect"/> sets.</summary>
    public bool UsesSecondUv { get; init; }

    internal void SetEffect(MeshEffect effect, bool isOn) =>
        Restyle(ref _effects, isOn ? [.. _effects, effect] : [.. _effects.Where(other => other != effect)]);

    protected override void Draw(Pen pen)
    {
        if (Texture == null)
            return;

        if (_effects.Length == 0)
            pen.Picture(Texture, pen.Area, Colour);
        else
            pen.Picture(Texture, Colour, _effects, UsesSecondUv);
    }
}
