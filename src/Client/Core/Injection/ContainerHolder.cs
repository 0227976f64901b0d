namespace EngineDI;

/// <summary>Gives access to the container of the current game, which is the one whose world was made current last.</summary>
/// <remarks>Rooms, rule engines and servers own their containers and cannot reach this class.</remarks>
public static class ContainerHolder
{
    // Flows into the background work that a game starts, and keeps tests on different threads apart.
    private static readonly AsyncLocal<Container?> Current = new();

    public static Container Container
    {
        get => Current.Value ?? throw new InvalidOperationException("No game is running here: call ContainerHolder.Open first.");
        set => Current.Value = value;
    }

    /// <summary>The current game's world, for code that is neither a component nor injected.</summary>
    public static World World => Container.Require<World>();

    /// <summary>
    /// Creates the container of a game, with the world and the wall clock in it. It is current from now on, and again
    /// whenever the world is. It treats destroyed objects as absent and logs failed look-ups.
    /// </summary>
    public static Container Open(World world, TimeProvider time)
    {
        var container = new Container { IsAlive = Liveness.IsAlive };
        container.OnErrorLog += message => EngineLog.Error(message);
        container.RegisterInstance(container).RegisterInstance(world).RegisterInstance(time);

        world.MadeCurrent += () => Container = container;
        world.MakeCurrent();
        return container;
    }

    /// <summary>Fills the dependency fields of a plain object. A component calls <c>this.Inject()</c>.</summary>
    public static void Inject(object target) => Container.BuildUp(target.GetType(), target);

    /// <summary>Returns the current game's instance of what would otherwise be static state, creating it on first use.</summary>
    internal static T StateOf<T>() where T : class, new()
    {
        var container = Container;
        if (!container.IsRegistred<T>())
            container.RegisterInstance(new T());

        return container.Require<T>();
    }
}
