namespace Brakmoor.Client.Content;

/// <summary>Shows some meshes only at a quality that has rich scenery.</summary>
internal sealed class RichSceneryOnly(MeshRenderer[] renderers) : Component
{
    protected override void OnLateUpdate()
    {
        foreach (var renderer in renderers)
            renderer.IsEnabled = World.Stage.Quality.HasRichScenery;
    }
}
