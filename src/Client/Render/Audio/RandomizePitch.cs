using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Gives the source on its object another pitch, each time it is switched on.</summary>
public sealed class RandomizePitch : Component
{
    public (float Min, float Max) PitchRange { get; init; } = (1, 1);

    protected override void OnEnabled() =>
        SceneObject.Get<AudioSource>()?.Pitch = World.Audio.Random.Range(PitchRange.Min, PitchRange.Max);
}
