namespace Brakmoor.Client.Render.Cameras;

/// <summary>Shakes the lens and adds chromatic aberration in proportion to the shake.</summary>
public sealed class CameraShakeProcess(QVGamePostProcessController postProcessController) : LegacyCameraProcess
{
    private const float MaxAberration = 0.9f;

    private readonly CameraShake _shake = new() { Roughness = 12, PositionAmplitude = new(0.75f), RotationAmplitude = new(0.75f) };

    public override void InitializeData(GameCameraData data) => DefaultData.CameraShake = _shake;

    public override void UpdateData(GameCameraData data)
    {
        _shake.Update(Clock.Delta);
        if (DefaultData.ShakeTransform is { } carrier)
        {
            carrier.LocalPosition = _shake.PositionOffset;
            carrier.LocalRotation = _shake.RotationOffset;
        }
    }

    protected override void OnUpdate()
    {
        _shake.RefreshIntensity(Clock.Delta);
        postProcessController.ColorCorrection.Aberration = MathF.Min(_shake.CurrentIntensity, MaxAberration);
    }
}
