namespace Brakmoor.Client.Toolbox;

/// <summary>Creates components that last as long as the application.</summary>
public static class ApplicationBehaviourConstructor
{
    public static T InstantiateBehaviour<T>() where T : Component, new()
    {
        var component = new T();
        ContainerHolder.World.Scenes.Lasting.Add(component);
        return component;
    }
}
