using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using EngineDI;

namespace Brakmoor.Playground.Maps;

/// <summary>Measures the picture of nine drivers' views of each map. Unlike those of a fight, they are the same in each version.</summary>
internal static class MapSpeedRun
{
    private const int Width = 1280, Height = 720;
    private const int WarmUpFrames = 4, Frames = 16;

    private static readonly int[] Levels = [1, 2];

    [ConsoleRun("map-speed", "[MAP …]")]
    private static int Run(string[] arguments) => MapArgument.NamedOrAll(arguments).All(Measure) ? 0 : 1;

    /// <summary>Returns false if no window can be opened.</summary>
    private static bool Measure(SceneType map)
    {
        var world = GameWorld.Create();
        using var window = Window.Open(world, "Brakmoor playground", Width, Height, waitsForDisplay: false);
        if (window == null)
            return false;

        ContainerHolder.Open(world, TimeProvider.System);
        world.Resources.LoadsInBackground = false;
        MapPages.Show(world, map);
        world.Run(6);   // for the smoke to rise

        var costs = Levels.ToDictionary(level => level, _ => new List<double>());
        foreach (var camera in DriversViews.Of(world, map))
        {
            foreach (int level in Levels)
                costs[level].Add(Measure(camera, level));
        }

        foreach (var (level, views) in costs)
        {
            string each = string.Join(", ", views.Select(cost => $"{cost:F0}"));
            Console.WriteLine($"{map} at level {level}: {views.Average():F1} ms of all cores a frame ({each})");
        }
        return true;
    }

    private static double Measure(Camera camera, int level)
    {
        GraphicsService.Level = level;
        camera.Target ??= new RenderTarget(Width, Height);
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
            camera.Target.ReadPixels();   // waits until all is drawn
        }
    }
}
