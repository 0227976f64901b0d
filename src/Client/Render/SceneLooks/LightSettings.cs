namespace Brakmoor.Client.Render;

/// <summary>A scene's sun and ambient light. The defaults are a clear day; <see cref="Look"/> explains the values.</summary>
public sealed class LightSettings : SceneSettings
{
    public float SunTurn { get; init; } = Look.Daylight.SunTurn;
    public float SunHeight { get; init; } = Look.Daylight.SunHeight;
    public Vector3 Sun { get; init; } = Look.Daylight.Sun;
    public Vector3 ShadowAxis { get; init; } = Look.Daylight.ShadowAxis;
    public float Pool { get; init; }
    public Vector3? Shade { get; init; }
    public Vector3 Ground { get; init; } = Look.Daylight.Ground;
    public float Rim { get; init; } = Look.Daylight.Rim;
    public Vector3 Lamplight { get; init; }

    /// <inheritdoc cref="SceneLight.IsIndoors"/>
    public bool IsIndoors { get; init; }

    /// <inheritdoc cref="SceneLight.HasMirrorFloor"/>
    public bool HasMirrorFloor { get; init; }

    public Vector3 TowardsSun => WriteTo(Look.Daylight).TowardsSun;

    public override Look WriteTo(Look look) => look with
    {
        SunTurn = SunTurn,
        SunHeight = SunHeight,
        Sun = Sun,
        ShadowAxis = ShadowAxis,
        Pool = Pool,
        Shade = Shade,
        Ground = Ground,
        Rim = Rim,
        Lamplight = Lamplight,
    };

    protected override void OnApplySettings()
    {
        base.OnApplySettings();
        SceneLight.IsIndoors = IsIndoors;
        SceneLight.HasMirrorFloor = HasMirrorFloor;
    }
}
