using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Paints the timber yard: grass, worn yards, roads with ruts and puddles, all darker where things stand close.</summary>
internal sealed class LumberMillPaint : GroundPaint
{
    private const float Half = LumberMillLand.HalfSize + LandMesh.PaintMargin;
    private const int Cells = 512;

    private readonly CoarseField _openSky, _road, _yard, _patches, _broad, _heath, _sawdust, _puddles;

    public LumberMillPaint(Land land, Occlusion scenery) : base(Half)
    {
        _openSky = OpenSky(scenery, Cells, (x, z) => land.Height(x, z) + 0.03f);
        _road = new(Half, Cells, land.RoadDistance);
        _yard = new(Half, Cells, land.Yard);
        _patches = new(Half, Cells, Land.Patches);
        _heath = new(Half, Cells, LumberMillLand.Heath);
        _broad = new(Half, Cells, (x, z) => Noise.Cloud(x * 0.06f, z * 0.06f, octaves: 3, seed: 11));
        _sawdust = new(Half, Cells, (x, z) => Noise.Cloud(x * 0.16f, z * 0.16f, octaves: 3, seed: 17));
        _puddles = new(Half, Cells, (x, z) => Noise.Cloud(x * 0.17f, z * 0.17f, octaves: 2, seed: 19));
    }

    protected override Vector4 PaintAt(float x, float z)
    {
        float broad = _broad[x, z], patches = _patches[x, z], speckles = Land.Speckles(x, z), road = _road[x, z], yard = _yard[x, z];
        float bare = Land.Bare(yard, road, patches, speckles), fromRut = (MathF.Abs(road - 1.15f) - 0.05f) * 2.6f;
        float rut = MathF.Exp(-fromRut * fromRut);

        var grass = Rgb.Mix(Rgb.ToVector(0x4f5c2a), 0x847f42, MathX.SmoothStep(0.32f, 0.7f, broad * 0.6f + patches * 0.4f));
        grass = Rgb.Mix(grass, 0x6b4f4c, MathX.SmoothStep(0.52f, 0.75f, _heath[x, z]) * 0.6f);
        grass = Rgb.Mix(grass, 0x7a5a34, MathX.SmoothStep(0.48f, 0.25f, _heath[x, z]) * 0.5f) * (0.74f + speckles * 0.5f);

        var dirt = Rgb.Mix(Rgb.ToVector(0x73583d), 0xa08562, MathX.SmoothStep(0.3f, 0.72f, patches * 0.6f + speckles * 0.4f));
        dirt = Rgb.Mix(dirt, 0x8c8476, MathX.SmoothStep(0.55f, 0.7f, broad) * 0.5f);
        dirt = Rgb.Mix(dirt, 0xc9a26a, yard * MathX.SmoothStep(0.52f, 0.74f, _sawdust[x, z]) * 0.75f);
        dirt = Rgb.Mix(dirt, 0x55402c, rut * 0.62f * (1 - yard * 0.5f));

        var colour = Vector3.Lerp(grass, dirt, MathX.SmoothStep(0.25f, 0.75f, bare + (speckles - 0.5f) * 0.5f));
        float verge = 1 - bare * (1 - bare) * 0.32f, wet = MathX.SmoothStep(0.64f, 0.78f, _puddles[x, z] + rut * 0.12f) * bare;
        return new Vector4(colour * verge * (0.45f + 0.55f * _openSky[x, z]), wet * 0.95f);
    }
}
