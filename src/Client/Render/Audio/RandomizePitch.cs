using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Assigns a random pitch to the object's audio source each time it is enabled.</summary>
public sealed class RandomizePitch : Component
{
    public (float Min, float Max) PitchRange { get; init; } = (1, 1);

    protected override void OnEnabled() =>
        SceneObject.Get<AudioSource>()?.Pitch = World.Audio.Random.Range(PitchRange.Min, PitchRange.Max);
}
