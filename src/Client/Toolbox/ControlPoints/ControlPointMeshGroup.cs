namespace Brakmoor.Client.Toolbox;

/// <summary>Marks the models below its object as a ring's glow or as its base.</summary>
public sealed class ControlPointMeshGroup : Component
{
    public bool GlowMesh { get; init; }
}
