using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using EngineDI;

namespace Brakmoor.Playground.Maps;

/// <summary>Measures the picture of nine drivers' views of a map at 1280 x 720. Unlike a fight, they are the same in each version.</summary>
internal static class MapSpeedRun
{
    private const int WarmUpFrames = 4, Frames = 16;

    private static readonly int[] Levels = [1, 2];

    [ConsoleRun("map-speed", "[MAP …]")]
    private static int Run(string[] arguments)
    {
        foreach (var map in MapArgument.NamedOrAll(arguments))
        {
            var world = GameWorld.Create();
            using var window = Window.Open(world, "Brakmoor playground", 1280, 720, waitsForDisplay: false);
            if (window == null)
                return 1;

            ContainerHolder.Open(world, TimeProvider.System);
            world.Resources.LoadsInBackground = false;
            MapPages.Show(world, map);
            world.Run(6);   // for the smoke to rise
            var target = new RenderTarget(1280, 720);
            var costs = DriversViews.Of(world, map).Select(camera => Levels.Select(level => Measure(camera, target, level)).ToArray()).ToArray();
            foreach (var (i, level) in Levels.Index())
            {
                string views = string.Join(", ", costs.Select(cost => $"{cost[i]:F0}"));
                Console.WriteLine($"{map} at level {level}: {costs.Average(cost => cost[i]):F1} ms of all cores ({views})");
            }
        }

        return 0;
    }

    private static double Measure(Camera camera, RenderTarget target, int level)
    {
        GraphicsService.Level = level;
        camera.Target = target;
        Draw(WarmUpFrames);
        var start = Environment.CpuUsage.TotalTime;
        Draw(Frames);
        return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Frames;

        void Draw(int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                // A static camera would keep the vehicles' shadows.
                camera.Transform.Position += Vector3.UnitY * (frame % 2 == 0 ? 0.01f : -0.01f);
                camera.Draw();
            }
            target.ReadPixels();   // waits until all of it is drawn
        }
    }
}
