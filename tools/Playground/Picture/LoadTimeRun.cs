/*
 * Times the building of each scene twice within one process and one world. Both rounds share a
 * temporary folder: it is empty for the first, so the scenes have to be baked, and holds the first
 * round's results for the second.
 */
using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>Measures how long the scenes take to build: baked at a first start, and read from the cache at a later one.</summary>
internal static class LoadTimeRun
{
    [ConsoleRun("scenery-load")]
    private static int Run(string[] arguments)
    {
        var folder = Directory.CreateTempSubdirectory("brakmoor");
        using var world = GameWorld.Create();
        foreach (string start in (string[])["baked", "read"])
        {
            // A new cache object over the same folder makes the second round depend on the files,
            // not on the object used before.
            BakeCache.Shared = new BakeCache(folder.FullName);
            Measure($"Hangar {start}", () => world.Resources.Create(HangarRoom.Path));
            foreach (var (map, scenery) in MapScenes.All)
                Measure($"{map} {start}", () => scenery.Create());
        }
        folder.Delete(recursive: true);
        return 0;
    }

    private static void Measure(string name, Action create)
    {
        long start = Stopwatch.GetTimestamp();
        // Processor time adds up over the process's threads, so it can exceed the elapsed time:
        // four busy cores give up to 8 s of work in 2 s.
        var workBefore = Environment.CpuUsage.TotalTime;
        create();
        var work = Environment.CpuUsage.TotalTime - workBefore;
        Console.WriteLine($"{name} in {Stopwatch.GetElapsedTime(start).TotalSeconds:F1} s, {work.TotalSeconds:F1} s of all cores");
    }
}
