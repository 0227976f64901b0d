using Brakmoor.Engine.Animation;

namespace Brakmoor.Engine.Tests.Animation;

public sealed class AnimationTests : WorldTest
{
    private readonly List<string> _calls = [];

    [Theory]
    [InlineData(false, "played, begin, half, end, stopped")]
    [InlineData(true, "played, begin, half, end, begin, half, end, begin")]
    public void Each_marker_of_a_clip_is_called_once_per_loop(bool isLooping, string calls)
    {
        var clip = new Clip("Scene", 1) { IsLooping = isLooping, Markers = [Mark(0, "begin"), Mark(0.5f, "half"), Mark(1, "end")] };
        var timeline = Play(clip);
        World.Run(2.3f, framesPerSecond: 13);
        Assert.Equal(calls, string.Join(", ", _calls));
        Assert.Equal(isLooping, timeline.IsPlaying);
    }

    [Fact]
    public void Skipping_to_the_end_applies_the_last_state_and_stops_once_without_calling_markers()
    {
        SceneObject bars = World.Add(new SceneObject { IsActive = false }), camera = World.Add(new SceneObject());
        var way = Track.Move(camera, PoseKey.Looking(0, Vector3.Zero, Vector3.UnitZ), PoseKey.Looking(5, Vector3.One, Vector3.Zero));
        var timeline = Play(new Clip("Scene", 5) { Tracks = [Track.Switch(bars, 0, 5), way], Markers = [Mark(3, "dialog")] });
        Step();
        Assert.True(bars.IsActive);

        timeline.Time = 5;
        Step();
        Assert.False(bars.IsActive);
        Assert.Equal(Vector3.One, camera.Transform.Position);
        Assert.Equal(["played", "stopped"], _calls);
    }

    [Fact]
    public void An_animator_follows_its_parameter_through_a_clip_also_while_the_game_stands_still()
    {
        float alpha = 0;
        var fadeIn = new Clip("Appearing", 0.2f) { Tracks = [Track.Number(Curve.Linear((0, 0), (0.2f, 1)), value => alpha = value)] };
        var animator = World.Add(new Animator
        {
            UsesRealTime = true,
            States = [new Clip("Hidden"), fadeIn, new Clip("Shown")],
            Transitions = [new("Hidden", "Appearing", "Visible"), new("Appearing", "Shown")],
        });
        World.Clock.Scale = 0;
        Step(3);
        animator.Set("Visible", true);
        Step(5);
        Assert.Equal(0.5f, alpha, 3);

        Step(10);
        Assert.Equal(("Shown", 1), (animator.State.Name, alpha));
    }

    [Fact]
    public void A_state_that_a_marker_begins_plays_from_its_start()
    {
        Animator? animator = null;
        var first = new Clip("First", 1) { Markers = [new(0.5f, () => animator?.Play("Second"))] };
        animator = World.Add(new Animator { States = [first, new Clip("Second", 0.2f) { Markers = [Mark(0.1f, "heard")] }] });

        World.Run(1);

        Assert.Equal(["heard"], _calls);
    }

    private Marker Mark(float time, string name) => new(time, () => _calls.Add(name));

    private Timeline Play(Clip clip)
    {
        var timeline = World.Add(new Timeline(clip));
        timeline.Played += () => _calls.Add("played");
        timeline.Stopped += () => _calls.Add("stopped");
        timeline.Play();
        return timeline;
    }
}
