using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Engine.Tests.Audio;

public sealed class AudioTests : WorldTest
{
    private const int FrameSamples = Signal.Rate / 50;

    private readonly Mixer _mixer = new();
    private readonly ClipRenderer _renderer = new(new BakedFiles(null));

    [Theory]
    [InlineData(1, 25)]
    [InlineData(0.5f, 50)]
    public void Without_a_device_a_sound_ends_on_time_and_is_never_rendered(float pitch, int frames)
    {
        var clip = new AudioClip(new Recipe("Unheard", 0.5, take => take.White()));
        var source = World.Add(new AudioSource { Clip = clip, Pitch = pitch, PlaysOnEnable = true });
        World.Audio.Prepare(clip);
        World.Clock.Scale = 0;

        Step(frames);
        Assert.True(source.IsPlaying);
        Step();
        Assert.False(source.IsPlaying);
        Assert.Null(clip.Recording);
    }

    [Theory]
    [InlineData(0, 10, 1, 1)]
    [InlineData(0, 24, 0.5f, 0.5f)]
    [InlineData(0, 100, 0, 0)]
    [InlineData(10, 0, 0.5f, 1.32f)]
    [InlineData(-10, 0, 1.32f, 0.5f)]
    public void A_sound_is_heard_from_where_it_is(float toTheRight, float ahead, float left, float right)
    {
        var ears = World.Add(new SceneObject { At = new(50, 0, 0), Turned = new(0, 180, 0), Components = [new AudioListener()] });
        var source = Play(Hum());
        source.IsPositional = false;
        float full = Peak(Hear(5)).X;

        source.IsPositional = true;
        source.Transform.Position = ears.Transform.TransformPoint(new(toTheRight, 0, ahead));
        Hear(5);

        var heard = Peak(Hear(5)) / full;
        Assert.Equal(left, heard.X, 0.01);
        Assert.Equal(right, heard.Y, 0.01);
    }

    [Fact]
    public void Nothing_clicks_when_a_loop_goes_round_jumps_in_volume_restarts_or_is_switched_off()
    {
        var source = Play(Hum());
        List<Vector2> heard = [Vector2.Zero, .. Hear(26)];
        float ownStep = LargestStep(heard[FrameSamples..(4 * FrameSamples)]);
        Action[] changes =
        [
            () => source.Volume = 0, () => source.Volume = 1, source.Play,
            () => _mixer.IsHushed = true, () => _mixer.IsHushed = false, () => source.SceneObject.IsActive = false,
        ];
        foreach (var change in changes)
        {
            change();
            heard.AddRange(Hear(6));
        }

        Assert.InRange(LargestStep(heard), ownStep, 2 * ownStep);
        Assert.Equal(Vector2.Zero, heard[^1]);
        Assert.False(source.IsPlaying);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void After_a_hush_only_new_sounds_are_heard(bool isNew)
    {
        var source = Play(Hum());
        Hear(5);
        _mixer.IsHushed = true;
        Hear(5);

        _mixer.IsHushed = false;
        if (isNew)
            source.Play();

        Assert.Equal(isNew, Peak(Hear(5)) != Vector2.Zero);
    }

    [Fact]
    public void A_device_that_returns_goes_on_where_the_sounds_are_by_now()
    {
        var source = Play(Hum(loops: false));
        Hear(1);
        World.Run(1);
        World.Audio.Resume();

        Assert.False(source.IsPlaying);
        Assert.Equal(Vector2.Zero, Peak(Hear(5)[(3 * FrameSamples)..]));
    }

    [Fact]
    public void A_short_sound_is_heard_whole_although_a_long_frame_ends_it_early()
    {
        var source = Play(Hum(loops: false));
        World.Frame(0);
        World.Frame(1);

        Assert.False(source.IsPlaying);
        Assert.True(Peak(Hear(4)[^FrameSamples..]).X > 0.05f);
    }

    [Fact]
    public void With_too_many_sounds_the_quietest_pause_and_return_and_nothing_clips()
    {
        var clip = Hum();
        var crowd = Enumerable.Range(0, Mixer.VoiceCount).Select(_ => Play(clip, new(0, 0, 40))).ToList();
        Assert.InRange(Peak(Hear(5)).X, 0.95f * Mixer.Ceiling, Mixer.Ceiling + 1e-6f);

        crowd.ForEach(source => source.Volume = 0);
        Hear(50);
        var near = Play(clip);
        Assert.True(Peak(Hear(5)).X > 0.05f);

        near.Stop();
        Hear(5);
        Assert.All(crowd, source =>
        {
            source.Volume = 1;
            Assert.True(Peak(Hear(2)).X > 0.02f);
            source.Volume = 0;
            Hear(2);
        });
    }

    [Fact]
    public void A_clip_that_is_recorded_late_sets_in_and_a_long_one_leaves_memory_when_it_stops()
    {
        var clip = new AudioClip(new Recipe("Long", 11, take => take.Sine(110)) { Loops = true });
        var source = Play(clip);
        Assert.Equal(Vector2.Zero, Peak(Hear(3)));

        _renderer.Open();
        Assert.True(SpinWait.SpinUntil(() => clip.Recording != null, TimeSpan.FromSeconds(30)));
        Assert.NotEqual(Vector2.Zero, Peak(Hear(3)));

        source.Stop();
        Assert.Null(clip.Recording);
    }

    [Fact]
    public void A_shot_does_not_wait_for_music_that_is_still_being_rendered()
    {
        var shot = new AudioClip(new Recipe("Shot", 0.1, take => take.White()));
        var music = new AudioClip(new Recipe("Music", 11, take =>
        {
            WaitForShot();
            return take.Sine(110);
        }));
        Play(music);
        Play(shot);

        _renderer.Open();
        Assert.True(WaitForShot(seconds: 30));

        bool WaitForShot(int seconds = 60) => SpinWait.SpinUntil(() => shot.Recording != null, TimeSpan.FromSeconds(seconds));
    }

    [Fact]
    public void A_recording_comes_from_its_file_unless_that_is_damaged()
    {
        using var folder = new TemporaryFolder();
        using var renderer = new ClipRenderer(new BakedFiles(folder.Path));
        int renderings = 0;
        var recipe = new Recipe("Hiss", 0.1, take =>
        {
            renderings++;
            return take.White().Pan(0.5);
        });

        float[] first = Record();
        Assert.Equal(first, Record());
        Assert.Equal(1, renderings);

        string file = Directory.GetFiles(folder.Path).Single();
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^100]);
        Assert.Equal(first, Record());
        Assert.Equal(2, renderings);

        float[] Record()
        {
            var clip = new AudioClip(recipe);
            renderer.Record(clip);
            return [.. Enumerable.Range(0, clip.Recording!.Length).Select(i => clip.Recording[i, channel: 1])];
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var clip = Hum();
        for (int i = 0; i < 2 * Mixer.VoiceCount; i++)
            Play(clip, new(i, 0, 0));
        var output = new Vector2[FrameSamples];
        Hear(3);

        Assert.Equal(0, Allocations.Of(() =>
        {
            Step();
            _mixer.Mix(output);
        }));
    }

    public override void Dispose()
    {
        _renderer.Dispose();
        base.Dispose();
    }

    /// <summary>A low tone that does not pass through zero where frames end, so that any cut would show.</summary>
    private AudioClip Hum(bool loops = true)
    {
        var clip = new AudioClip(new Recipe("Hum", 0.25, take => take.Triangle(112)) { Loops = loops });
        _renderer.Record(clip);
        return clip;
    }

    private AudioSource Play(AudioClip clip, Vector3 at = default)
    {
        if (World.Find<AudioSource>() == null)
            World.Audio.Connect(_mixer, _renderer);

        var source = new AudioSource { Clip = clip, Loops = clip.Recipe.Loops, PlaysOnEnable = true };
        World.Add(new SceneObject { At = at, Components = [source] });
        return source;
    }

    private Vector2[] Hear(int frames)
    {
        var heard = new Vector2[frames * FrameSamples];
        for (int frame = 0; frame < frames; frame++)
        {
            Step();
            _mixer.Mix(heard.AsSpan(frame * FrameSamples, FrameSamples));
        }
        return heard;
    }

    private static Vector2 Peak(Vector2[] samples) => samples.Select(Vector2.Abs).Aggregate(Vector2.Max);

    private static float LargestStep(List<Vector2> samples) => samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(a.X - b.X)).Max();
}
