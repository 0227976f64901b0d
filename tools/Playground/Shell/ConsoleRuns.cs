namespace Brakmoor.Playground;

/// <summary>
/// Marks a static method that is started by name and returns the exit code: <c>static int Run(string[] arguments)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConsoleRunAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>What the playground can do on the console.</summary>
public static class ConsoleRuns
{
    private static readonly Dictionary<string, Func<string[], int>> All = Marked.Methods<ConsoleRunAttribute>()
        .ToDictionary(found => found.Mark.Name, found => found.Method.CreateDelegate<Func<string[], int>>());

    public static IEnumerable<string> Names => All.Keys.Order();

    public static Func<string[], int>? Find(string name) => All.GetValueOrDefault(name);
}
