using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Assigns a random clip to the object's audio source each time it is enabled.</summary>
public sealed class RandomizeClip : Component
{
    public AudioClip[] Clips { get; init; } = [];

    protected override void OnEnabled()
    {
        if (Clips.Length > 0)
            SceneObject.Get<AudioSource>()?.Clip = World.Audio.Random.Pick(Clips);
    }
}
