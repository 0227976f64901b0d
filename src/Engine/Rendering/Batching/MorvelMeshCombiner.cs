namespace Brakmoor.Engine.Rendering;

/// <summary>
/// When it starts, merges the active meshes below it into one that is drawn in one call. Each part still follows its own
/// transform, and vanishes while its object is inactive.
/// </summary>
public sealed class MorvelMeshCombiner : Component
{
    /// <summary>If false, all parts are drawn with the first one's material.</summary>
    public bool UseOnlyMeshesWithSameMaterial { get; init; }

    public bool IncludeThisTransformToCombine { get; init; }

    /// <summary>Subtrees that keep their own renderers.</summary>
    public IReadOnlyList<Transform> ExcludedTransforms { get; init; } = [];

    /// <summary>Null until it has merged, and if there was nothing to merge.</summary>
    public SkinnedMeshRenderer? Renderer { get; private set; }

    public bool IsMeshToInclude(MeshRenderer part) =>
        (IncludeThisTransformToCombine || part.Transform != Transform) && !Excluded(part.Transform);

    /// <summary>Whether a transform is in an excluded subtree. The root of a hierarchy cannot be excluded.</summary>
    public bool Excluded(Transform transform) =>
        transform.SceneObject.Parent is { } parent && (ExcludedTransforms.Contains(transform) || Excluded(parent.Transform));

    /// <summary>Merges now, so that an object that is activated in a fight allocates nothing then. Does nothing a second time.</summary>
    public void Combine()
    {
        if (Renderer != null)
            return;

        var parts = SceneObject.AllBelow<MeshRenderer>().FindAll(IsMeshToInclude);
        if (parts is not [var first, ..])
            return;

        if (UseOnlyMeshesWithSameMaterial)
            parts.RemoveAll(part => part.Material != first.Material);
        foreach (var part in parts)
            part.IsEnabled = false;
        Renderer = SceneObject.AddComponent(new SkinnedMeshRenderer(parts, first.Material.Copy()) { Shadow = Shadow.None });
    }

    protected override void OnStart() => Combine();
}
