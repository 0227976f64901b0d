using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Garage;
using Brakmoor.Playground.Physics;
using Brakmoor.Playground.Picture;
using Brakmoor.Testing;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Playground.Maps;

/// <summary>Each map as its designer needs to see it.</summary>
internal static class MapPages
{
    private const int Columns = 3;

    [Page("plan", "A map from above, with the ground that bots drive on. Drag to look around.", Seconds = 0)]
    private static void Plan(World world, SceneType map)
    {
        var plan = ShowFromAbove(world, map);
        world.Add(NavigationPage.Draw(Battlefield.BakeNavigation(plan)));
    }

    [Page("above", "A map from above. Drag to look around.", Seconds = 0)]
    private static void Above(World world, SceneType map) => ShowFromAbove(world, map);

    [Page("tour", "Nine drivers' views of a map.", Seconds = 0)]
    private static void DriversViews(World world, SceneType map)
    {
        var plan = Show(world, map);
        world.Run(6);   // for the smoke to rise
        var showroom = new Showroom();
        var camera = world.Add(Lenses.ForBattle(new Camera { IsEnabled = false }));
        var canvas = world.Add(new Canvas());
        int width = 1920 / Columns, height = 1080 / Columns;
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
            camera.Target = new RenderTarget(width * 2, height * 2);
            camera.Draw();

            var box = canvas.SceneObject.AddChild(new RawImage(camera.Target.Texture)).Box;
            box.Left = i % Columns * width;
            box.Top = i / Columns * height;
            box.Width = width - 2;
            box.Height = height - 2;
        }
    }

    private static MapPlan Show(World world, SceneType map)
    {
        ContainerHolder.Container.RegisterInstance(new SignalBus());
        var plan = MapStage.AddTo(world, map);
        world.Add(BreakableObjects.Create(plan));
        return plan;
    }

    private static MapPlan ShowFromAbove(World world, SceneType map)
    {
        var plan = Show(world, map);
        var fog = world.Find<FogSettings>()!;
        fog.EnableFog = false;
        fog.OnRefreshSettings();
        var camera = Orbit.Camera(new(0, plan.Land.Reach * 3.75f, -1), Vector3.Zero, fieldOfView: 31);
        world.Add(camera).Get<Camera>()!.NearPlane = 30;
        return plan;
    }
}
