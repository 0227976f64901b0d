namespace Brakmoor.Client.Toolbox;

/// <summary>Connects the named loggers to the engine's log when the first scene starts.</summary>
public sealed class ConfigureLogBehaviour : Component
{
    protected override void OnStart()
    {
        World.Scenes.Lasting.Add(this);
        new EngineAppender(World, ContainerHolder.Container.Require<TimeProvider>()).Install();
    }
}
