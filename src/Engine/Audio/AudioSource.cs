namespace Brakmoor.Engine.Audio;

/// <summary>
/// Plays a clip at the place of its object, in real time. It plays and ends whether or not anybody can hear it, and it
/// stops when it is switched off.
/// </summary>
public sealed class AudioSource : Component
{
    private const float HighestPitch = 8;

    /// <summary>How far to one side a sound can get: the other ear always hears some of it.</summary>
    private const float Width = 0.75f;

    /// <summary>The part of its reach from which a sound fades away altogether.</summary>
    private const float FadesFrom = 0.6f;

    /// <summary>What the next <see cref="Play"/> plays.</summary>
    public AudioClip? Clip { get; set; }

    /// <summary>0 to 1.</summary>
    public float Volume { get; set => field = MathX.Clamp01(value); } = 1;

    /// <summary>The speed of playing: 2 is an octave up.</summary>
    public float Pitch { get; set => field = MathX.Clamp(value, 0, HighestPitch); } = 1;

    public bool Loops { get; set; }

    public bool PlaysOnEnable { get; set; }

    /// <summary>Off, it is heard alike everywhere, as music is.</summary>
    public bool IsPositional { get; set; } = true;

    /// <summary>Up to here it has its full volume; twice as far away, half of it.</summary>
    public float MinDistance { get; set; } = 12;

    /// <summary>From here on it is not heard.</summary>
    public float MaxDistance { get; set; } = 100;

    public bool IsPlaying => Playing != null;

    /// <summary>The seconds of the clip that have been played.</summary>
    public double Time { get; internal set; }

    internal AudioClip? Playing { get; set; }

    /// <summary>The number of the mixer's voice that it is heard through.</summary>
    internal int? Voice { get; set; }

    /// <summary>It has begun in this frame, so none of it has been played.</summary>
    internal bool IsNew { get; set; }

    /// <summary>Starts from the beginning, also if it is playing. Nothing happens while it is switched off or has no clip.</summary>
    public void Play()
    {
        Stop();
        if (IsRunning && Clip != null)
            World.Audio.Start(this, Clip);
    }

    public void Stop()
    {
        if (IsPlaying)
            World.Audio.Stop(this);
    }

    protected override void OnEnabled()
    {
        if (PlaysOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop();

    /// <summary>The share of it that reaches the left and the right ear. A place that is not a number is out of reach.</summary>
    internal Vector2 ShareAt(Vector3 head, Vector3 right)
    {
        if (!IsPositional)
            return Vector2.One;

        var offset = Transform.Position - head;
        float distance = offset.Length();
        if (!(distance < MaxDistance))
            return Vector2.Zero;

        float near = distance <= MinDistance ? 1 : MinDistance / distance;
        float share = near * (1 - MathX.SmoothStep(MaxDistance * FadesFrom, MaxDistance, distance));

        // What passes through the head moves from ear to ear, and does not jump.
        float side = Width * Vector3.Dot(offset, right) / MathF.Max(distance, 1);
        return float.IsFinite(side) ? Vector2.SquareRoot(new Vector2(1 - side, 1 + side)) * share : Vector2.Zero;
    }
}
