using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Paints a map's ground into one texture that covers a square around the origin.</summary>
/// <param name="half">Half the side of that square.</param>
public abstract class GroundPaint(float half)
{
    private const int TextureSize = 2048;

    public static Vector2 UvOf(float x, float z, float half) => new Vector2(x, z) / (half * 2) + new Vector2(0.5f);

    public Texture CreateTexture() => Texture.Paint(TextureSize, (u, v) => PaintAt((u * 2 - 1) * half, (v * 2 - 1) * half));

    public uint ColourAt(float x, float z) => Rgb.FromVector(PaintAt(x, z).AsVector3());

    /// <summary>Returns the colour. Alpha is wetness, or lamplight on snow.</summary>
    protected abstract Vector4 PaintAt(float x, float z);

    /// <summary>Samples how much of the sky is visible from the ground.</summary>
    /// <param name="height">Where the rays start; a little above the ground.</param>
    protected CoarseField OpenSky(Occlusion scenery, int cells, Func<float, float, float> height, float reach = 5) =>
        new(half, cells, (x, z) => scenery.OpenSky(new(x, height(x, z), z), Vector3.UnitY, reach, seed: (int)(x * 70 + z * 130)));
}
