/*
 * Builds a terraced house from a few options and a seed. Build picks the colours, sets up the end
 * walls and either a Roof or the burnt-out Shell, then moves to the front and the back, where
 * Front and Back draw with their wall at z = 0. BayAt spaces windows, door, dormer and broken
 * piers alike, so they stay in line. Chance comes from Noise.Hash with a number for each choice; a
 * new choice needs a number of its own, or it will follow another one.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>One two-storey house of a <see cref="Terrace"/>, with its front towards +z.</summary>
public sealed record House(float Width, float Eaves = 6)
{
    public const float Depth = 8, Pitch = 2.9f;

    private const float UpperWindows = 4.55f;

    private static readonly uint[] Paints = [0x3f625e, 0x74403a, 0x44566e, 0x8a7440, 0x4e5e46, 0x58464e];
    private static readonly uint[] Slates = [0x525662, 0x5c585e, 0x4a5058, 0x665048];

    /// <summary>The name over its shop window; null for a home.</summary>
    public string? Shop { get; init; }

    /// <summary>The colour of its painted front; null for bare walls.</summary>
    public uint? Limewash { get; init; }

    /// <summary>A gable stands over its front.</summary>
    public bool HasGable { get; init; }

    public bool HasLamp { get; init; }

    /// <summary>Burnt out: no roof, and the sky shows through its upper windows.</summary>
    public bool IsRuin { get; init; }

    /// <summary>
    /// At least two, which the door relies on: it goes into bay 0 or 1. A width of 6 gives 2 bays,
    /// 8 gives 3.
    /// </summary>
    private int Bays => Math.Max(2, (int)(Width / 2.5f));

    /// <param name="ends">For each side, -x first, whether its end wall is seen down to the ground.</param>
    public void Build(MeshBuilder builder, Surface wall, int seed, (bool Left, bool Right) ends)
    {
        uint paint = Paints[(int)(Noise.Hash(seed, 1) * Paints.Length)];
        wall = wall.Tint(Rgb.Scale(wall.Colour, 0.84f + Noise.Hash(seed, 2) * 0.3f));
        builder.Surface = wall;
        // An end wall hidden by its neighbour starts at 5 instead of the ground, which leaves just
        // the part near the roof.
        builder.Both(side => builder.Gable(Width / 2, Depth, (side < 0 ? ends.Left : ends.Right) ? 0 : 5, Eaves, Eaves + Pitch));
        if (IsRuin)
            Shell(builder, wall, seed);
        else
            Roof(builder, wall, seed);

        using (builder.At(0, 0, Depth / 2))
            Front(builder, wall, paint, seed);
        using (builder.At(0, 0, -Depth / 2, yaw: 180))
            Back(builder, wall, paint, seed);
    }

    /// <summary>
    /// The middle of a bay, measured from the middle of the house: with a width of 8 and 3 bays,
    /// -2.67, 0 and 2.67. Shell also asks for the bays just outside, -1 and Bays.
    /// </summary>
    private float BayAt(int bay) => ((bay + 0.5f) / Bays - 0.5f) * Width;

    private void Roof(MeshBuilder builder, Surface wall, int seed)
    {
        uint slate = Slates[(int)(Noise.Hash(seed, 3) * Slates.Length)];
        builder.SlateRoof(Width + 0.2f, Depth, Eaves, Eaves + Pitch, slate, seed);
        builder.Chimney(Width / 2 - 0.55f, Eaves + Pitch, wall, pots: 2 + (seed & 1));
        if (!HasGable)
        {
            if (Noise.Hash(seed, 15) < 0.45f)
                Dormer(builder, wall, slate, seed);
            return;
        }

        // At its widest, 5, the gable rises 2.75, which keeps its peak below the main ridge at
        // 2.9. The slope is 0.55 per width, so 1.1 per half width, and the normal of its slates
        // below has that 1.1 written in: change both together.
        float width = MathF.Min(Width - 1.4f, 5), top = Eaves + width * 0.55f;
        builder.Surface = Masonry.Slate.Tint(slate);
        builder.Both(_ => builder.Face(new Vector3(1.1f, 1, 0).Normalized(),
            new(0, top + 0.2f, 0), new(0, top + 0.2f, Depth / 2 + 0.55f), new(width / 2 + 0.2f, Eaves, Depth / 2 + 0.55f)));
        using var _ = builder.At(0, 0, Depth / 2 + 0.36f);
        builder.Surface = FrontWall(wall);
        builder.Face(Vector3.UnitZ, new(-width / 2, Eaves - 0.2f, 0), new(width / 2, Eaves - 0.2f, 0), new(0, top, 0));
        builder.Surface = Facades.Dressing;
        var verge = new Vector3(width / 2 + 0.2f, Eaves - 0.1f, 0.15f);
        builder.Bar(0.13f, 4, [verge with { X = -verge.X }, new(0, top + 0.1f, 0.15f), verge]);
        builder.RoundPanel(0, Eaves + 0.9f, 0.03f, 0.55f);
        builder.Surface = Facades.Hole;
        builder.RoundPanel(0, Eaves + 0.9f, 0.06f, 0.38f);
    }

    private void Dormer(MeshBuilder builder, Surface wall, uint slate, int seed)
    {
        // Sunk slightly into the slope: 0.6 in from the eaves the roof has risen 0.435, and the
        // dormer's foot is at 0.4.
        using var _ = builder.At(BayAt(0) + 0.3f, Eaves + 0.4f, Depth / 2 - 0.6f);
        builder.Surface = wall;
        builder.Extrude(Axis.Z, [new(-0.75f, 0), new(0.75f, 0), new(0.75f, 1.4f), new(0, 2), new(-0.75f, 1.4f)], -2.6f, 0, bevel: 0);
        builder.Surface = Masonry.Slate.Tint(slate);
        builder.Extrude(Axis.Z, [new(-1, 1.2f), new(0, 2), new(1, 1.2f), new(0, 2.22f)], -2.9f, 0.2f, bevel: 0);
        // Scaled to stay under 0.78, so a dormer has no shutters.
        builder.Window(0, 0.8f, slate, Noise.Hash(seed, 16) * 0.7f, width: 0.85f, height: 0.95f);
    }

    private Surface FrontWall(Surface wall) => Limewash is { } colour ? wall.Tint(colour) : wall;

    private void Front(MeshBuilder builder, Surface wall, uint paint, int seed)
    {
        float height = IsRuin ? 3.7f : Eaves;
        builder.Surface = FrontWall(wall);
        builder.Panel(0, height / 2, 0, Width, height);
        if (Limewash != null && Prop.IsNear(builder))
        {
            builder.Surface = wall.Tint(Rgb.Scale(wall.Colour, 0.8f));
            // Both patches use the same hash with opposite signs, so the upper and the lower one
            // fall on opposite halves of the front.
            builder.Flaking((Noise.Hash(seed, 4) - 0.5f) * (Width - 3), 3.6f, 3, courses: 6, seed);
            builder.Flaking((0.5f - Noise.Hash(seed, 4)) * (Width - 4), 0, 4, courses: 4, seed + 1);
        }

        for (int bay = 0; bay < Bays; bay++)
        {
            if (!IsRuin)
                builder.Window(BayAt(bay), UpperWindows + (Eaves - 6) / 2, paint, Noise.Hash(seed, bay, 5));
            // Window has changed the surface, and Streaks fades into the current one. The streaks
            // begin at 3.6, the foot of the upper sill, and at 0.022 they lie over the flaking but
            // under the dressings.
            builder.Surface = FrontWall(wall);
            if (!IsRuin && Shop == null && Prop.IsNear(builder))
                builder.Streaks(BayAt(bay), 3.6f + (Eaves - 6) / 2, 0.022f, 1.6f, 1.2f, 0x34342e, seed + bay);
            // A ruin gets fixed fates: 0.1 boards up its door, and 0.35 makes its windows gutted.
            if (Shop == null && bay == (seed & 1))
                builder.Door(BayAt(bay), paint, IsRuin ? 0.1f : Noise.Hash(seed, 6));
            else if (Shop == null)
                builder.Window(BayAt(bay), 1.8f, paint, IsRuin ? 0.35f : Noise.Hash(seed, bay, 7), width: 1.35f);
        }
        if (Shop != null)
            Shopfront.Build(builder, Width - 0.5f, Shop, paint, seed);
        // Lamp and sign would hang at the same corner, so the lamp wins.
        if (HasLamp)
            builder.WallLamp(-Width / 2 + 0.25f, 3.9f);
        else if (Shop != null)
            HangingSign(builder, paint, seed);
        if (!IsRuin && Prop.IsNear(builder))
            Gutter(builder, isBroken: Noise.Hash(seed, 8) < 0.25f);
    }

    private void Back(MeshBuilder builder, Surface wall, uint paint, int seed)
    {
        float height = IsRuin ? 3.7f : Eaves;
        builder.Surface = wall;
        builder.Panel(0, height / 2, 0, Width, height);
        if (HasLamp)
            builder.WallLamp(0.3f - Width / 2, 3.7f);
        for (int bay = 0; bay < Bays; bay++)
        {
            if (!IsRuin)
                builder.Window(BayAt(bay), UpperWindows, paint, Noise.Hash(seed, bay, 9), width: 1, height: 1.3f);
            // With three bays or more, the second has no lower window. The range of 0.09 to 0.69
            // rules out lit and shuttered ones, and the lower windows share one fate.
            if (bay != 1 || Bays == 2)
                builder.Window(BayAt(bay), 1.9f, paint, 0.09f + Noise.Hash(seed, 10) * 0.6f, width: 1, height: 1.3f);
        }
    }

    // By one of its two chains.
    private void HangingSign(MeshBuilder builder, uint paint, int seed)
    {
        using var bracket = builder.At(-Width / 2 + 0.3f, 5.3f, 0);
        builder.Surface = Facades.Iron;
        builder.Bar(0.035f, 3, [new(0, -0.7f, 0), new(0, 0, 0.8f), new(0, 0, 1.5f), Vector3.Zero]);
        // The origin is now the outer chain. The board is built back from it towards the wall, so
        // the pitch swings it about that one point.
        using var hook = builder.At(0, -0.1f, 1.35f, pitch: -12 - Noise.Hash(seed, 14) * 22);
        builder.Surface = Surfaces.Timber.Tint(paint);
        builder.Box(0, -0.42f, -0.5f, 0.08f, 0.8f, 1.1f, bevel: 0);
        foreach (int side in (int[])[-1, 1])
        {
            using var face = builder.At(0.05f * side, -0.42f, -0.5f, yaw: 90 * side);
            // Needs a name of at least one character, as the range throws on an empty string.
            builder.Stencil(Shop![..1], 0, 0, 0, 0.5f, Facades.Lettering);
        }
    }

    private void Gutter(MeshBuilder builder, bool isBroken)
    {
        float end = Width / 2 - 0.15f;
        builder.Surface = Facades.Iron;
        // A broken gutter drops by 1 at its left end, while the right one stays on the downpipe.
        builder.Bar(0.08f, 3, [new(-end, Eaves - (isBroken ? 1.1f : 0.1f), 0.36f), new(end, Eaves - 0.1f, 0.36f)]);
        builder.Bar(0.07f, 3, [new(end, Eaves - 0.1f, 0.3f), new(end, 0, 0.08f)]);
    }

    // The upper storey as broken piers between the window holes, the insides of the gables, and charred purlins.
    private void Shell(MeshBuilder builder, Surface wall, int seed)
    {
        builder.Surface = wall.Tint(Rgb.Scale(wall.Colour, 0.9f));
        builder.Both(_ => builder.Gable(-Width / 2 + 0.05f, Depth, 3.5f, Eaves, Eaves + Pitch));
        // The floor of the upper storey, just under the top of the 3.7 high front. Its 4 is half
        // of Depth and must change with it.
        builder.Face(Vector3.UnitY, new(-Width / 2, 3.6f, -4), new(Width / 2, 3.6f, -4), new(Width / 2, 3.6f, 4), new(-Width / 2, 3.6f, 4));
        builder.Surface = wall;
        foreach (float z in (float[])[Depth / 2 - 0.2f, 0.2f - Depth / 2])
        {
            for (int pier = 0; pier <= Bays; pier++)
            {
                // A pier fills the space between two window holes, each 1.2 wide. The limits cut
                // the outer ones off at the house's ends: with a width of 8 and 3 bays, pier 0
                // runs from -4 to -3.27.
                float left = MathF.Max(-Width / 2, BayAt(pier - 1) + 0.6f), right = MathF.Min(Width / 2, BayAt(pier) - 0.6f);
                // The first two piers keep their full height because the lintel below rests on
                // them: pier 0 slants down to Eaves - 0.7, exactly the lintel's underside. The
                // others end between 4.6 and 5.6, and z in the hash makes front and back differ.
                float top = pier < 2 ? Eaves : 4.6f + Noise.Hash(seed, pier, (int)z);
                builder.Extrude(Axis.Z, [new(left, 3.7f), new(right, 3.7f), new(right, top - 0.7f), new(left, top)], z - 0.2f, z + 0.2f, 0);
            }
            builder.Box(BayAt(0), Eaves - 0.4f, z, 1.3f, 0.6f, 0.38f, bevel: 0);
        }

        builder.Surface = Surfaces.Bark.Tint(0x3e342e);
        builder.Bar(0.15f, 4, [new(-Width / 2, Eaves + Pitch - 0.2f, 0), new(Width / 2, Eaves + Pitch - 0.2f, 0)]);
        // A fallen purlin: one end is still up at the gable, the other lies just above the floor.
        builder.Bar(0.13f, 4, [new(-Width / 2, Eaves + 1.2f, 2), new(Width / 2 - 1, 3.7f, 2.6f)]);
        for (int rafter = 0; rafter < 4; rafter++)
        {
            // Two whole rafters reach the eaves. The other two are burnt off halfway, with feet at
            // Eaves + 1.45 and 2 from the ridge, still on the line of the roof.
            float x = -Width / 2 + 0.6f + rafter * 0.9f, reach = rafter < 2 ? 1 : 0.5f;
            var foot = new Vector3(x, Eaves + Pitch * (1 - reach), Depth / 2 * reach);
            builder.Bar(0.09f, 3, [foot, new(x, Eaves + Pitch, 0), foot with { Z = -foot.Z }]);
        }
    }
}
