namespace Brakmoor.Playground.RealGame;

/// <summary>The programs of the same build, as "dotnet run" starts them, unless another is named.</summary>
internal static class Programs
{
    public static string Client { get; set; } = Find("Client");

    public static string Services => Find("Services");

    private static string Find(string project)
    {
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        return System.IO.Path.Combine(own.Parent!.Parent!.FullName, project, own.Name, $"Brakmoor.{project}");
    }
}
