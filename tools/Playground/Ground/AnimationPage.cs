using Brakmoor.Client.Render;
using Brakmoor.Engine.Animation;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Ground;

/// <summary>A timeline and an animator.</summary>
internal static class AnimationPage
{
    private const string Raised = "Raised";

    [Page("animation", "A timeline flies the camera, switches a crawler and calls markers; an animator raises the other.", Seconds = 3)]
    private static void Show(World world)
    {
        List<string> markers = [];
        world.Add(Samples.Yard());
        var timeline = world.Add(new Timeline(CutScene(world, markers)) { PlaysWhenEnabled = true });
        var lift = Lift(world.Add(Samples.Crawler(Samples.Paint(), new Vector3(2.5f, 0, 0))));
        lift.Set(Raised, true);
        Readout.Show(
            world,
            new Readout(
                "Timeline",
                () => [$"{timeline.Time:0.0} s of {timeline.Clip.Length}", .. markers.TakeLast(2)],
                ("Play", timeline.Play),
                ("Skip", () => timeline.Time = timeline.Clip.Length)),
            new Readout("Animator", () => [$"State: {lift.State.Name}"], ("Raise or lower", () => lift.Set(Raised, !lift.Is(Raised)))));
    }

    private static Clip CutScene(World world, List<string> markers)
    {
        var camera = world.Add(Lenses.ForBattle(new Camera()));
        var guest = world.Add(Samples.Crawler(Samples.Paint(), new Vector3(-2.5f, 0, 0)));
        var middle = new Vector3(0, 2.5f, 0);
        return new Clip("Fly-by", 6)
        {
            Tracks =
            [
                Track.Move(
                    camera,
                    PoseKey.Looking(0, new(-12, 2, -4), middle),
                    PoseKey.Looking(3, new(0, 3, -9), middle),
                    PoseKey.Looking(6, new(11, 6, -5), middle)),
                Track.Switch(guest, from: 1, until: 5),
            ],
            Markers = [new(1, () => markers.Add("1 s: the guest comes")), new(5, () => markers.Add("5 s: the guest goes"))],
        };
    }

    private static Animator Lift(SceneObject crawler)
    {
        return crawler.AddComponent(new Animator
        {
            States = [new Clip("Down"), Way("Rising", 0, 1.2f), new Clip("Up"), Way("Sinking", 1.2f, 0)],
            Transitions = [new("Down", "Rising", Raised), new("Rising", "Up"), new("Up", "Sinking", Raised, false), new("Sinking", "Down")],
        });

        Clip Way(string name, float from, float to) =>
            new(name, 1) { Tracks = [Track.Number(Curve.EaseInOut((0, from), (1, to)), SetHeight)] };

        void SetHeight(float height) => crawler.Transform.LocalPosition = crawler.Transform.LocalPosition with { Y = height };
    }
}
