using Brakmoor.Engine.Modelling;
using Plan = Brakmoor.Client.Content.LumberMillPlan;

namespace Brakmoor.Client.Content;

/// <summary>Builds all that is solid in the timber yard, at the builder's level of detail.</summary>
internal sealed class LumberMillYard(MeshBuilder builder)
{
    // Trunks farther out are hidden by the trees before them.
    private const float TrunksReach = 66;

    private static readonly uint[] BarrelColours = [0xa8402a, 0x8a8f8c, 0xc79a2c, 0x2f6a78];

    public static MeshData Wires()
    {
        var wires = new MeshBuilder();
        foreach (var (from, to) in Plan.Poles.Zip(Plan.Poles.Skip(1)))
        {
            wires.Wire(Insulator(from, -0.9f), Insulator(to, -0.9f));
            wires.Wire(Insulator(from, 0.9f), Insulator(to, 0.9f));
        }
        return wires.Mesh;

        static Vector3 Insulator(Spot pole, float side) =>
            Plan.Land.On(pole.X, pole.Z, Plan.PoleHeight - 0.55f) + Quaternion.Yaw(pole.Turn).Rotate(Vector3.UnitX * side);
    }

    public MeshData Build()
    {
        Buildings();
        Stores();
        Wilds();
        Litter();
        return builder.Mesh;
    }

    private void Buildings()
    {
        foreach (var (at, shed) in Plan.Sheds)
            Place(at, () => shed.Build(builder));
        Place(Plan.WaterTower.At, () => Plan.WaterTower.Tower.Build(builder));
        Place(Plan.Gantry.At, () => builder.Gantry(Plan.Gantry.Width, Plan.Gantry.Height));
        builder.Conveyor(Plan.Conveyor.Low, Plan.Conveyor.High);
        foreach (var at in Plan.Poles)
            Place(at, () => builder.Pole(Plan.PoleHeight));
    }

    private void Stores()
    {
        foreach (var (at, wide, high, length) in Plan.LogPiles)
            Place(at, () => builder.LogPile(wide, high, length, at.Seed));
        foreach (var (at, layers) in Plan.Boards)
            Place(at, () => builder.Boards(Plan.BoardsWidth, layers, Plan.BoardsLength, at.Seed));
        foreach (var at in Plan.Barriers)
            Place(at, () => builder.Barrier(Plan.BarrierLength));
        foreach (var (index, at) in Plan.Barrels.Index())
            Place(at, () => builder.Barrel(BarrelColours[index % BarrelColours.Length]));
        foreach (var (at, size) in Plan.Crates)
            Place(at, () => builder.Crate(size));
        foreach (var (at, count) in Plan.TyreStacks)
            Place(at, () => builder.TyreStack(count, at.Seed));
        Place(Plan.Sawdust, builder.Sawdust);
    }

    private void Wilds()
    {
        foreach (var (at, size) in Plan.Boulders)
            Place(at, () => builder.Boulder(size, at.Seed), above: size / 4);

        builder.Surface = Stuff.Bark;
        foreach (var (at, height) in Plan.Trees.Where(tree => float.Hypot(tree.At.X, tree.At.Z) <= TrunksReach))
            Place(at, () => builder.Lathe([new(height * 0.028f, -0.3f), new(height * 0.016f, height * 0.35f)], 0, 5));

        var random = new RandomSource(22);
        foreach (var at in Scatter(random, 46).Where(at => Plan.Land.IsWild(at.X, at.Z)))
            Place(at, () => builder.Stump(random.Range(0.25f, 0.45f)));
    }

    /// <summary>Stones and offcuts along the edges of roads and yards.</summary>
    private void Litter()
    {
        var random = new RandomSource(21);
        foreach (var at in Scatter(random, 2600))
        {
            if (Plan.Land.Bare(at.X, at.Z) is < 0.12f or > 0.93f || Plan.Centre.DistanceTo(at.X, at.Z) < Plan.Centre.Radius)
                continue;

            float size = 0.05f + random.Value() * random.Value() * 0.2f, tone = random.Value();
            Place(at, random.Chance(1 / 3f) ? () => Offcut(size, tone) : () => Stone(size, tone));
        }
    }

    private void Stone(float size, float tone)
    {
        builder.Surface = Stuff.Rock.Tint(Rgb.Mix(0x6f675b, 0x9a8f7d, tone));
        builder.Taper(0, size * 0.3f, 0, size * 2, size, size * 1.6f, size * 1.1f, size * 0.8f, size * 0.2f, bevel: 0);
    }

    private void Offcut(float size, float tone)
    {
        builder.Surface = Stuff.FreshWood.Tint(Rgb.Mix(0x9a6f42, 0xd0a468, tone));
        builder.Box(0, 0.03f, 0, 0.1f, 0.05f, 0.3f + size * 4, bevel: 0);
    }

    private static IEnumerable<Spot> Scatter(RandomSource random, int count) =>
        Enumerable.Range(0, count).Select(_ => new Spot(random.Range(-50, 50f), random.Range(-52, 52f), random.Range(0, 360f)));

    private void Place(Spot spot, Action build, float above = 0)
    {
        using (builder.At(Plan.Land.On(spot.X, spot.Z, above), yaw: spot.Turn))
            build();
    }
}
