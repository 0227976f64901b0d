/*
 * Scatters small flat things over one deck, into a builder that the caller owns. The floor given
 * picks the deck: below 0 means the hangar, and exactly 0 also brings the arresting wires. Build
 * goes over a grid of tie-down points, then around each prop on that floor, and IsFloor rejects
 * places where nothing could lie.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>Flat litter on both decks, without colliders: tie-down points, wires, torn plating, chocks and hoses.</summary>
internal sealed class DeckLitter(MeshBuilder builder, float floor)
{
    private readonly RandomSource _random = new(31);

    public void Build()
    {
        for (float z = -110; z <= 110; z += 4)
        {
            for (float x = -38; x <= 34; x += 4)
                TieDown(x, z);
        }

        foreach (var (at, _) in CarrierPlan.Map.Props.Where(placed => placed.At.Floor == floor && placed.Prop is not (Railing or ShipRamp)))
        {
            for (int i = 0; i < 9; i++)
                Scrap(new Vector2(at.X, at.Z) + _random.OnUnitCircle() * _random.Range(2.5f, 9));
        }

        if (floor == 0)
        {
            foreach (float z in (float[])[-89, -46.5f, 46.5f, 89])
                ArrestingWire(z);
        }
    }

    private bool IsFloor(float x, float z)
    {
        var station = Ship.StationAt(z);
        // Keeps 1 clear of the deck's edge and of each opening, gratings included. The limit
        // itself fails: at x = -14, z = -2 the well is exactly 1 away, so no tie-down is set.
        return floor < 0
            ? Ship.Hangar.Contains(x, z)
            : x > station.Port + 1 && x < station.Starboard - 1 && Ship.Openings.All(hole => hole.DistanceTo(x, z) > 1);
    }

    private void TieDown(float x, float z)
    {
        if (!IsFloor(x, z) || !Prop.IsNear(builder))
            return;

        // A sheet stands upright until the pitch lays it flat. Its own z then points up, so the
        // 0.008 below raises the dark middle above the plate and stops the two from flickering.
        using var _ = builder.At(x, floor + 0.03f, z, pitch: -90, yaw: 45);
        builder.Sheet(new Surface(_random.Chance(0.3f) ? 0x5a3a24u : 0x777468u), 0, 0, 0, 0.3f, 0.3f);
        builder.Sheet(new Surface(0x141516), 0, 0, 0.008f, 0.19f, 0.19f);
    }

    private void Scrap(Vector2 at)
    {
        // Drawn before the return, so that a skipped piece uses as many random numbers as a built
        // one and the pieces after it stay put.
        float size = _random.Range(0.3f, 0.8f), turn = _random.Range(0, 360f);
        int kind = _random.Range(0, 7);
        if (!IsFloor(at.X, at.Y) || !Prop.IsNear(builder))
            return;

        using var _ = builder.At(at.OnGround(floor), yaw: turn);
        switch (kind)
        {
            case 0:
                builder.Surface = Coat(Yellow);
                builder.Taper(0, 0.1f, 0, 0.6f, 0.2f, 0.3f, 0.6f, 0.08f, bevel: 0);
                break;
            case 1:
                // A hose in seven points along a sine curve, 1.8 to 4.8 long, as six steps of
                // size.
                builder.Strut(
                    Soot, 0.05f, [.. Enumerable.Range(0, 7).Select(i => new Vector3(MathF.Sin(i * 1.1f) * size, 0.05f, i * size))]);
                break;
            case 2:
                builder.Strut(RustStain, 0.08f, new(0, 0.08f, 0), new(0, 0.08f, size * 2.5f));
                break;
            default:
                builder.Surface = Coat(kind % 2 == 0 ? 0x4a3424u : 0x5e6568u);
                builder.Face(
                    Vector3.UnitY, new(-size, 0.04f, 0), new(-0.2f, 0.16f, size),
                    new(size * 0.8f, 0.05f, size * 0.6f), new(0.3f, 0.04f, -0.3f));
                break;
        }
    }

    private void ArrestingWire(float z)
    {
        builder.Strut(Soot, 0.055f, new(-12, 0.06f, z), new(-3, 0.06f, z + 0.5f), new(5, 0.06f, z + 0.3f), new(12, 0.06f, z));
        builder.Surface = Coat(Yellow);
        // The drums stand at 12.2, just beyond the wire's ends at 12.
        builder.Both(_ => builder.Drum(Axis.Y, 12.2f, 0.05f, z, 0.55f, 0.14f, bevel: 0, sides: 8));
    }
}
