namespace Brakmoor.Client.Core;

/// <summary>The game's name, version and content folder.</summary>
public static class Game
{
    public const string Name = "Brakmoor";

#if DEBUG
    public const bool IsDevelopment = true;
#else
    public const bool IsDevelopment = false;
#endif

    /// <summary>A plain decimal, as in "1.25": versions are compared as numbers.</summary>
    public static readonly string Version = typeof(Game).Assembly.GetName().Version?.ToString(2) ?? "0.0";

    /// <summary>The tables, texts and icons that ship beside the program.</summary>
    public static readonly string ContentFolder = System.IO.Path.Combine(AppContext.BaseDirectory, "content");
}
