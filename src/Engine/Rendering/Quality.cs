namespace Brakmoor.Engine.Rendering;

/// <summary>What a graphics level switches on; unchanged, everything.</summary>
public sealed record Quality
{
    /// <summary>Meant for graphics cards.</summary>
    public static readonly Quality High = new();

    /// <summary>Still fluent where the processor has to draw.</summary>
    public static readonly Quality Medium = new()
    {
        Scale = 0.8f,
        DetailReach = 0.9f,
        StillShadowSize = 2048,
        MovingShadowSize = 1024,
        HasSoftShadows = false,
        HasRichScenery = false,
        HasGlow = false,
        HasSmoothEdges = false,
        OneSmokePuffIn = 2,
    };

    public static readonly Quality Low = Medium with
    {
        Scale = 0.7f,
        MostHeight = 720,
        DetailReach = 0.7f,
        MovingShadowSize = 512,
        HasWear = false,
        HasShine = false,
        HasGrass = false,
        HasLampsOutdoors = false,
        OneSmokePuffIn = 3,
    };

    /// <summary>Pixels drawn for each one of the window, along an edge.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>A higher window counts as this high.</summary>
    public int MostHeight { get; init; } = 1080;

    /// <summary>Stretches the distances at which coarser levels of detail take over.</summary>
    public float DetailReach { get; init; } = 4;

    public int StillShadowSize { get; init; } = 4096;
    public int MovingShadowSize { get; init; } = 2048;

    /// <summary>Sixteen texels for each look into a shadow map, in place of four.</summary>
    public bool HasSoftShadows { get; init; } = true;

    /// <summary>Stains, chips and gravel.</summary>
    public bool HasWear { get; init; } = true;

    /// <summary>Highlights, the mirrored sky and rim light.</summary>
    public bool HasShine { get; init; } = true;

    /// <summary>Shine on the ground, on far buildings and in the mirror floor, and dense grass.</summary>
    public bool HasRichScenery { get; init; } = true;

    public bool HasGrass { get; init; } = true;
    public bool HasLampsOutdoors { get; init; } = true;
    public bool HasGlow { get; init; } = true;
    public bool HasSmoothEdges { get; init; } = true;

    /// <summary>Of so many particles of smoke one is drawn, so much the thicker.</summary>
    public int OneSmokePuffIn { get; init; } = 1;
}
