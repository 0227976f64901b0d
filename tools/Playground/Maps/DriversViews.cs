using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Garage;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Maps;

/// <summary>A map as drivers see it.</summary>
internal static class DriversViews
{
    /// <summary>Puts a vehicle on each of the map's viewpoints in turn, and the camera behind it.</summary>
    /// <returns>That camera, which draws only when asked to.</returns>
    public static IEnumerable<Camera> Of(World world, SceneType map)
    {
        var plan = MapScenes.PlanOf(map);
        var showroom = new Showroom();
        var camera = world.Add(Lenses.ForBattle(new Camera { IsEnabled = false }));
        foreach (var (i, spot) in MapViewpoints.Of(map).Index())
        {
            world.Physics.SphereCast(plan.Ground(spot) + Vector3.UnitY * 3, 0.2f, -Vector3.UnitY, 8, Layers.Masks.Ground, out var ground);
            var outfit = showroom.OutfitOf(ChassisModels.All[i * 7 % ChassisModels.All.Count].Id, i);
            Paintwork.ShowTeam(showroom.Show(outfit, ground.Point, spot.Turn), isOwnTeam: true);

            var heading = Quaternion.Yaw(spot.Turn);
            Vector3 vehicle = ground.Point + Vector3.UnitY * 3, lens = ground.Point + heading.Rotate(new(0, 6, -10));
            bool isBlocked = world.Physics.LineCast(vehicle, lens, Layers.Masks.CameraObstacle, out var wall);
            camera.Transform.Position = isBlocked ? Vector3.MoveTowards(wall.Point, vehicle, 0.5f) : lens;
            camera.Transform.LookAt(ground.Point + heading.Rotate(new(0, 2.6f, 8)));
            yield return camera;
        }
    }
}
