namespace Brakmoor.Client.App;

/// <summary>The game's name, version and entry point.</summary>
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

    /// <summary>Opens the first scene in a world from <see cref="GameWorld"/>. The world's frames then take the game to the menu.</summary>
    public static Container Start(World world, TimeProvider time)
    {
        var container = ContainerHolder.Open(world, time);
        world.Scenes.Load(nameof(SceneType.Loading));
        return container;
    }
}
