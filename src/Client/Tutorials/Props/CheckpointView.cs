/*
 * Animates a checkpoint by driving the ring's glow and scale and the line's height from routines.
 * Appear grows the ring and runs on into the endless pulse, Animate starts that pulse directly,
 * and Disappear fades everything out before calling back. All of them write through Show, and Play
 * lets only one run at a time.
 */
using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>A checkpoint's pulsing ring, and the line above it that shows it from afar.</summary>
public sealed class CheckpointView(Renderer ring, LineRenderer line) : Component
{
    private const float FirstIntensity = 0.6f, Secondintensity = 1.6f;
    private const float TransitionTime = 0.6f, AppearTime = 0.6f, DisappearTime = 0.5f;

    private static readonly Vector3 FirstRingScale = Vector3.One, SecondRingScale = new(1.05f, 1.2f, 1.05f);
    private static readonly Vector3 FinishDisappearRingScale = new(1.8f, 0.01f, 1.8f);

    /// <summary>
    /// The unscaled emission. Show multiplies this rather than the current value, so intensities do
    /// not build up from frame to frame.
    /// </summary>
    private readonly Vector4 _ColorBase = ring.Material.GetVector(MaterialProperty.Emission);
    private readonly float _StartLineHeight = line.Points[1].Y - line.Points[0].Y;
    private float _Intensity = FirstIntensity;

    public void Appear() => Play(Grow());

    public void Animate() => Play(Pulse());

    public void Disappear(Action? callback) => Play(Fade(callback));

    private void Play(IEnumerator animation)
    {
        // Two animations would overwrite each other's values. Interrupting a fade also means that
        // its callback does not run.
        StopRoutines();
        StartRoutine(animation);
    }

    private IEnumerator Grow()
    {
        // The floor of 0.01 keeps the scale from being zero at the start.
        yield return this.Run(AppearTime, part => Show(FirstIntensity, FirstRingScale * Math.Max(0.01f, Ease.Out(part)), Ease.Out(part)));
        yield return Pulse();
    }

    private IEnumerator Pulse()
    {
        for (float seconds = 0; ; seconds += Clock.Delta)
        {
            // A cosine wave from 0 to 1 and back: 0 at 0 s, 1 at 0.6 s and 0 again at 1.2 s.
            // Starting at 0 joins smoothly onto the end of Grow.
            float part = (1 - float.CosPi(seconds / TransitionTime)) / 2;
            Show(float.Lerp(FirstIntensity, Secondintensity, part), Vector3.Lerp(FirstRingScale, SecondRingScale, part), lineShare: 1);
            yield return null;
        }
    }

    private IEnumerator Fade(Action? callback)
    {
        // The fade may begin in mid-pulse, so it starts from the present glow and scale to avoid a
        // jump.
        float intensity = _Intensity;
        var scale = ring.Transform.LocalScale;
        yield return this.Run(
            DisappearTime, part => Show(intensity * (1 - part), Vector3.Lerp(scale, FinishDisappearRingScale, Ease.Out(part)), 1 - part));
        callback?.Invoke();
    }

    private void Show(float intensity, Vector3 ringScale, float lineShare)
    {
        _Intensity = intensity;
        ring.OwnMaterial.Set(MaterialProperty.Emission, _ColorBase * intensity);
        ring.Transform.LocalScale = ringScale;
        line.SetPoint(1, line.Points[0] + Vector3.UnitY * _StartLineHeight * lineShare);
    }
}
