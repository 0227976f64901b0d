namespace Brakmoor.Client.Toolbox;

/// <summary>A component that builds its contents once, on demand.</summary>
public abstract class ConstructedBehaviour : Component
{
    public bool Constructed { get; private set; }

    public void Construct()
    {
        if (!Constructed)
            Reconstruct();
    }

    public void Reconstruct()
    {
        Constructed = true;
        OnConstruct();
    }

    protected abstract void OnConstruct();
}
