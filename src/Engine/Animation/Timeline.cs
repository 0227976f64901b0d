namespace Brakmoor.Engine.Animation;

/// <summary>Plays one clip: a cut scene, or the swing of a sign.</summary>
public sealed class Timeline(Clip clip) : Component
{
    private float _time;

    public event Action? Played;

    /// <summary>Once for each play: it came to its end, was stopped, or was switched off.</summary>
    public event Action? Stopped;

    public Clip Clip => clip;
    public bool PlaysWhenEnabled { get; init; }

    /// <summary>Runs on when the game's time stands still.</summary>
    public bool UsesRealTime { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Setting it jumps, past any markers on the way; a jump to the end ends the play.</summary>
    public float Time
    {
        get => _time;
        set
        {
            clip.Show(_time = MathX.Clamp(value, 0, clip.Length));
            StopAtEnd();
        }
    }

    /// <summary>Begins from the start, unless it is playing already.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;

        IsPlaying = true;
        Played.CallEach();
        clip.Show(_time = 0);
    }

    /// <summary>Leaves everything as it is now.</summary>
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
