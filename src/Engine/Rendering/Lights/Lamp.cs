namespace Brakmoor.Engine.Rendering;

/// <summary>A point light without shadows. The four nearest to the camera are used; any lamp makes lit pixels costlier.</summary>
public sealed class Lamp : Component
{
    /// <summary>Linear; the sun is about 4.</summary>
    public Vector3 Light { get; set; } = Vector3.One;

    /// <summary>At how many metres it has faded to nothing.</summary>
    public float Reach { get; set; } = 10;

    protected override void OnEnabled() => World.Stage.Lamps.Add(this);

    protected override void OnDisabled() => World.Stage.Lamps.Remove(this);
}
