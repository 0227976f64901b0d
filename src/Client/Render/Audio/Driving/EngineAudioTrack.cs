using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>One layer of an engine's sound: the loop on its object, whose volume and pitch follow the engine's speed.</summary>
public sealed class EngineAudioTrack : Component
{
    private AudioSource? _AudioSource;

    /// <summary>The part of the engine's range over which the curves run.</summary>
    public (float Min, float Max) Range { get; init; } = (0, 1);

    public float VolumeMult { get; init; } = 1;
    public required Curve Volume { get; init; }
    public required Curve Pitch { get; init; }

    public bool IsPlaying => _AudioSource is { IsPlaying: true };

    /// <param name="strength">The volume factor of the whole engine.</param>
    public void SetFraction(float fraction, float strength = 1)
    {
        if (_AudioSource == null)
            return;

        float place = MathX.InverseLerp(Range.Min, Range.Max, fraction);
        _AudioSource.Volume = Volume.Evaluate(place) * VolumeMult * strength;
        _AudioSource.Pitch = Pitch.Evaluate(place);
    }

    protected override void OnCreated() => _AudioSource = SceneObject.Get<AudioSource>();

    protected override void OnEnabled() => SetFraction(0);
}
