/*
 * Builds a driving course on the land of the lumber mill. AddTo adds the scenery, a terrain
 * collider and plain boxes for the mill's objects, then the obstacles: bumps, ramps, posts and a
 * stack of loose crates. Positions go through Land.On, which takes the height from the same land
 * as the collider, so that things rest on the ground that vehicles drive on.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Physics;
using Props = Brakmoor.Playground.Physics.Props;

namespace Brakmoor.Playground.Driving;

/// <summary>The lumber mill as a proving ground: bumps, a jump and crates ahead, ramps to the west, a slalom to the east.</summary>
internal static class TestCourse
{
    /// <summary>
    /// The bumps are turned by this heading too, so that they lie square to a vehicle that drives
    /// straight on from the start.
    /// </summary>
    public const float StartHeading = 10;

    private static readonly Land Land = LumberMillPlan.Land;

    public static Vector3 Start => Land.On(-6.5f, -55);

    public static void AddTo(World world)
    {
        world.Add(world.Resources.Create(LumberMillScenery.Path)!);
        world.Add(MeshCollider.Terrain(new(240), LandMesh.Step, Land.Height)).SceneObject.Layer = Layers.Terrain;
        MakeSolid(world);

        for (int bump = 0; bump < 4; bump++)
        {
            // Steps along the start heading, 0.4 sideways for 2.4 ahead, and shifts the bumps left
            // and right in turn, so that the wheels of one side are lifted at a time. Bump 0 is at
            // x = -5.6 and bump 1 at x = -3.2.
            var place = Land.On(-4.6f + bump * 0.4f + (bump % 2 == 0 ? -1 : 1), -44 + bump * 2.4f);
            // Heights grow from 0.3 to 0.48.
            world.Add(Props.Block(place, new(4, 0.3f + bump * 0.06f, 0.8f), Stuff.Enamel, StartHeading));
        }
        world.Add(Props.Ramp(Land.On(-1.6f, -28), Land.On(-0.5f, -22, above: 1.7f), 4.5f, Stuff.Timber));
        // This ramp and the next share their upper end, so a vehicle can go up one and down the
        // other.
        world.Add(Props.Ramp(Land.On(-12, -23), Land.On(-18, -21, above: 3.6f), 5, Stuff.Rust));
        world.Add(Props.Ramp(Land.On(-29, -17.3f), Land.On(-18, -21, above: 3.6f), 5, Stuff.Rust));
        // Five posts in a line, 8 apart, from x = 17 to x = 49.
        for (int post = 0; post < 5; post++)
            world.Add(Props.Block(Land.On(17 + post * 8, -8.5f, above: 0.8f), new(0.5f, 2, 0.5f), Stuff.Enamel));
        // Rows of 4, 3 and 2 make nine crates. Half a crate of shift per row sets each upper crate
        // over the gap between two lower ones.
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 4 - row; column++)
            {
                // The height is that of the centre: 0.5 for the lowest row of unit cubes, then one
                // more per row. The spacing of 1.05 keeps neighbours from touching.
                var crate = Props.Block(Land.On(1.5f + (column + row / 2f) * 1.05f, 0, above: 0.5f + row), Vector3.One, Stuff.Timber);
                Props.Loose(world.Add(crate), mass: 25);
            }
        }
    }

    /// <summary>
    /// Stands in for the shapes of the mill's objects with boxes, from the same plan that holds
    /// their places and sizes.
    /// </summary>
    private static void MakeSolid(World world)
    {
        // The box ends at the eaves, so the roof above is not solid.
        foreach (var (at, shed) in LumberMillPlan.Sheds)
            Add(at, new(shed.Width, shed.Eaves, shed.Length));
        // A log is two radii wide, but a layer adds 1.8 radii of height: three layers make 5.4
        // radii.
        foreach (var (at, wide, high, length) in LumberMillPlan.LogPiles)
            Add(at, new(wide * 2 * Woodpiles.LogRadius, high * 1.8f * Woodpiles.LogRadius, length));
        foreach (var (at, _) in LumberMillPlan.Boards)
            Add(at, new(LumberMillPlan.BoardsWidth, 1.5f, LumberMillPlan.BoardsLength));
        // One size for all three sides, so crates and boulders alike become cubes.
        foreach (var (at, size) in LumberMillPlan.Crates.Concat(LumberMillPlan.Boulders))
            Add(at, new(size));
        foreach (var at in LumberMillPlan.Barriers)
            Add(at, new(LumberMillPlan.BarrierLength, 1, 0.5f));
        foreach (var at in LumberMillPlan.Barrels.Concat(LumberMillPlan.TyreStacks.Select(stack => stack.At)))
            Add(at, new(0.7f, 1, 0.7f));
        foreach (var at in LumberMillPlan.Poles.Concat(LumberMillPlan.Trees.Select(tree => tree.At)))
            Add(at, new(0.4f, 6, 0.4f));
        Add(LumberMillPlan.WaterTower.At, new(4, LumberMillPlan.WaterTower.Tower.Height, 4));

        // A box is placed by its centre, so it is raised by half its height to stand on the
        // ground: a tree's box of 6 has its centre at 3.
        void Add(Spot at, Vector3 size) => world.Add(new SceneObject
        {
            At = Land.On(at.X, at.Z, above: size.Y / 2),
            Turned = new(0, at.Turn, 0),
            Layer = Layers.DamageObstacle,
            Components = [new BoxCollider { Size = size }],
        });
    }
}
