namespace Brakmoor.Engine.Rendering;

/// <summary>Marks one copy for the <see cref="InstancedRenderer"/> of its group. Its transform is the copy's placement.</summary>
public sealed class RenderInstance : Component
{
    public required string InstancingGroup { get; init; }
    public Mesh? Mesh { get; init; }
    public Material? Material { get; init; }
}
