using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>Measures how long the places take to make: baked at a first start, and read from their files at a later one.</summary>
internal static class LoadTimeRun
{
    [ConsoleRun("scenery-load")]
    private static int Run(string[] arguments)
    {
        var folder = Directory.CreateTempSubdirectory("brakmoor");
        using var world = GameWorld.Create();
        foreach (string start in (string[])["baked", "read"])
        {
            BakeCache.Shared = new BakeCache(folder.FullName);
            foreach (string path in (string[])[HangarRoom.Path, LumberMillScenery.Path])
            {
                long before = Stopwatch.GetTimestamp();
                world.Resources.Create(path);
                Console.WriteLine($"{path} {start} in {Stopwatch.GetElapsedTime(before).TotalMilliseconds:F0} ms");
            }
        }
        folder.Delete(recursive: true);
        return 0;
    }
}
