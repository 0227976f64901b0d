namespace Brakmoor.Client.App;

/// <summary>Makes the world in which the game, its tests and its tools run.</summary>
public static class GameWorld
{
    /// <summary>An empty world that knows all of the game's templates, assets and files.</summary>
    /// <param name="dataFolder">Where the player's files are kept; null to persist nothing.</param>
    public static World Create(string? dataFolder = null)
    {
        var world = new World(dataFolder);
        RegisterResources(world);
        return world;
    }

    /// <summary>Registers the game's resources in a new world. May run on another thread while nothing is being loaded.</summary>
    public static void RegisterResources(World world)
    {
        world.Resources.AddFrom(typeof(GameWorld).Assembly);
        world.Resources.AddFiles(Game.ContentFolder);
        Layers.SetUpCollisions(world.Physics.Layers);
    }

    /// <summary>Opens the first scene in such a world. The world's frames then take the game to the menu.</summary>
    public static Container Start(World world, TimeProvider time)
    {
        var container = ContainerHolder.Open(world, time);
        world.Scenes.Load(nameof(SceneType.Loading));
        return container;
    }
}
