namespace Brakmoor.Client.Render.Cameras;

/// <summary>The points of a vehicle that are aimed at when its aim rail is hidden.</summary>
public sealed class AimTransformsContainer : Component
{
    public IReadOnlyList<Transform> AimTransforms { get; set; } = [];

    /// <summary>Takes its object's children as the points.</summary>
    public void OnCollectTransforms() => AimTransforms = [.. SceneObject.Children.Select(child => child.Transform)];
}
