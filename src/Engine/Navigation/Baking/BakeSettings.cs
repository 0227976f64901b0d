namespace Brakmoor.Engine.Navigation;

/// <summary>Dimensions of the agents that the mesh is for, in metres.</summary>
public sealed record BakeSettings
{
    /// <summary>The mesh reaches this far from the origin.</summary>
    public required float Half { get; init; }

    /// <summary>Thinner walls and posts can slip between two samples.</summary>
    public float Cell { get; init; } = 0.25f;

    /// <summary>Distance from walls and drops: an agent's width, which leaves room to turn. Passages need twice as much.</summary>
    public float Radius { get; init; } = 2.2f;

    public float Clearance { get; init; } = 3f;

    public float Step { get; init; } = 0.4f;

    /// <summary>Steepest slope in degrees.</summary>
    public float Slope { get; init; } = 35f;

    /// <summary>The max distance between a simplified outline and the sampled one.</summary>
    public float Tolerance { get; init; } = 0.25f;
}
