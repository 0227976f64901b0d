namespace EngineDI;

/// <summary>Holds the application's container. Rooms and rule engines own theirs and never look here.</summary>
public static class ContainerHolder
{
    // Follows the flow of execution, so that applications side by side in one process, as in tests, do not share one.
    private static readonly AsyncLocal<Container?> Held = new();

    public static Container Container
    {
        get => Held.Value ??= new Container();
        set => Held.Value = value;
    }
}
