using System.Reflection;

namespace Brakmoor.Playground;

/// <summary>Stands on a static method that fills an empty scene with one thing to look at: <c>static void Show(World world)</c>.</summary>
/// <param name="name">In small letters; it names the page on the command line, and its picture.</param>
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
           orderby found.Mark.Name
           select new Page(found.Mark.Name, found.Mark.Hint, found.Mark.Seconds, found.Method.CreateDelegate<Action<World>>()),
    ];

    public static Page? Find(string name) => All.FirstOrDefault(page => page.Name == name);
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
