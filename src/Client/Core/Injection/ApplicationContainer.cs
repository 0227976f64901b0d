namespace EngineDI;

/// <summary>Ties the application's container to the world that the game runs in.</summary>
public static class ApplicationContainer
{
    extension(ContainerHolder)
    {
        /// <summary>For code that is neither a component nor built up.</summary>
        public static World World => ContainerHolder.Container.Require<World>();

        /// <summary>
        /// Gives the application a new container that holds itself, the world and the wall clock, takes destroyed objects
        /// for absent and writes failed look-ups to the log.
        /// </summary>
        public static Container Open(World world, TimeProvider time)
        {
            var container = new Container { IsAlive = Life.IsAlive };
            container.OnErrorLog += message => EngineLog.Error(message);
            return ContainerHolder.Container = container.RegisterInstance(container).RegisterInstance(world).RegisterInstance(time);
        }

        /// <summary>What a static class has to remember. It is kept in the container, so that it ends with the application.</summary>
        internal static T StateOf<T>() where T : class, new()
        {
            var container = ContainerHolder.Container;
            if (!container.IsRegistred<T>())
                container.RegisterInstance(new T());

            return container.Require<T>();
        }
    }
}
