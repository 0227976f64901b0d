using Brakmoor.Client.Content;
using Brakmoor.Playground.Maps;
using Props = Brakmoor.Playground.Physics.Props;

namespace Brakmoor.Playground.Driving;

/// <summary>The mill's southern base as a proving ground: bumps, a jump, crates and two ramps in a row, and a slalom beside them.</summary>
internal static class TestCourse
{
    public const float Heading = 90;

    private const float Lane = -68, SlalomLane = -58;

    public static Vector3 Start => Land.On(-36, Lane);

    private static Land Land => LumberMillPlan.Map.Land;

    public static void AddTo(World world)
    {
        MapStage.AddTo(world);
        for (int bump = 0; bump < 4; bump++)
        {
            var place = Land.On(-16 + bump * 2.4f, Lane + (bump % 2 == 0 ? -1 : 1));
            world.Add(Props.Block(place, new(4, 0.3f + bump * 0.06f, 0.8f), Surfaces.Enamel, Heading));
        }

        world.Add(Props.Ramp(Land.On(2, Lane), Land.On(8, Lane, above: 1.7f), 4.5f, Surfaces.Timber));
        AddCrates(world, x: 26);

        var crest = Land.On(42, Lane + 2, above: 3.2f);
        world.Add(Props.Ramp(Land.On(33, Lane + 2), crest, 5, Surfaces.Rust));
        world.Add(Props.Ramp(Land.On(49, Lane + 2), crest, 5, Surfaces.Rust));

        for (int post = 0; post < 5; post++)
            world.Add(Props.Block(Land.On(-18 + post * 8, SlalomLane, above: 0.8f), new(0.5f, 2, 0.5f), Surfaces.Enamel));
    }

    private static void AddCrates(World world, float x)
    {
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 4 - row; column++)
            {
                var place = Land.On(x, Lane + (column + row / 2f - 1.5f) * 1.05f, above: 0.5f + row);
                Props.Loose(world.Add(Props.Block(place, Vector3.One, Surfaces.Timber)), mass: 25);
            }
        }
    }
}
