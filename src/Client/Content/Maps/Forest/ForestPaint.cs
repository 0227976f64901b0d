/*
 * Works out the colour and wetness of the forest floor at any point. The constructor samples the
 * land's slower functions into coarse grids, and PaintAt and Grassiness read those grids instead
 * of the land. PaintAt lays its layers in order, each over the last: needles, moss, grass, track,
 * ruts, pebbles. Grassiness uses the same grids, so that grown grass agrees with the painted
 * ground.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Paints the forest's floor: fallen needles and moss, the knoll's grass, rutted tracks and the stream's pebbles.</summary>
internal sealed class ForestPaint : GroundPaint
{
    private const float Half = ForestLand.HalfSize + LandMesh.PaintMargin;
    private const int Cells = 384;

    private readonly CoarseField _height, _openSky, _track, _stream, _patches, _moisture, _meadow;

    public ForestPaint(ForestLand land, Occlusion scenery) : base(Half)
    {
        _height = new(Half, Cells, land.Height);
        // Reads the height grid, so _height must be filled first.
        _openSky = OpenSky(scenery, Cells, (x, z) => _height[x, z] + 0.15f);
        _track = new(Half, Cells, land.RoadDistance);
        _stream = new(Half, Cells, land.StreamDistance);
        _patches = new(Half, Cells, Land.Patches);
        _moisture = new(Half, Cells, ForestLand.Moisture);
        _meadow = new(Half, Cells, ForestLand.Meadow);
    }

    /// <summary>How well grass grows here, 0 to 1: on the knoll, along the banks and a little in the moss.</summary>
    public float Grassiness(float x, float z)
    {
        // No grass grows in water or from 0.4 to 2.2 metres off a track's centre line, which
        // leaves a strip between the ruts.
        if (_height[x, z] < 0.15f || MathF.Abs(_track[x, z] - 1.3f) < 0.9f)
            return 0;

        float bank = MathX.SmoothStep(9, 5, _stream[x, z]);
        // The strongest reason wins. Moss alone gives at most 0.4, and dry ground still gets 0.05.
        return MathF.Max(MathF.Max(_meadow[x, z], bank), 0.05f + MathX.SmoothStep(0.35f, 0.6f, _moisture[x, z]) * 0.35f);
    }

    protected override Vector4 PaintAt(float x, float z)
    {
        float patches = _patches[x, z], speckles = Land.Speckles(x, z);
        float track = _track[x, z], height = _height[x, z], meadow = _meadow[x, z];
        // Added to the thresholds below, this frays the borders between layers that would
        // otherwise be smooth curves.
        float grain = Noise.Value(x * 7, z * 7, seed: 14), ragged = (patches - 0.5f) * 0.45f + (speckles - 0.5f) * 0.4f;

        var needles = Rgb.Mix(Rgb.ToVector(0x42302a), 0x734a34, MathX.SmoothStep(0.3f, 0.72f, patches * 0.5f + speckles * 0.5f));
        needles = Rgb.Mix(needles, 0xa88040, MathX.SmoothStep(0.8f, 0.9f, grain) * 0.55f);
        var moss = Rgb.Mix(Rgb.ToVector(0x304428), 0x586832, MathX.SmoothStep(0.3f, 0.72f, patches * 0.4f + speckles * 0.6f));
        // Closeness to the stream adds up to 0.4, in full within 4 metres and not at all beyond
        // 12.
        float damp = _moisture[x, z] + MathX.SmoothStep(12, 4, _stream[x, z]) * 0.4f;
        var colour = Vector3.Lerp(needles, moss, MathX.SmoothStep(0.38f, 0.48f, damp + ragged * 1.7f));

        var grass = Rgb.Mix(Rgb.ToVector(0x506436), 0x847c44, MathX.SmoothStep(0.3f, 0.7f, patches)) * (0.8f + speckles * 0.4f);
        colour = Vector3.Lerp(colour, grass, MathX.SmoothStep(0.3f, 0.7f, meadow + ragged));

        // Distance to a track has no sign, so one formula makes a rut 1.2 metres to either side of
        // the centre line.
        float fromRut = MathF.Abs(track - 1.2f) + ragged * 1.5f, rut = 1 - MathX.SmoothStep(0.25f, 0.75f, fromRut);
        var earth = Rgb.Mix(Rgb.ToVector(0x56442f), 0x786046, speckles);
        // Earth covers the ruts and thins out between them: on the centre line fromRut is 1.2,
        // which leaves about 0.43 * 0.85 = 0.37 of it when ragged and meadow are 0.
        colour = Vector3.Lerp(colour, earth, (1 - MathX.SmoothStep(0.6f, 1.7f, fromRut)) * (0.85f - meadow * 0.35f));
        colour = Rgb.Mix(colour, 0x3a2c22, rut * 0.7f);

        float shore = 1 - MathX.SmoothStep(0.12f, 0.36f, height + ragged * 0.6f);
        if (shore > 0)
        {
            var (near, next) = Noise.Cells(x * 2.2f, z * 2.2f, seed: 15);
            var pebbles = Rgb.Mix(Rgb.ToVector(0x5a5042), 0x8c826c, Noise.Value(x * 2.6f, z * 2.6f, seed: 16));
            // Where two cells meet, next - near is 0 and the pebble darkens to 0.55, which draws
            // the joints.
            colour = Vector3.Lerp(colour, pebbles * (0.55f + 0.45f * MathX.SmoothStep(0, 0.25f, next - near)), shore);
        }

        float wet = rut * MathX.SmoothStep(0.55f, 0.7f, patches) * (1 - meadow) * (1 - shore) * 0.6f;
        // Ground with no open sky keeps 0.4 of its colour. The fourth component carries the
        // wetness, found only in ruts and at most 0.6.
        return new Vector4(colour * (0.9f + grain * 0.2f) * (0.4f + 0.6f * _openSky[x, z]), wet);
    }
}
