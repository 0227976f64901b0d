using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Paints the hangar's floor: oily concrete slabs, the turntable's plates, and worn markings.</summary>
internal sealed class HangarFloor(Occlusion things)
{
    public const float TurntableRadius = 4.1f;

    private const float Half = 16, Slab = 4;

    private readonly CoarseField _openSky = new(Half, 160, (x, z) => things.OpenSky(new(x, 0.06f, z), Vector3.UnitY, 2.2f, seed: 0));
    private readonly CoarseField _stains = new(Half, 128, (x, z) => Noise.Cloud(x * 0.3f, z * 0.3f, octaves: 4, seed: 3));
    private readonly CoarseField _oil = new(Half, 256, (x, z) => Noise.Cloud(x * 0.5f + 7, z * 0.5f, octaves: 3, seed: 9));
    private readonly CoarseField _grain = new(Half, 512, (x, z) => Noise.Cloud(x * 3, z * 3, octaves: 2, seed: 4));

    public static MeshData Shape()
    {
        var builder = new MeshBuilder();
        builder.Face(Vector3.UnitY, new(-Half, 0, -Half), new(Half, 0, -Half), new(Half, 0, Half), new(-Half, 0, Half));
        builder.Mesh.Change(vertex => vertex with { Uv = (vertex.Position.XZ() / Half + Vector2.One) / 2 });
        return builder.Mesh;
    }

    /// <summary>Alpha holds the gloss.</summary>
    public Texture Paint() => Texture.Paint(2048, (u, v) => PaintAt((u * 2 - 1) * Half, (v * 2 - 1) * Half));

    private Vector4 PaintAt(float x, float z)
    {
        float radius = MathF.Sqrt(x * x + z * z), oil = MathX.SmoothStep(0.66f, 0.74f, _oil[x, z]);
        bool isTurntable = radius < TurntableRadius;
        var colour = isTurntable ? Plates(x, z, radius) : Concrete(x, z, radius);
        return new Vector4(colour * (1 - oil * 0.45f) * (0.5f + 0.5f * _openSky[x, z]), (isTurntable ? 0.5f : 0.25f) + oil * 0.5f);
    }

    private Vector3 Plates(float x, float z, float radius)
    {
        float sector = MathF.Atan2(x, z) / MathF.Tau * 12;
        float fromSeam = MathF.Min(MathF.Abs(sector - MathF.Round(sector)) * radius / 2, MathF.Abs(radius - 2.1f));
        return Rgb.ToVector(0x3a3f45) * (0.82f + _stains[x, z] * 0.28f + _grain[x, z] * 0.1f) * (fromSeam < 0.018f ? 0.4f : 1);
    }

    private Vector3 Concrete(float x, float z, float radius)
    {
        float fromJoint = MathF.Min(MathF.Abs(MathX.Repeat(x, Slab) - Slab / 2), MathF.Abs(MathX.Repeat(z, Slab) - Slab / 2));
        var colour = Rgb.ToVector(0x5a5a58) * (0.72f + _stains[x, z] * 0.4f + _grain[x, z] * 0.12f) * (fromJoint < 0.025f ? 0.55f : 1);
        if (radius is > TurntableRadius + 0.35f and < TurntableRadius + 0.8f)
        {
            bool isYellow = MathX.Repeat(MathF.Atan2(x, z) / MathF.Tau * 56 + radius * 3, 1) < 0.5f;
            return Marked(isYellow ? 0xd9a020u : 0x24241fu, 0.92f);
        }
        return MathF.Abs(MathF.Abs(x) - 6.2f) < 0.07f && MathF.Abs(z) < 12 ? Marked(0xd8cdb4, 0.8f) : colour;

        Vector3 Marked(uint paint, float strength)
        {
            float left = MathX.SmoothStep(0.6f, 0.42f, Noise.Cloud(x * 1.6f, z * 1.6f, octaves: 4, seed: 7));
            return Vector3.Lerp(colour, Rgb.ToVector(paint), left * strength);
        }
    }
}
