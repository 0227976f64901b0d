namespace Brakmoor.Engine.Audio;

/// <summary>
/// Plays a clip at the position of its object, in real time. Playback advances whether or not it is audible, and
/// stops when the source is disabled.
/// </summary>
public sealed class AudioSource : Component
{
    private const float HighestPitch = 8;

    /// <summary>The max panning: the other ear always hears some of the sound.</summary>
    private const float Width = 0.75f;

    /// <summary>The fraction of the max distance from which a sound fades to silence.</summary>
    private const float FadesFrom = 0.6f;

    /// <summary>What the next <see cref="Play"/> plays.</summary>
    public AudioClip? Clip { get; set; }

    /// <summary>0 to 1.</summary>
    public float Volume { get; set => field = MathX.Clamp01(value); } = 1;

    /// <summary>The playback speed: 2 is an octave up.</summary>
    public float Pitch { get; set => field = MathX.Clamp(value, 0, HighestPitch); } = 1;

    public bool Loops { get; set; }

    public bool PlaysOnEnable { get; set; }

    /// <summary>If false, the sound is the same everywhere, like music.</summary>
    public bool IsPositional { get; set; } = true;

    /// <summary>The volume is full up to this distance, and half at twice this distance.</summary>
    public float MinDistance { get; set; } = 12;

    /// <summary>The sound is inaudible beyond this distance.</summary>
    public float MaxDistance { get; set; } = 100;

    public bool IsPlaying => Playing != null;

    /// <summary>The seconds of the clip that have been played.</summary>
    public double Time { get; internal set; }

    internal AudioClip? Playing { get; set; }

    /// <summary>The index of the mixer voice that plays it.</summary>
    internal int? Voice { get; set; }

    /// <summary>True in the frame in which it started, when none of it has been played yet.</summary>
    internal bool IsNew { get; set; }

    /// <summary>Plays from the beginning, even if already playing. Does nothing while disabled or without a clip.</summary>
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

    /// <summary>The gain for the left and the right ear. A position that is not a number is inaudible.</summary>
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

        // A source that passes through the listener pans smoothly instead of jumping.
        float side = Width * Vector3.Dot(offset, right) / MathF.Max(distance, 1);
        return float.IsFinite(side) ? Vector2.SquareRoot(new Vector2(1 - side, 1 + side)) * share : Vector2.Zero;
    }
}
