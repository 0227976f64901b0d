namespace Brakmoor.Client.Render.Effects;

/// <summary>Runs a fraction from 0 to exactly 1 over a lifetime. Subclasses decide what the fraction means.</summary>
public abstract class VFXAnimation : Component, IPlayableVFX
{
    private float _Lifetime, _timeLeft;
    private int _startFrame;

    /// <summary>Plays whenever it is enabled.</summary>
    public bool PlayOnAwake { get; init; } = true;

    /// <summary>Seconds of game time. A change takes effect on the next play.</summary>
    public float Lifetime { get; set; }

    public bool IsPlaying { get; private set; }

    public virtual void Play()
    {
        _timeLeft = _Lifetime = Lifetime;
        _startFrame = Clock.Frame;
        Show();
    }

    /// <summary>It keeps the fraction that it has reached.</summary>
    public virtual void Stop() => IsPlaying = false;

    protected abstract void SetAnimationFraction(float fraction);

    protected override void OnEnabled()
    {
        if (PlayOnAwake)
            Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying || Clock.Frame == _startFrame)
            return;

        _timeLeft -= Clock.Delta;
        Show();
    }

    protected override void OnDisabled() => Stop();

    private void Show()
    {
        IsPlaying = _timeLeft > 0;
        SetAnimationFraction(IsPlaying ? 1 - _timeLeft / _Lifetime : 1);
    }
}
