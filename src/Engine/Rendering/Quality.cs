namespace Brakmoor.Engine.Rendering;

/// <summary>The features of a graphics level. By default, everything is on.</summary>
public sealed record Quality
{
    /// <summary>Meant for graphics cards.</summary>
    public static readonly Quality High = new();

    /// <summary>Still smooth on a software renderer.</summary>
    public static readonly Quality Medium = new()
    {
        Scale = 0.8f,
        FullHeightIndoors = 864,
        DetailReach = 0.9f,
        StillShadowSize = 2048,
        HasRichScenery = false,
        HasSmoothEdges = false,
        OneSmokePuffIn = 2,
    };

    public static readonly Quality Low = Medium with
    {
        Scale = 0.65f,
        FullHeightIndoors = 0,
        FullHeightAtRest = 0,
        MaxHeight = 720,
        DetailReach = 0.7f,
        HasWear = false,
        HasShine = false,
        HasGrass = false,
        HasLampsOutdoors = false,
        SmoothsSubjectIndoors = false,
        OneSmokePuffIn = 3,
    };

    /// <summary>The render scale: rendered pixels per window pixel, along each axis.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>
    /// Indoors, where the picture moves little and its steps would show, a window of up to this height is drawn at full size.
    /// </summary>
    public int FullHeightIndoors { get; init; } = 1080;

    /// <summary>The same for an image that is drawn only once, because nothing in it moves.</summary>
    public int FullHeightAtRest { get; init; } = 1080;

    /// <summary>A taller window is rendered as if it had this height.</summary>
    public int MaxHeight { get; init; } = 1080;

    /// <summary>Stretches the distances at which coarser levels of detail take over.</summary>
    public float DetailReach { get; init; } = 4;

    public int StillShadowSize { get; init; } = 4096;

    /// <summary>Stains, chips and gravel.</summary>
    public bool HasWear { get; init; } = true;

    /// <summary>Highlights, sky reflections and rim light.</summary>
    public bool HasShine { get; init; } = true;

    /// <summary>Shine on the ground, on far buildings and in the mirror floor, and dense grass.</summary>
    public bool HasRichScenery { get; init; } = true;

    public bool HasGrass { get; init; } = true;
    public bool HasLampsOutdoors { get; init; } = true;
    public bool HasSmoothEdges { get; init; } = true;

    /// <summary>Without <see cref="HasSmoothEdges"/>: whether at least the middle of an indoor image is smoothed.</summary>
    public bool SmoothsSubjectIndoors { get; init; } = true;

    /// <summary>Only every nth smoke particle is drawn, denser to compensate.</summary>
    public int OneSmokePuffIn { get; init; } = 1;

    /// <summary>Returns the render scale for a window of a given height.</summary>
    public float ScaleFor(int height, bool isIndoors, bool isAtRest)
    {
        int fullHeight = isIndoors ? FullHeightIndoors : 0;
        if (isAtRest)
            fullHeight = FullHeightAtRest;

        return MathF.Max(Scale * MathF.Min(1, MaxHeight / (float)height), MathF.Min(1, fullHeight / (float)height));
    }
}
