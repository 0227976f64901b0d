namespace Brakmoor.Engine.Navigation;

/// <summary>Provides the world's navigation mesh while the map that carries it is active.</summary>
public sealed class NavigationSurface(NavMesh mesh) : Component
{
    protected override void OnEnabled() => World.Navigation.Mesh = mesh;

    protected override void OnDisabled()
    {
        // The next map may be enabled before this one is disabled.
        if (World.Navigation.Mesh == mesh)
            World.Navigation.Mesh = null;
    }
}
