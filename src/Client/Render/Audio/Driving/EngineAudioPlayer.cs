/*
 * Blends an engine's sound from the layers below its object. SetRPM turns the given speed into a
 * fraction of RPMMapping and hands it to the layers with one common strength. A fading stop lowers
 * that strength step by step and then frees the object.
 */
using System.Collections;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Render.Audio;

/// <summary>The sound of an engine: the loops below its object, blended by the engine's speed. They run while it is switched on.</summary>
public sealed class EngineAudioPlayer : AudioEffect
{
    public const string TrackName = "EngineAudio";

    private List<EngineAudioTrack> _EngineAudioTracks = [];

    // From 0, faded out, to 1.
    private float _fade = 1;

    /// <summary>The speeds over which the layers' curves run.</summary>
    public (float Min, float Max) RPMMapping { get; init; } = (0, 150);

    public float RPM { get; private set; }

    /// <summary>
    /// Once no layer plays, the base class stops this sound in its late update.
    /// </summary>
    public override bool IsPlaying => _EngineAudioTracks.Exists(static track => track.IsPlaying);

    /// <summary>
    /// Light gives "EngineAudioLight"; a chassis other than Light or Heavy gets plain
    /// "EngineAudio".
    /// </summary>
    public static string TrackOf(ChassisType chassis) =>
        chassis is ChassisType.Light or ChassisType.Heavy ? TrackName + chassis : TrackName;

    public void SetRPM(float rpm)
    {
        RPM = rpm;
        float fraction = MathX.InverseLerp(RPMMapping.Min, RPMMapping.Max, rpm);
        float strength = _fade * _AudioService.VolumeOf(AudioGroup);
        foreach (var track in _EngineAudioTracks)
            track.SetFraction(fraction, strength);
    }

    /// <summary>
    /// Empty because Free then switches the object off, which ends the loops.
    /// </summary>
    public override void StopAudio() { }

    protected override void PlayAudio() { }

    protected override void ResetVolume() { }

    protected override IEnumerator PlayAndRiseTask()
    {
        yield break;
    }

    protected override IEnumerator FadeAndStopTask()
    {
        while (_fade > 0)
        {
            yield return null;
            _fade = MathX.MoveTowards(_fade, 0, Clock.RealDelta / FadeTime);
            // FakeEngineController drops its reference when the stop begins, so the lowered fade
            // reaches the layers only through this call.
            SetRPM(RPM);
        }
        Free();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _EngineAudioTracks = SceneObject.AllBelow<EngineAudioTrack>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A reused instance may have faded to 0 and would otherwise stay silent.
        _fade = 1;
    }
}
