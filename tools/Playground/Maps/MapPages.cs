using Brakmoor.Client.Content;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Physics;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Maps;

/// <summary>The lumber mill as its designer needs to see it.</summary>
internal static class MapPages
{
    private const int Columns = 3;

    private static readonly Spot[] Tour =
    [
        new(-2.6f, -67, -20), new(-14, -47, -40), new(-30, -32, -48), new(-64, -16, 70), new(29, -60, 10),
        new(21, -27, 24), new(71, -36, -15), new(-3, 27, 175), new(-14, -62, 255),
    ];

    [Page("mill-plan", "The lumber mill from above, with the ground that bots drive on. Drag to look around.", Seconds = 0)]
    private static void Plan(World world)
    {
        MillStage.AddTo(world);
        world.Stage.Light!.Look = Looks.LumberMill with { Haze = 0 };
        world.Add(NavigationPage.Draw(Battlefield.BakeNavigation(MillStage.Plan)));
        world.Add(Orbit.Camera(new(0, 300, -1), Vector3.Zero, fieldOfView: 31)).Get<Camera>()!.NearPlane = 30;
    }

    [Page("mill-tour", "Nine places of the lumber mill as a driver sees them.", Seconds = 0)]
    private static void DriversViews(World world)
    {
        MillStage.AddTo(world);
        world.Run(6);   // for the smoke to rise
        var camera = world.Add(new Camera { IsEnabled = false });
        var canvas = world.Add(new Canvas());
        int width = 1920 / Columns, height = 1080 / Columns;
        foreach (var (i, spot) in Tour.Index())
        {
            world.Physics.SphereCast(MillStage.Plan.Ground(spot) + Vector3.UnitY * 3, 0.2f, -Vector3.UnitY, 5, ~0, out var ground);
            var heading = Quaternion.Yaw(spot.Turn);
            camera.Transform.Position = ground.Point + heading.Rotate(new(0, 4, -8));
            camera.Transform.LookAt(ground.Point + heading.Rotate(new(0, 1.7f, 8)));
            camera.Target = new RenderTarget(width * 2, height * 2);
            camera.Draw();
            var picture = canvas.SceneObject.AddChild(new RawImage(camera.Target.Texture));
            (picture.Box.Left, picture.Box.Top) = (i % Columns * width, i / Columns * height);
            (picture.Box.Width, picture.Box.Height) = (width - 2, height - 2);
        }
    }
}
