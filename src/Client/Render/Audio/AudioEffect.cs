using System.Collections;
using Brakmoor.Client.Content.Sounds;
using Tools.GameSettings;

namespace Brakmoor.Client.Render.Audio;

/// <summary>A pooled sound. It fades out when the scene changes or its group is switched off, and frees itself when it is over.</summary>
public abstract class AudioEffect : Component
{
    [Dependency] protected readonly AudioService _AudioService = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    /// <summary>Raised when it has ended or was stopped. The instance may be reused from then on, so drop any reference.</summary>
    public event Action<AudioEffect>? OnFinishedPlaying;

    public AudioGroup AudioGroup { get; init; }

    /// <summary>The name of its track.</summary>
    public string Name { get; private set; } = "";

    public virtual float FadeTime => 1;

    public abstract bool IsPlaying { get; }

    /// <summary>Also true while it fades out.</summary>
    protected bool _Stopped { get; private set; }

    private GameSetting<bool> AudioSetting => _AudioService.SettingOf(AudioGroup);

    public void Play(bool rise)
    {
        StopRoutines();
        if (rise)
        {
            StartRoutine(PlayAndRiseTask());
            return;
        }

        ResetVolume();
        PlayAudio();
    }

    public void Stop(bool fade)
    {
        if (_Stopped)
            return;

        _Stopped = true;
        OnFinishedPlaying?.Invoke(this);
        StopRoutines();
        if (fade && SceneObject.IsActiveInHierarchy)
            StartRoutine(FadeAndStopTask());
        else
            Free();
    }

    public void OnGameProgressChangedEvent(bool gameInProgress)
    {
        if (!gameInProgress)
            Stop(fade: true);
    }

    public abstract void StopAudio();

    protected abstract void PlayAudio();

    protected abstract void ResetVolume();

    protected abstract IEnumerator PlayAndRiseTask();

    /// <summary>Ends with <see cref="Free"/>.</summary>
    protected abstract IEnumerator FadeAndStopTask();

    protected void Free()
    {
        StopAudio();
        SceneObject.IsActive = false;
    }

    protected override void OnCreated()
    {
        this.Inject();
        Name = SceneObject.Name;

        // Subscribed once per instance, not per play: every shot is a play, and subscribing allocates.
        AudioSetting.OnSettingApplied += OnAudioSettingApplied;
        World.Scenes.ActiveChanged += OnActiveSceneChanged;
    }

    protected override void OnEnabled() => _Stopped = false;

    protected override void OnLateUpdate()
    {
        if (!IsPlaying)
            Stop(fade: false);
    }

    protected override void OnDestroyed()
    {
        AudioSetting.OnSettingApplied -= OnAudioSettingApplied;
        World.Scenes.ActiveChanged -= OnActiveSceneChanged;
        _AudioService.AudioPool.RemoveFromPool(this);
    }

    private void OnActiveSceneChanged(Scene scene)
    {
        bool goesOn = AudioGroup == AudioGroup.Music && SceneSounds.KeepsMusic(scene);
        if (IsRunning && !goesOn)
            Stop(fade: true);
    }

    private void OnAudioSettingApplied()
    {
        if (IsRunning && !AudioSetting.AppliedValue)
            Stop(fade: true);
    }
}
