namespace Brakmoor.Client.Render.Cameras;

/// <summary>A fast touch drag turns the camera further than a slow one. The captured mouse has constant sensitivity.</summary>
public sealed class PrepareInputProcess : LegacyCameraProcess
{
    /// <summary>In units of drag a second.</summary>
    private const float FullSpeed = 100;

    private const float Damping = 15;

    private float _AggregatedSpeedFraction;

    /// <summary>The last sensitivity, for the debug panel.</summary>
    public float DEBUGInputVelocitySensitivityCoeff { get; private set; }

    public override void UpdateData(GameCameraData data)
    {
        if (Clock.Delta > 0)
        {
            float speedFraction = MathX.Clamp01(MathF.Abs(data.Drag) / Clock.Delta / FullSpeed);
            _AggregatedSpeedFraction = Approach(_AggregatedSpeedFraction, speedFraction, Damping);
        }

        data.InputVelocitySensitivityCoeff = data.GameInput is { ScreenInputWidget.IsDirect: true }
            ? 1
            : MathX.Lerp(DefaultData.MinSpeedSensitivity, DefaultData.MaxSpeedSensitivity, _AggregatedSpeedFraction);
        DEBUGInputVelocitySensitivityCoeff = data.InputVelocitySensitivityCoeff;
    }
}
