/*
 * Builds a page with a button for each recipe, a title, a chart and a carousel, all around a
 * single audio source. A click leads to Play, which renders the clip, charts it and then plays it
 * through that source, while the carousel moves the same source around the listener.
 */
using Brakmoor.Client.Content.Sounds;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Audio;

/// <summary>Every sound of the game, to be heard and to be looked at.</summary>
internal sealed class SoundPage : Element
{
    private readonly AudioSource _source = new();
    private readonly Heading _name;
    private readonly SoundChart _chart;

    private SoundPage()
    {
        Inset = 0;
        Flow = Flow.Column;
        Padding = 64;
        Gap = Space.Part;
        // Clips that share a recipe get one button, which plays the first of them. The title and
        // the chart are stored in their fields on the way, so Play may be called only after this.
        Children =
        [
            new Grid(columns: 7) { Gap = 6, Children = [.. SoundBank.All.DistinctBy(clip => clip.Recipe).Select(ButtonFor)] },
            _name = new Heading(),
            new Row { Gap = Space.Part, Grow = 1, Children = [_chart = new SoundChart { Grow = 1 }, new Carousel(_source)] },
        ];
    }

    [Page("sound", "Click a sound to hear it and see its wave and spectrum. The switch lets it circle the listener.")]
    private static void Show(World world)
    {
        var page = new SoundPage();
        // The listener and the source join the world before the first clip is played, so the page
        // opens with a sound.
        world.Add(new AudioListener());
        world.Add(page._source);
        world.Add(new Canvas { Children = [page] });
        page.Play(SoundBank.Clips("VehicleDestroyed")[0]);
    }

    private SceneObject ButtonFor(AudioClip clip) =>
        new Button { Caption = { Value = clip.Recipe.Name, IsActive = true }, Height = 44, Clicked = () => Play(clip) };

    private void Play(AudioClip clip)
    {
        // Rendered here and now, so that the charts are there without a sound device, too.
        _source.Stop();
        using var studio = new ClipRenderer(BakeCache.Shared.Files);
        studio.Record(clip);
        // Recording the clip comes first, because the chart reads the samples from it.
        _chart.Show(clip.Recording!);
        _name.Value = $"{clip.Name}, {clip.Seconds:0.00} s";

        _source.Clip = clip;
        _source.Loops = clip.Recipe.Loops;
        _source.Play();
    }
}
