using System.Reflection;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;

namespace Brakmoor.Playground;

/// <summary>Marks a static method that fills an empty scene with one thing to look at: <c>static void Show(World world)</c>.</summary>
/// <param name="name">In lower case; it names the page on the command line, and its screenshot.</param>
/// <param name="hint">One line: what is seen, and what can be done.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PageAttribute(string name, string hint) : Attribute
{
    public string Name => name;
    public string Hint => hint;

    /// <summary>How long the page runs before its picture is taken.</summary>
    public float Seconds { get; set; } = 0.5f;
}

/// <summary>One page of the playground.</summary>
public sealed record Page(string Name, string Hint, float Seconds, Action<World> Fill)
{
    public static IReadOnlyList<Page> All { get; } =
    [
        .. from found in Marked.Methods<PageAttribute>()
           from page in PagesOf(found.Method, found.Mark)
           orderby page.Name
           select page,
    ];

    public static Page? Find(string name) => All.FirstOrDefault(page => page.Name == name);

    // A method that also takes a map makes one page for each, such as "tour-forest".
    private static IEnumerable<Page> PagesOf(MethodInfo method, PageAttribute mark)
    {
        if (method.GetParameters().Length == 1)
            return [new Page(mark.Name, mark.Hint, mark.Seconds, method.CreateDelegate<Action<World>>())];

        var fill = method.CreateDelegate<Action<World, SceneType>>();
        return MapScenes.All.Keys.Select(map =>
            new Page($"{mark.Name}-{map}".ToLowerInvariant(), mark.Hint, mark.Seconds, world => fill(world, map)));
    }
}

internal static class Marked
{
    /// <summary>The playground's static methods that carry an attribute.</summary>
    public static IEnumerable<(MethodInfo Method, T Mark)> Methods<T>() where T : Attribute =>
        from type in typeof(Marked).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        from mark in method.GetCustomAttributes<T>()
        select (method, mark);
}
