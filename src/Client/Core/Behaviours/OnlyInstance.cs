namespace Brakmoor.Client.Core;

/// <summary>Holds the current game's instance of a class that is accessed through a static property.</summary>
internal sealed class OnlyInstance<T> where T : class
{
    private T? _held;

    /// <summary>Null once it is destroyed.</summary>
    public static T? Value
    {
        get => ContainerHolder.StateOf<OnlyInstance<T>>()._held.IfAlive();
        set => ContainerHolder.StateOf<OnlyInstance<T>>()._held = value;
    }
}
