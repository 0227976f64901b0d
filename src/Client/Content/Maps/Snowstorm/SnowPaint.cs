using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Paints the yard: snow combed by the wind, bare ice, packed roads with ruts, and the pump hall's floor.</summary>
internal sealed class SnowPaint : GroundPaint
{
    /// <summary>Half the side of the painted square.</summary>
    public const float Half = 80;

    private const int Cells = 512;

    /// <summary>The direction of the wind as (x, z); ground.frag combs the snow the same way.</summary>
    public static readonly Vector2 Wind = new(0.92f, 0.39f);

    private readonly CoarseField _openSky, _lamps, _road, _ice, _patches;

    public SnowPaint(Land land, Occlusion scenery, Lamplight lamplight) : base(Half)
    {
        _openSky = OpenSky(scenery, Cells / 2, Above, reach: 6);
        _lamps = new(Half, Cells, (x, z) => lamplight.At(new(x, Above(x, z), z), Vector3.UnitY));
        _road = new(Half, Cells, land.RoadDistance);
        _ice = new(Half, Cells, (x, z) => Noise.Cloud(x * 0.075f, z * 0.1f, octaves: 4, seed: 19));
        _patches = new(Half, Cells, Land.Patches);

        static float Above(float x, float z) => SnowLand.Border.Outside(x, z) > 1 ? SnowLand.Hills(x, z) + 0.6f : 0.05f;
    }

    protected override Vector4 PaintAt(float x, float z)
    {
        float down = x * Wind.X + z * Wind.Y, across = z * Wind.X - x * Wind.Y, patches = _patches[x, z], speckles = Land.Speckles(x, z);
        float combed = Noise.Cloud(down * 0.16f, across * 0.8f + patches * 1.5f, octaves: 3, seed: 5);

        // Ridges rise gently and break off in a blue step.
        float ridge = MathX.Repeat(combed * 4, 1);
        var snow = Rgb.Mix(Rgb.ToVector(0xe6ecf4), 0xb9cbe0, MathX.SmoothStep(0.45f, 0, ridge) * MathX.SmoothStep(0, 0.06f, ridge) * 0.6f);
        var colour = Vector3.Lerp(snow, Ice(x, z, speckles),
            MathX.SmoothStep(0.6f, 0.66f, _ice[x, z] + (combed - 0.5f) * 0.25f) * MathX.SmoothStep(0.75f, 0.95f, _openSky[x, z]));
        float tread = 0.6f + 0.6f * Noise.Value(x * 5, z * 5);
        colour = Road(colour, _road[x, z], patches, speckles, tread, blownOver: MathX.SmoothStep(0.55f, 0.7f, combed));

        float indoors = MathF.Min(PumpHall.HalfWidth - MathF.Abs(x), PumpHall.HalfLength - MathF.Abs(z));
        if (indoors > 0)
        {
            float underHole = MathX.SmoothStep(9, 2, new Vector2(x, z * 0.8f).Length());
            float atDoor = MathX.SmoothStep(6, 1, _road[x, z] + indoors * 0.6f);
            float blownIn = MathX.SmoothStep(0.55f, 0.9f, MathF.Max(underHole, atDoor) * 0.55f + combed * 0.6f + speckles * 0.25f);
            colour = Vector3.Lerp(Floor(x, z, patches, speckles), snow, MathF.Max(blownIn, MathX.SmoothStep(0.5f, 0, indoors)));
        }

        var shade = Vector3.Lerp(new(0.56f, 0.64f, 0.76f), Vector3.One, _openSky[x, z]);
        return new Vector4(colour * shade, _lamps[x, z]);
    }

    private static Vector3 Ice(float x, float z, float speckles)
    {
        var (near, next) = Noise.Cells(x * 0.45f, z * 0.45f, seed: 3);
        var ice = Rgb.Mix(Rgb.ToVector(0x4f7fa0), 0x86b0cc, speckles);
        return Rgb.Mix(ice, 0xcfe2f0, MathX.SmoothStep(0.045f, 0, next - near) * 0.7f);
    }

    private static Vector3 Road(Vector3 colour, float distance, float patches, float speckles, float tread, float blownOver)
    {
        float packed = MathX.SmoothStep(3.6f, 2.4f, distance + (patches - 0.5f) * 1.6f) * (1 - blownOver * 0.75f);
        float ruts = MathF.Max(Rut(1.05f, 0.24f), MathF.Max(Rut(1.55f + patches * 0.5f, 0.1f), Rut(0.2f + patches * 0.6f, 0.08f)) * 0.6f);
        colour = Vector3.Lerp(colour, Rgb.Mix(Rgb.ToVector(0xa9b4c2), 0xcbd3de, speckles), packed * 0.8f);
        colour = Rgb.Mix(colour, 0xf6f9fc, Rut(1.4f, 0.09f) * packed);
        return Vector3.Lerp(colour, Rgb.Mix(Rgb.ToVector(0x4e5c6c), 0xa0b0c0, speckles), ruts * packed * (0.4f + patches * 0.7f) * tread);

        float Rut(float at, float halfWidth) => MathX.SmoothStep(halfWidth + 0.04f, halfWidth - 0.04f, MathF.Abs(distance - at));
    }

    private static Vector3 Floor(float x, float z, float patches, float speckles)
    {
        const float slab = 3.4f;
        float joint = MathF.Min(MathF.Abs(MathX.Repeat(x, slab) - slab / 2), MathF.Abs(MathX.Repeat(z, slab) - slab / 2));
        float tone = Noise.Hash((int)MathF.Round(x / slab), (int)MathF.Round(z / slab));
        var concrete = Rgb.Mix(Rgb.ToVector(0x5e6166), 0x85868a, patches * 0.5f + tone * 0.3f + speckles * 0.2f);
        concrete = Rgb.Mix(concrete, 0xc89a28, MathF.Abs(MathF.Abs(z) - 10.1f) < 0.14f ? speckles * 1.2f : 0);
        return concrete * (0.6f + 0.4f * MathX.SmoothStep(0.03f, 0.1f, joint));
    }
}
