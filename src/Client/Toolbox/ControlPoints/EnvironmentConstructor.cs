namespace Brakmoor.Client.Toolbox;

/// <summary>Builds a part of a scene from its parameters.</summary>
public abstract class EnvironmentConstructor : Component
{
    /// <summary>Whether it builds when it starts.</summary>
    public bool Construct { get; init; } = true;

    public abstract void OnConstruct();

    protected override void OnStart()
    {
        if (Construct)
            OnConstruct();
    }
}
