namespace Brakmoor.Client.Render.Cameras;

/// <summary>How the menu camera is tuned. Angles are degrees; a damping is a rate of approach per second.</summary>
public sealed record MenuCameraSettings
{
    public float Distance { get; init; } = 8.1f;
    public float FOV { get; init; } = 41;
    public float HangarMinVertAngle { get; init; } = -2;
    public float HangarMaxVertAngle { get; init; } = 28;

    /// <summary>Once it has settled on a slot.</summary>
    public float HangarMaxDamping { get; init; } = 20;

    /// <summary>Right after the slot has changed.</summary>
    public float HangarMinDamping { get; init; } = 2;

    public float HangarDampingRestore { get; init; } = 0.8f;
}
