namespace Brakmoor.Engine.Animation;

/// <summary>Plays one clip: a cut scene, or the swing of a sign.</summary>
public sealed class Timeline(Clip clip) : Component
{
    private float _time;

    public event Action? Played;

    /// <summary>Raised once per playback, when it ends, is stopped or is disabled.</summary>
    public event Action? Stopped;

    public Clip Clip => clip;
    public bool PlaysWhenEnabled { get; init; }

    /// <summary>Keeps playing while game time is paused.</summary>
    public bool UsesRealTime { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Setting it seeks without calling markers; seeking to the end stops the playback.</summary>
    public float Time
    {
        get => _time;
        set
        {
            _time = MathX.Clamp(value, 0, clip.Length);
            clip.Show(_time);
            StopAtEnd();
        }
    }

    /// <summary>Plays from the start, unless already playing.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;

        IsPlaying = true;
        Played.CallEach();
        _time = 0;
        clip.Show(0);
    }

    /// <summary>Stops and leaves the animated values as they are.</summary>
    public void Stop()
    {
        if (!IsPlaying)
            return;

        IsPlaying = false;
        Stopped.CallEach();
    }

    protected override void OnEnabled()
    {
        if (PlaysWhenEnabled)
            Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;

        float from = _time, to = clip.Advance(from, UsesRealTime ? Clock.RealDelta : Clock.Delta);
        if (_time == from)   // unless a marker has jumped elsewhere
            _time = to;
        StopAtEnd();
    }

    protected override void OnDisabled() => Stop();

    private void StopAtEnd()
    {
        if (!clip.IsLooping && _time >= clip.Length)
            Stop();
    }
}
