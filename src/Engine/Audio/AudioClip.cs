using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Engine.Audio;

/// <summary>A sound that a source can play. It is silent, and takes no memory, until a <see cref="ClipRenderer"/> renders it.</summary>
public sealed class AudioClip(Recipe recipe, int variant = 0)
{
    private const double LongSeconds = 10;

    private volatile Recording? _recording;

    public string Name { get; } = recipe.Variants == 1 ? recipe.Name : $"{recipe.Name}{variant + 1}";

    public Recipe Recipe => recipe;

    public Recording? Recording { get => _recording; internal set => _recording = value; }

    /// <summary>Before it is rendered this is the recipe's length, which excludes the reverb tail.</summary>
    public double Seconds => Recording?.Seconds ?? recipe.Seconds;

    /// <summary>Music and ambiences take megabytes, so they are in memory only while they play.</summary>
    public bool IsLong => recipe.Seconds > LongSeconds;

    /// <summary>A clip for each of a recipe's variants.</summary>
    public static AudioClip[] AllOf(Recipe recipe) => [.. Enumerable.Range(0, recipe.Variants).Select(i => new AudioClip(recipe, i))];

    public override string ToString() => Name;

    internal Recording Render() => Recording.Of(recipe.Render(variant));
}
