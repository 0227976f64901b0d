namespace Brakmoor.Client.Core;

/// <summary>The application's one object of a class that is reached through a static property.</summary>
internal sealed class OnlyInstance<T> where T : class
{
    private T? _held;

    /// <summary>None once it is destroyed.</summary>
    public static T? Value
    {
        get => ContainerHolder.StateOf<OnlyInstance<T>>()._held.IfAlive();
        set => ContainerHolder.StateOf<OnlyInstance<T>>()._held = value;
    }
}
