using System.Collections;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Ground;

/// <summary>The life of scene objects: callbacks, routines, time and destruction.</summary>
internal static class WorldPage
{
    [Page("world", "A routine sends a crawler every second; each reports its callbacks and is destroyed later.", Seconds = 5.5f)]
    private static void Show(World world)
    {
        List<string> story = [];
        var clock = world.Clock;
        var convoy = world.Add(new SceneObject("Convoy") { At = new(-7, 0, 0) });
        world.Add(Samples.Yard()).Components[0].StartRoutine(SendCrawlers(convoy, story));
        world.Add(Orbit.Camera(new(0, 4, -14), new(0, 4, 0)));
        Readout.Show(
            world,
            new Readout("Callbacks", () => story.TakeLast(10), ("Switch the convoy", () => convoy.IsActive = !convoy.IsActive)),
            new Readout(
                "Time",
                () =>
                [
                    $"Frame {clock.Frame}", $"Physics steps {clock.Steps}",
                    $"Game time {clock.Now:0.0} s", $"Real time {clock.RealNow:0.0} s",
                ],
                ("Stand still", () => clock.Scale = 0),
                ("Run", () => clock.Scale = 1),
                ("Hurry", () => clock.Scale = 4)));
    }

    private static IEnumerator SendCrawlers(SceneObject convoy, List<string> story)
    {
        for (int number = 1; ; number++)
        {
            var crawler = Samples.Crawler(Samples.Paint(), Vector3.Zero, turn: 90);
            crawler.AddComponent(new Narrator(callback => story.Add($"Crawler {crawler.Name}: {callback}")));
            crawler.Name = $"{number}";
            convoy.AddChild(crawler).Destroy(seconds: 4.2f);
            yield return Wait.Seconds(1);
        }
    }

    private sealed class Narrator(Action<string> tell) : Component
    {
        protected override void OnCreated() => tell("created");

        protected override void OnEnabled() => tell("enabled");

        protected override void OnStart() => tell("start");

        protected override void OnUpdate() => Transform.Position += Transform.Forward * 3.6f * Clock.Delta;

        protected override void OnDisabled() => tell("disabled");

        protected override void OnDestroyed() => tell("destroyed");
    }
}
