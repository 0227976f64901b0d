namespace Brakmoor.Playground;

/// <summary>
/// Marks a static method that is started by name and returns the exit code: <c>static int Run(string[] arguments)</c>.
/// </summary>
/// <param name="arguments">What the list of all runs says about them, such as "FOLDER [MAP …]".</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConsoleRunAttribute(string name, string arguments = "") : Attribute
{
    public string Name => name;
    public string Usage => $"{name} {arguments}".TrimEnd();
}

/// <summary>One of the things that the playground can do on the console.</summary>
public sealed record ConsoleRun(string Name, string Usage, Func<string[], int> Start)
{
    /// <summary>A run that returns this has done nothing, and its usage is printed.</summary>
    public const int WrongArguments = 2;

    public static IReadOnlyList<ConsoleRun> All { get; } =
    [
        .. from found in Marked.Methods<ConsoleRunAttribute>()
           orderby found.Mark.Name
           select new ConsoleRun(found.Mark.Name, found.Mark.Usage, found.Method.CreateDelegate<Func<string[], int>>()),
    ];

    public static ConsoleRun? Find(string name) => All.FirstOrDefault(run => run.Name == name);
}
