using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Physics;
using Brakmoor.Playground.Picture;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Playground.Maps;

/// <summary>Each map as its designer needs to see it.</summary>
internal static class MapPages
{
    private const int Columns = 3;

    public static MapPlan Show(World world, SceneType map)
    {
        ContainerHolder.Container.RegisterInstance(new SignalBus());
        var plan = MapStage.AddTo(world, map);
        world.Add(BreakableObjects.Create(plan));
        return plan;
    }

    [Page("plan", "A map from above, with the ground that bots drive on. Drag to look around.", Seconds = 0)]
    private static void Plan(World world, SceneType map)
    {
        var plan = ShowFromAbove(world, map);
        world.Add(NavigationPage.Draw(Battlefield.BakeNavigation(plan)));
    }

    [Page("above", "A map from above. Drag to look around.", Seconds = 0)]
    private static void Above(World world, SceneType map) => ShowFromAbove(world, map);

    [Page("tour", "Nine drivers' views of a map.", Seconds = 0)]
    private static void Tour(World world, SceneType map)
    {
        Show(world, map);
        world.Run(6);   // for the smoke to rise
        var canvas = world.Add(new Canvas());
        int width = 1920 / Columns, height = 1080 / Columns;
        foreach (var (i, camera) in DriversViews.Of(world, map).Index())
        {
            camera.Target = new RenderTarget(width * 2, height * 2);
            camera.Draw();

            var box = canvas.SceneObject.AddChild(new RawImage(camera.Target.Texture)).Box;
            box.Left = i % Columns * width;
            box.Top = i / Columns * height;
            box.Width = width - 2;
            box.Height = height - 2;
        }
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
