using Brakmoor.Engine.Audio;

namespace Brakmoor.Client.Render.Audio;

/// <summary>Gives the source on its object one of the clips, each time it is switched on.</summary>
public sealed class RandomizeClip : Component
{
    public AudioClip[] Clips { get; init; } = [];

    protected override void OnEnabled()
    {
        if (Clips.Length > 0)
            SceneObject.Get<AudioSource>()?.Clip = World.Audio.Random.Pick(Clips);
    }
}
