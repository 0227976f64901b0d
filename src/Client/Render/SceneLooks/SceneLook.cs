namespace Brakmoor.Client.Render;

/// <summary>The look components of one scene. Those that are not given have the values of a clear day.</summary>
public sealed class SceneLook
{
    public LightSettings Light { get; init; } = new();
    public SkyboxSettings Sky { get; init; } = new();
    public FogSettings Fog { get; init; } = new();
    public ColorSettings Colours { get; init; } = new();
    public PostProcessingSettings PostProcessing { get; init; } = new();
    public ShadowsSettings Shadows { get; init; } = new();
    public VegetationSettings Vegetation { get; init; } = new();

    /// <summary>The default halo's brightness as a fraction of the sun's.</summary>
    public float HaloStrength { get; init; } = 0.3f;

    /// <summary>By default around the sun.</summary>
    public HaloSettings Halo { get => field ??= HaloSettings.Around(Light, HaloStrength); init; }

    /// <summary>By default a breeze: long gusts with a flutter across them.</summary>
    public IReadOnlyList<WindWaveSettings> Wind { get; init; } =
    [
        new() { Heading = 70, Amplitude = 0.07f, Length = 17, Speed = 4, Steepness = 0.4f },
        new() { Heading = 150, Amplitude = 0.03f, Length = 4.5f, Speed = 1.7f },
    ];

    /// <summary>Creates the object that carries the components. Call it once: a component belongs to one object.</summary>
    public SceneObject Create() => new("Look")
    {
        Components = [new SceneLight(), Light, Sky, Fog, Colours, PostProcessing, Shadows, Vegetation, Halo],
        Children = [new SceneObject("Wind") { Components = [new WindSettings()], Children = [.. Wind] }],
    };

    /// <summary>Returns the light, sky and tone curve alone, without fog, for a <see cref="Camera.Portrait"/>.</summary>
    public Look ForPortraits() => PostProcessing.WriteTo(Sky.WriteTo(Light.WriteTo(new Look { MaxHaze = 0 })));
}
