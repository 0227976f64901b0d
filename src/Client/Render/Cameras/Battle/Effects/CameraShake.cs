namespace Brakmoor.Client.Render.Cameras;

/// <summary>A shake that decays linearly. A new shake adds to what is left and never shortens it.</summary>
public sealed class CameraShake
{
    private const float MinIntensity = 0.15f, Sqr2 = 1.4142135f;

    private float _NoiseOffset, _ShakeDurationTimeLeft, _ShakeDurationTime, _TargetIntensity;

    /// <summary>Approximate oscillations per second.</summary>
    public float Roughness { get; init; } = 10;

    public Vector3 PositionAmplitude { get; init; } = Vector3.One;
    public Vector3 RotationAmplitude { get; init; } = Vector3.One;

    /// <summary>0 to 1.</summary>
    public float CurrentIntensity { get; private set; }

    public Vector3 PositionOffset { get; private set; }
    public Quaternion RotationOffset { get; private set; } = Quaternion.Identity;

    public void ShakeOnce(float intensity, float duration)
    {
        _TargetIntensity = MathF.Max(CurrentIntensity + intensity, MinIntensity);
        if (duration >= _ShakeDurationTimeLeft)
            _ShakeDurationTimeLeft = duration;
        _ShakeDurationTime = _ShakeDurationTimeLeft;
    }

    public void RefreshIntensity(float seconds)
    {
        _ShakeDurationTimeLeft -= seconds;
        CurrentIntensity = _ShakeDurationTimeLeft > 0 ? MathX.Clamp01(_TargetIntensity * _ShakeDurationTimeLeft / _ShakeDurationTime) : 0;
    }

    public void Update(float seconds)
    {
        _NoiseOffset += seconds * Roughness;
        PositionOffset = Swing(_NoiseOffset) * PositionAmplitude * CurrentIntensity;
        RotationOffset = Quaternion.Euler(Swing(-_NoiseOffset) * RotationAmplitude * CurrentIntensity);
    }

    private static Vector3 Swing(float offset) =>
        new Vector3(Noise.Perlin(offset, 0), Noise.Perlin(0, offset), Noise.Perlin(offset / Sqr2, offset / Sqr2)) - new Vector3(0.5f);
}
