using Brakmoor.Client.Content;
using Brakmoor.Client.Core;

namespace Brakmoor.Playground.Maps;

/// <summary>Finds the names of maps anywhere among a run's arguments, in any case: "battles 100 forest".</summary>
internal static class MapArgument
{
    public static SceneType[] Named(string[] arguments) => [.. MapScenes.All.Keys.Where(map => arguments.Any(word => Names(word, map)))];

    public static SceneType[] NamedOrAll(string[] arguments) => Named(arguments) is [_, ..] maps ? maps : [.. MapScenes.All.Keys];

    public static SceneType[] NamedOrMill(string[] arguments) => Named(arguments) is [_, ..] maps ? maps : [SceneType.LumberMill];

    /// <summary>Returns the arguments that are not names of maps.</summary>
    public static string[] Others(string[] arguments) => [.. arguments.Where(word => !MapScenes.All.Keys.Any(map => Names(word, map)))];

    private static bool Names(string word, SceneType map) => word.Equals(map.ToString(), StringComparison.OrdinalIgnoreCase);
}
