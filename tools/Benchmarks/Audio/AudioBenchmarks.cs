using BenchmarkDotNet.Attributes;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;
using Brakmoor.Engine.Resources;
using Brakmoor.Engine.Scenes;

namespace Brakmoor.Benchmarks;

/// <summary>
/// A hundred sources, twice as many as there are voices: what they cost the game's frame, and what the device's thread needs
/// for the 20 ms of that frame. Neither may allocate.
/// </summary>
public class AudioBenchmarks
{
    private const int Sources = 100;

    private readonly World _unheard = new(), _heard = new();
    private readonly Mixer _mixer = new();
    private readonly Vector2[] _output = new Vector2[Signal.Count(Clock.Step)];

    [GlobalSetup]
    public void Fill()
    {
        var studio = new ClipRenderer(new BakedFiles(null));
        var clip = new AudioClip(new Recipe("Rumble", 2, take => take.Pink()) { Loops = true });
        studio.Record(clip);
        _heard.Audio.Connect(_mixer, studio);
        foreach (var world in (World[])[_unheard, _heard])
        {
            for (int i = 0; i < Sources; i++)
            {
                var source = new AudioSource { Clip = clip, Loops = true, Pitch = 0.9f + i * 0.002f, PlaysOnEnable = true };
                world.Add(new SceneObject { At = new(i - Sources / 2, 0, 10), Components = [source] });
            }
            world.Frame(Clock.Step);
        }
    }

    [Benchmark(Baseline = true)]
    public void FrameWithoutDevice() => _unheard.Frame(Clock.Step);

    [Benchmark]
    public void FrameWithDevice() => _heard.Frame(Clock.Step);

    [Benchmark]
    public void MixAllVoices() => _mixer.Mix(_output);
}
