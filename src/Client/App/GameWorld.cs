using Brakmoor.Client.Backend;
using MorvelLib.Utils;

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
    /// <param name="launch">Null for local-state mode.</param>
    public static Container Start(World world, TimeProvider time, LaunchOptions? launch = null)
    {
        var container = ContainerHolder.Open(world, time);
        if (TryConnect(world, launch ?? LaunchOptions.LocalState))
            world.Scenes.Load(nameof(SceneType.Loading));

        return container;
    }

    /// <summary>Gives the current game its options and its services. If those cannot start, shows that and returns false.</summary>
    /// <param name="connect">For a connection that is already being opened on another thread.</param>
    public static bool TryConnect(World world, LaunchOptions launch, Func<ServicesConnection>? connect = null)
    {
        var container = ContainerHolder.Container.RegisterInstance(launch);
        if (launch.UsesLocalState)
            return true;

        try
        {
            var connection = connect?.Invoke() ?? ServicesConnection.Open(launch, world, container.Require<TimeProvider>());
            container.RegisterInstance(connection);
            world.Scenes.Lasting.Add(new DisposableHandler { Content = connection });
            return true;
        }
        catch (Exception exception)
        {
            var text = FailureText.Of(exception) ?? FailureText.Under("Error/ServicesFailed");
            InitializerBase.FailBeforeStart(new TaskFailedException(text, "The services could not start.", exception));
            return false;
        }
    }
}
