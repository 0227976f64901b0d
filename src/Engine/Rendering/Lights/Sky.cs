namespace Brakmoor.Engine.Rendering;

/// <summary>The sky of a scene, which surfaces also reflect. Colours are linear light. The defaults are a clear day.</summary>
public sealed record Sky
{
    public Vector3 Top { get; init; } = new(0.12f, 0.32f, 0.78f);
    public Vector3 Edge { get; init; } = new(0.62f, 0.80f, 1.0f);

    /// <summary>How much of the sky is clouded, 0 to about 1.</summary>
    public float Clouds { get; init; } = 0.5f;

    /// <summary>The dark band that metal, glass and puddles reflect above the horizon; w is its height.</summary>
    public Vector4 Treeline { get; init; } = new(0.07f, 0.11f, 0.09f, 0.26f);
}
