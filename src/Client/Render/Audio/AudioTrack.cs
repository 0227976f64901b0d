using System.Collections;
using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>The ordinary sound object: one source, at the volume of its template and its group.</summary>
public sealed class AudioTrack : AudioEffect
{
    /// <summary>How much the group's volume factor can change per second. A jump would be heard.</summary>
    private const float Swell = 2;

    private AudioSource _AudioSource = null!;
    private float _OriginalVolume, _OriginalMaxDistance, _VolumeMult = 1;

    // Where _VolumeMult is going.
    private float _groupVolume = 1;

    // From 0, faded out, to 1.
    private float _fade = 1;

    public float CurrnetVolume => _OriginalVolume * _VolumeMult;

    /// <summary>The volume factor for this play; a soft impact is quieter than a hard one.</summary>
    public float Strength { get; set { field = MathX.Clamp01(value); ApplyVolume(); } } = 1;

    /// <summary>The pitch for this play.</summary>
    public float Pitch { get => _AudioSource.Pitch; set => _AudioSource.Pitch = value; }

    public override bool IsPlaying => _AudioSource.IsPlaying;

    public override void StopAudio() => _AudioSource.Stop();

    protected override void PlayAudio() => _AudioSource.Play();

    protected override void ResetVolume() => SetFade(1);

    protected override IEnumerator PlayAndRiseTask()
    {
        SetFade(0);
        PlayAudio();
        yield return FadeTo(1);
    }

    protected override IEnumerator FadeAndStopTask()
    {
        yield return FadeTo(0);
        Free();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _AudioSource = SceneObject.Get<AudioSource>() ?? throw new InvalidOperationException("A track needs a source on its object.");
        _OriginalVolume = _AudioSource.Volume;
        _OriginalMaxDistance = _AudioSource.MaxDistance;
        _SignalBus.Subscribe<VolumeChangedSignal>(OnVolumeChanged, this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (AudioGroup == AudioGroup.SFX)
            _AudioSource.MaxDistance = _OriginalMaxDistance * _AudioService.SFXMaxDistanceMultiplier;
        _groupVolume = _VolumeMult = _AudioService.VolumeOf(AudioGroup);
        _fade = 1;
        Strength = 1;
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();

        // What fades out must not rise again, even if its group does.
        if (_VolumeMult == _groupVolume || _Stopped)
            return;

        _VolumeMult = MathX.MoveTowards(_VolumeMult, _groupVolume, Swell * Clock.RealDelta);
        ApplyVolume();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _SignalBus.UnSubscribe<VolumeChangedSignal>(this);
    }

    private void OnVolumeChanged(VolumeChangedSignal signal)
    {
        if (signal.Group == AudioGroup)
            _groupVolume = signal.Volume;
    }

    private IEnumerator FadeTo(float fade)
    {
        while (_fade != fade)
        {
            yield return null;
            SetFade(MathX.MoveTowards(_fade, fade, Clock.RealDelta / FadeTime));
        }
    }

    private void SetFade(float fade)
    {
        _fade = fade;
        ApplyVolume();
    }

    private void ApplyVolume() => _AudioSource.Volume = CurrnetVolume * Strength * _fade;
}
