using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Garage;
using Brakmoor.Playground.Maps;

namespace Brakmoor.Playground.Picture;

/// <summary>A moment of six against six at the lumber mill, seen from behind the player's vehicle.</summary>
public static class MillBattle
{
    // The player first, then the rest of their team, then the other.
    private static readonly Spot[] Places =
    [
        new(1.5f, -26, -4), new(-5, -12, 28), new(9.5f, -15.5f, -22), new(14, 12, 60), new(-15, -2, 70), new(-30, -10, 80),
        new(5.2f, 1.5f, 196), new(-3.5f, 7.5f, 150), new(13.5f, 6, 215), new(17, 24, 200), new(24, 4, 240), new(-4, 26, 175),
    ];

    private static Land Land => LumberMillPlan.Map.Land;

    public static Camera Stage(World world)
    {
        MapStage.AddTo(world);
        var showroom = new Showroom();
        SceneObject[] vehicles = [.. Places.Select((at, i) => Vehicle(showroom, at, i))];
        foreach (int driving in (int[])[0, 1, 7])
            vehicles[driving].AddChild(SampleEffects.Dust(new(0, -0.2f, -3)));
        world.Add(SampleEffects.Blast(Land.On(8.6f, -2.4f, 0.9f)));
        world.Add(SampleEffects.Rocket(Land.On(9, -14.2f, 3.2f), Land.On(5.4f, -0.6f, 2.8f)));

        var ground = Land.On(Places[0].X, Places[0].Z);
        var heading = Quaternion.Yaw(Places[0].Turn);
        return world.Add(Orbit.Camera(ground + heading.Rotate(new(0, 4, -9)), ground + heading.Rotate(new(0, 1.7f, 8)))).Get<Camera>()!;
    }

    /// <summary>A static camera would skip redrawing the vehicles' shadows; in a battle they are drawn every frame.</summary>
    public static void StageWithMovingEye(World world)
    {
        var eye = Stage(world).Transform;
        var start = eye.Position;
        world.Add(new EveryFrame((_, seconds) => eye.Position = start + Vector3.UnitZ * (seconds % 0.5f)));
    }

    private static SceneObject Vehicle(Showroom showroom, Spot at, int index)
    {
        // Steps of seven mix light, medium and heavy chassis, on all kinds of running gear.
        string chassis = ChassisModels.All[index * 7 % ChassisModels.All.Count].Id;
        var vehicle = showroom.Show(showroom.OutfitOf(chassis, index), Land.On(at.X, at.Z), at.Turn);
        Paintwork.ShowTeam(vehicle, isOwnTeam: index < Places.Length / 2);
        return vehicle;
    }
}
