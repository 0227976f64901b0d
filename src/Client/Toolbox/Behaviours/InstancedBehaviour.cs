namespace Brakmoor.Client.Toolbox;

/// <summary>A singleton component that is created on an object of its own on first use.</summary>
public class InstancedBehaviour<T> : Component where T : Component, new()
{
    public static T Instance
    {
        get => OnlyInstance<T>.Value ??= ContainerHolder.World.Add(new T());
        set => OnlyInstance<T>.Value = value;
    }

    protected override void OnDestroyed() => OnlyInstance<T>.Value = null;
}
