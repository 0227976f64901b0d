/*
 * Computes a deck's texture once, in the constructor, by running PaintAt for each texel, and
 * afterwards answers queries about moss and shade at any point. Both the texture and the queries
 * read _openSky, a field of how much sky each point of the floor sees past the scenery. That field
 * and the list of wrecks must therefore be ready before the texture is painted. Texture
 * coordinates span the deck's area from port to starboard and from aft to fore, and meshes that
 * use the texture need the same mapping.
 */
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Paints a steel deck: plates, peeling coat, rust, tyre marks, moss and puddles, all darker near props.</summary>
internal sealed class DeckPaint
{
    /// <summary>The area that the flight deck's texture covers.</summary>
    public static readonly Area FlightDeck = new(-40, 36, -120, 148);

    private const float PlateWidth = 4, PlateLength = 8;

    private readonly bool _isHangar;
    private readonly CoarseField _openSky;
    private readonly Clearing[] _wrecks;

    public DeckPaint(Occlusion scenery, bool isHangar)
    {
        _isHangar = isHangar;
        // Floor < 0 is evaluated before ==, so this keeps the wrecks on the deck being painted and
        // leaves out those on the other.
        _wrecks =
        [
            .. from placed in CarrierPlan.Map.Props
               where placed.Prop is Jet or RadarPlane && placed.At.Floor < 0 == isHangar
               select new Clearing(placed.At.X, placed.At.Z, placed.Prop is Jet ? 9 : 14),
        ];
        var area = isHangar ? Ship.Hangar : FlightDeck;
        // The field is sized by Fore, the farthest reach of either area from the middle. Points
        // off the deck count as open without a look at the scenery.
        _openSky = new(area.Fore, (int)(area.Fore * 4.6f), (x, z) => area.Contains(x, z)
            ? scenery.OpenSky(new(x, FloorAt(x, z) + 0.04f, z), Vector3.UnitY, reach: 4.5f, (int)(x * 70 + z * 130))
            : 1);
        Texture = Texture.Paint(isHangar ? 1024 : 2048, (u, v) => PaintAt(area.Port + u * area.Width, area.Aft + v * area.Length));
    }

    /// <summary>Alpha holds wetness.</summary>
    public Texture Texture { get; }

    /// <summary>How much moss there is, 0 to 1. It grows in the lee of props, where no wheel goes.</summary>
    public float Moss(float x, float z) =>
        MathX.SmoothStep(0.42f, 0.6f, Noise.Cloud(x * 0.25f, z * 0.25f, octaves: 3, seed: 7))
        * MathX.SmoothStep(0.88f, 0.7f, _openSky[x, z]);

    public float Shade(float x, float z) => 0.4f + 0.6f * _openSky[x, z];

    private float FloorAt(float x, float z)
    {
        if (_isHangar)
            return Ship.HangarFloor;

        // Ramps are tested first, because they are cut into the flight deck and DeckHeight knows
        // nothing of them.
        foreach (var ramp in Ship.Ramps)
        {
            if (ramp.Contains(x, z))
                return Ship.RampHeight(ramp, z);
        }
        return Ship.DeckHeight(z);
    }

    private Vector4 PaintAt(float x, float z)
    {
        // Each column of plates is shifted by half a plate against the next, so that cross seams
        // are staggered.
        float column = MathF.Floor(x / PlateWidth), along = z / PlateLength + column * 0.5f, row = MathF.Floor(along);
        // Distance to the nearest seam: at x = 5 the lengthwise one is 1 away. Cross seams count
        // at 0.6 of their distance, so they come out wider.
        float toSeam = MathF.Min(ToWhole(x / PlateWidth) * PlateWidth, ToWhole(along) * PlateLength * 0.6f);
        float plate = Noise.Hash((int)column, (int)row, seed: 3);
        float broad = Noise.Cloud(x * 0.07f, z * 0.05f, octaves: 3, seed: 11), fine = Noise.Cloud(x * 1.3f, z * 0.9f, octaves: 3, seed: 13);
        float patches = Noise.Cloud(x * 0.2f, z * 0.13f, octaves: 3, seed: 12);
        float streaks = Noise.Cloud(x * 1.9f, z * 0.04f, octaves: 2, seed: 14);

        var colour = Rgb.ToVector(CoatAt(x, z)) * (0.82f + plate * 0.28f) * (0.86f + fine * 0.28f);
        colour = Rgb.Mix(colour, 0x74726a, MathX.SmoothStep(0.5f, 0.75f, broad) * 0.3f);
        colour = Rgb.Mix(colour, 0x1e2023, MathX.SmoothStep(0.55f, 0.8f, streaks) * MathX.SmoothStep(0.62f, 0.35f, broad) * 0.55f);

        float grit = Noise.Cloud(x * 4.5f, z * 2.8f, octaves: 2, seed: 15), damp = MathF.Exp(-toSeam * 3) + (1 - _openSky[x, z]) * 1.6f;
        // The three noises weigh 1 together, and seams, cover and the plate's own luck tip the
        // balance.
        float decay = patches * 0.6f + fine * 0.26f + grit * 0.14f + damp * 0.1f + (plate - 0.5f) * 0.08f;
        colour = Rgb.Mix(colour, 0x51443a, MathX.SmoothStep(0.54f, 0.68f, decay) * 0.6f);
        // Stain sets in at 0.54 and rust at 0.65 with a sharp edge, so a patch of rust gets a
        // stained rim. Each mix covers the ones before it, so their order matters.
        colour = Rgb.Mix(colour, Rgb.Mix(0x33261f, 0x62432c, grit), MathX.SmoothStep(0.65f, 0.665f, decay) * 0.8f);
        colour *= 1 - MathX.SmoothStep(0.07f, 0.01f, toSeam) * 0.36f;
        colour = Rgb.Mix(colour, 0x141414, Scorch(x, z, fine) * 0.8f);
        if (!_isHangar)
            colour = Rgb.Mix(colour, Rgb.Mix(0x2c3820, 0x58602e, grit), MathX.SmoothStep(0.3f, 0.8f, Moss(x, z) * (0.4f + fine)));

        float wet = MathX.SmoothStep(0.66f, 0.76f, Noise.Cloud(x * 0.14f, z * 0.11f, octaves: 3, seed: 19));
        // Puddles need level steel. The exact comparison works because DeckHeight returns a plain
        // 0 up to DeckEnd; slopes give other values and stay dry.
        return new Vector4(colour * Shade(x, z), FloorAt(x, z) is 0 or Ship.HangarFloor ? wet * 0.9f : 0);
    }

    // Soot around the wrecks.
    private float Scorch(float x, float z, float ragged)
    {
        float max = 0;
        // For a jet, soot is full at a distance of 3.6 and gone at 9, with the noise shifting that
        // edge by up to 3.5 either way. The maximum keeps neighbouring wrecks from adding up.
        foreach (var wreck in _wrecks)
            max = MathF.Max(max, MathX.SmoothStep(wreck.Radius, wreck.Radius * 0.4f, wreck.DistanceTo(x, z) + (ragged - 0.5f) * 7));
        return max;
    }

    private uint CoatAt(float x, float z)
    {
        if (Ship.Well.Contains(x, z) && _isHangar)
            return 0x626460;
        if (_isHangar)
            return 0x6a6c66;
        if (FloorAt(x, z) < 0)
            return ToWhole(z / 1.2f) < 0.14f ? 0x2c3034u : 0x55595au;
        if (MathF.Abs(x) < 11)
            return 0x383c40;
        return x < -Ship.HalfBeam ? 0x3c5048u : 0x4c5154u;
    }

    /// <summary>
    /// Distance to the nearest whole number, from 0 to 0.5.
    /// </summary>
    private static float ToWhole(float value) => MathF.Abs(value - MathF.Round(value));
}
