namespace Brakmoor.Client.Toolbox;

/// <summary>A component of which one is made, on an object of its own, whenever it is asked for and there is none.</summary>
public class InstancedBehaviour<T> : Component where T : Component, new()
{
    public static T Instance
    {
        get => OnlyInstance<T>.Value ??= ContainerHolder.World.Add(new T());
        set => OnlyInstance<T>.Value = value;
    }

    protected override void OnDestroyed() => OnlyInstance<T>.Value = null;
}
