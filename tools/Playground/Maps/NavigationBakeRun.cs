using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Navigation;

namespace Brakmoor.Playground.Maps;

/// <summary>Writes the navigation file of each map where the game expects it. Run it when a map's ground or solids change.</summary>
internal static class NavigationBakeRun
{
    private const string MapsFolder = "src/Client/Content/Maps", BundlesFolder = "content/bundles";

    [ConsoleRun("bake-navigation", "[MAP …|tutorial1]")]
    private static int Run(string[] arguments)
    {
        if (!Directory.Exists(MapsFolder))
        {
            Console.Error.WriteLine("Start this in the root of the repository.");
            return 1;
        }

        var maps = arguments is ["tutorial1"] ? [] : MapArgument.NamedOrAll(arguments);
        foreach (var map in arguments is [] or ["tutorial1"] ? maps.Append(SceneType.Tutorial1) : maps)
        {
            var mesh = Battlefield.BakeNavigation(MapScenes.PlanOf(map));
            string folder = MapScenes.BundleOf(map) is { } bundle ? $"{BundlesFolder}/{bundle}" : $"{MapsFolder}/{map}";
            using var file = File.Create($"{folder}/{map}.nav");
            NavMeshFile.Save(mesh, file);
            Console.WriteLine($"{map}: {mesh.PolygonCount} polygons, {file.Length} bytes");
        }
        return 0;
    }
}
