namespace Brakmoor.Engine.Navigation;

/// <summary>Gives the world its navigation mesh for as long as the map that carries it is active.</summary>
public sealed class NavigationSurface(NavMesh mesh) : Component
{
    public NavMesh Mesh => mesh;

    protected override void OnEnabled() => World.Navigation.Mesh = mesh;

    protected override void OnDisabled()
    {
        // The next map may be there before this one goes.
        if (World.Navigation.Mesh == mesh)
            World.Navigation.Mesh = null;
    }
}
