/*
 * Lines the underside of the flight deck with plates, girders, pipes and lamps, all of which leave
 * the deck's openings free. Run does this for girders and pipes: it walks a line across or along
 * the roof and hands each unbroken stretch to a callback that builds it. LampPositions feeds both
 * the baked lights and the visible fittings, so light and lamp stay together.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>The flight deck from below, with girders, pipes and lamps. All of it lies inside the solid of <see cref="ShipHull"/>.</summary>
public sealed record HangarRoof : Prop
{
    private static readonly (float X, uint Colour, float Radius)[] Pipes =
        [(-15.2f, Yellow, 0.3f), (15.2f, Yellow, 0.3f), (-3, Red, 0.2f), (-2.2f, Red, 0.2f), (0.5f, White, 0.2f)];

    /// <summary>
    /// A grid of 32 places, less those at 0.9 or nearer to an opening.
    /// </summary>
    private static readonly Vector3[] LampPositions =
    [
        .. from x in (float[])[-22, -8, 8, 22]
           from z in (float[])[-48, -36, -22.5f, -6, 6, 22.5f, 36, 48]
           where Ship.Openings.All(hole => hole.DistanceTo(x, z) > 0.9f)
           select new Vector3(x, Ship.Girders, z),
    ];

    public override IEnumerable<BakedLamp> Lamps =>
        LampPositions.Select(at => new BakedLamp(at, Reach: 26, Strength: 7) { HalfDistance = 5.5f, Focus = 0.88f });

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.16f;
        builder.Surface = Coat(0x74787a);
        foreach (var plate in Ship.Plates(Ship.Openings))
        {
            // Tests the plate's middle, worked out from three of its corners, and so relies on
            // their order. Plates over 0.4 or more outside the hangar are left out.
            if (Ship.Hangar.DistanceTo((plate[0].X + plate[3].X) / 2, (plate[0].Z + plate[1].Z) / 2) < 0.4f)
                builder.Face(-Vector3.UnitY, [.. plate.Select(corner => corner with { Y = Ship.Ceiling })]);
        }

        for (float z = -57; z <= 57; z += 6)
            Run(x => new(x, z), Ship.HalfBeam, (from, to) => Girder(builder, from, to));
        foreach (var (x, colour, radius) in Pipes)
            Run(z => new(x, z), Ship.HangarEnd, (from, to) => builder.Strut(colour, radius, from.OnGround(-1.1f), to.OnGround(-1.1f)));

        foreach (var lamp in LampPositions)
        {
            builder.Slab(Soot, lamp.X, lamp.Y + 0.5f, lamp.Z, 2.9f, 0.8f, 0.9f);
            builder.Surface = LampGlass;
            builder.Box(lamp.X, lamp.Y + 0.12f, lamp.Z, 2.6f, 0.24f, 0.7f, bevel: 0);
        }
        builder.Grain = 0.5f;
    }

    public override IEnumerable<SceneObject> Solids() => [];

    /// <summary>
    /// The second coordinate is z. The piece has to run along x with from on the lower side, or its
    /// length comes out wrong.
    /// </summary>
    private static void Girder(MeshBuilder builder, Vector2 from, Vector2 to)
    {
        const float depth = Ship.Ceiling - Ship.Girders;
        builder.Slab(0x59626a, (from.X + to.X) / 2, Ship.Girders + depth / 2 + 0.04f, from.Y, to.X - from.X, depth, 0.5f);
    }

    // Builds along a line across the roof, in pieces that end at every opening.
    private static void Run(Func<float, Vector2> line, float half, Action<Vector2, Vector2> piece)
    {
        // Each unit step is tested at its middle. With half at 10 and an opening from 0 to 4, the
        // pieces are -10 to -2, -2 to 0, 4 to 10. The end counts as open to flush the last piece;
        // at has to hit half exactly, so half must be a multiple of 0.5.
        const int longestPiece = 8;
        float start = -half;
        for (float at = -half; at <= half; at++)
        {
            var next = line(at + 0.5f);
            bool isOpen = at == half || Ship.Openings.Any(hole => hole.Contains(next.X, next.Y));
            if (!isOpen && at - start < longestPiece)
                continue;
            if (at > start)
                piece(line(start), line(at));
            start = isOpen ? at + 1 : at;
        }
    }
}
