namespace Brakmoor.Client.Toolbox;

/// <summary>A point of interest for cameras; listed while it is enabled.</summary>
public sealed class CameraFocusPoint : Component
{
    public static IReadOnlyList<CameraFocusPoint> CameraFocusPoints => Enabled;

    public float Weight { get; set => field = MathX.Clamp01(value); } = 0.25f;

    private static List<CameraFocusPoint> Enabled => ContainerHolder.StateOf<List<CameraFocusPoint>>();

    protected override void OnEnabled() => Enabled.Add(this);

    protected override void OnDisabled() => Enabled.Remove(this);
}
