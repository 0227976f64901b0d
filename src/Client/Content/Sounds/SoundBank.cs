using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Every sound of the game, as clips by the name of their recipe.</summary>
public static class SoundBank
{
    // Rendered in the order in which a new player needs them. A sound that is played jumps the queue.
    private static readonly Recipe[] Recipes =
    [
        .. Interface.All, .. Guns.All, .. Rockets.All, .. Flames.All, .. Lasers.All, .. Hits.All, .. Driving.All,
        .. Breaking.All, .. Abilities.All, .. Fanfares.All, .. Songs.All, .. Ambience.All,
    ];

    public static IReadOnlyList<AudioClip> All { get; } = [.. Recipes.SelectMany(AudioClip.AllOf)];

    /// <summary>The sounds of the interface, which are ready in a moment.</summary>
    public static IEnumerable<AudioClip> First => All.Where(clip => Interface.All.Contains(clip.Recipe));

    /// <summary>The variants of one sound.</summary>
    public static AudioClip[] Clips(string name) =>
        All.Where(clip => clip.Recipe.Name == name).ToArray() is [_, ..] clips
            ? clips
            : throw new KeyNotFoundException($"There is no recipe for the sound \"{name}\".");
}
