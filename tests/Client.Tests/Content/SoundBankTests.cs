/*
 * Checks that sound recipes, tracks and the names that weapons use fit together, and that the
 * rendered sounds are well formed. Most tests compare lists of names from SoundBank, Mix,
 * WeaponEffects and the track resources. The last one renders the short recipes and measures their
 * samples.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Tests.Content;

public sealed class SoundBankTests : GameTest
{
    [Fact]
    public void Every_recipe_is_used_by_exactly_one_track()
    {
        var tracks = World.Resources.LoadAll<SceneObject>(AudioService.TracksFolder.TrimEnd('/'));
        // A track with a RandomizeClip counts by that component's clips alone; otherwise each
        // AudioSource is a layer with one clip.
        var clips = tracks.SelectMany(track =>
            track.Get<RandomizeClip>()?.Clips ?? track.AllBelow<AudioSource>().Select(layer => layer.Clip!));

        // Neither list is made distinct, so a clip used twice fails just like one that is not
        // used.
        Assert.Equal(SoundBank.All.Select(clip => clip.Name).Order(), clips.Select(clip => clip.Name).Order());
    }

    [Fact]
    public void Looping_tracks_use_looping_recipes()
    {
        var loops = Mix.All.Where(mix => mix.Loops).SelectMany(mix => mix.Tracks);
        Assert.All(loops, name => Assert.True(SoundBank.Clips(name)[0].Recipe.Loops));
    }

    [Fact]
    public void Every_sound_that_a_weapon_names_has_a_track()
    {
        // Reflection finds the public static presets, so a new one is checked without being listed
        // here. Except drops the empty names and repeats.
        var weapons = typeof(WeaponEffects).GetFields().Select(field => field.GetValue(null)).OfType<WeaponEffects>();
        string[] names =
            [.. weapons.SelectMany(effects => (string[])[effects.ShotSound, effects.Hit.SoundId, effects.Miss.SoundId]).Except([""])];

        Assert.NotEmpty(names);
        Assert.Empty(names.Except(Mix.All.SelectMany(mix => mix.Tracks)));
    }

    [Fact]
    public void The_written_music_can_be_read() =>
        Assert.All([MenuMusic.Song, IronReel.Song, ScrapyardJig.Song], song => Assert.NotEmpty(new Score(song, new Take(1)).Read()));

    // Music and ambiences use the same mastering, and would take half a minute.
    [Fact]
    public void Sounds_are_as_loud_as_they_should_be_stay_below_full_scale_and_loop_without_a_seam()
    {
        var recipes = SoundBank.All.Where(clip => !clip.IsLong).Select(clip => clip.Recipe).Distinct();
        Assert.All(recipes, recipe =>
        {
            var sound = recipe.Render();
            float[] samples = sound.Left.Samples;
            // A recipe set to -20 may measure from -21.5 to -19.8.
            Assert.InRange(Loudness.Of(sound), recipe.Loudness - 1.5, recipe.Loudness + 0.2);
            Assert.InRange(samples.Concat(sound.Right.Samples).Max(MathF.Abs), 0, 0.9f);

            // The jump from the last sample back to the first may be as large as the sound's own
            // steps at the 99.9% mark: of 10,500 sorted steps, the one at index 10,489. A sound
            // that does not loop must start and end at nearly the same value.
            float[] steps = [.. samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(a - b)).Order()];
            Assert.InRange(MathF.Abs(samples[0] - samples[^1]), 0, recipe.Loops ? steps[(int)(steps.Length * 0.999)] : 0.001f);
        });
    }
}
