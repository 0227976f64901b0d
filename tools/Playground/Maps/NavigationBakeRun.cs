using Brakmoor.Client.Content;
using Brakmoor.Engine.Navigation;

namespace Brakmoor.Playground.Maps;

/// <summary>Writes the navigation file of each map beside its code. Run it whenever a map's ground or solids have changed.</summary>
internal static class NavigationBakeRun
{
    private const string MapsFolder = "src/Client/Content/Maps";

    [ConsoleRun("bake-navigation")]
    private static int Run(string[] arguments)
    {
        if (!Directory.Exists(MapsFolder))
        {
            Console.Error.WriteLine("Start this in the root of the repository.");
            return 1;
        }

        foreach (var map in MapArgument.NamedOrAll(arguments))
        {
            var mesh = Battlefield.BakeNavigation(MapScenes.PlanOf(map));
            using var file = File.Create($"{MapsFolder}/{map}/{map}.nav");
            NavMeshFile.Save(mesh, file);
            Console.WriteLine($"{map}: {mesh.PolygonCount} polygons, {file.Length} bytes");
        }
        return 0;
    }
}
