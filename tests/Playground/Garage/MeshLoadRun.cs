using System.Diagnostics;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Garage;

/// <summary>
/// Measures how long the meshes of all vehicle parts take: baked at a first start, and read from their files at a later one.
/// </summary>
internal static class MeshLoadRun
{
    [ConsoleRun("vehicle-load")]
    private static int Run(string[] arguments)
    {
        var folder = Directory.CreateTempSubdirectory("brakmoor");
        foreach (string start in (string[])["baked", "read"])
        {
            Bakery.Shared = new Bakery(folder.FullName);
            var (before, workBefore) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            VehicleCatalogue.LoadMeshes();
            double time = Stopwatch.GetElapsedTime(before).TotalMilliseconds;
            double work = (Environment.CpuUsage.TotalTime - workBefore).TotalMilliseconds;
            Console.WriteLine($"{start} in {time:F0} ms, with {work:F0} ms of work on all cores");
        }
        Console.WriteLine($"{folder.EnumerateFiles().Sum(file => file.Length) >> 20} MB of files");
        folder.Delete(recursive: true);
        return 0;
    }
}
