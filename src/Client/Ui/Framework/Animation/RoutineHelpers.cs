using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The steps of an animated sequence, as routines that end early when it is rushed.</summary>
public static class RoutineHelpers
{
    public const float AnimationRushRate = 7;

    public static readonly IRushable NeverRushed = new DummyRusher();

    /// <param name="activity">Receives the callback to invoke when it is done.</param>
    public static IEnumerator LaunchActivity(this IRushable rushable, Action<Action> activity, Action? onRush = null)
    {
        bool isDone = false;
        activity(() => isDone = true);
        while (!isDone && !rushable.isRushed)
            yield return null;

        if (rushable.isRushed)
            onRush?.Invoke();

        yield return null;
    }

    /// <summary>When rushed, the sequence goes on while the driver hurries to its end.</summary>
    public static IEnumerator LaunchDriver(this IRushable rushable, UIInterpolatorDriver driver, float endValue) =>
        rushable.LaunchActivity(done => driver.SetTargetFraction(endValue, done), () => driver.SetAnimationSpeed(AnimationRushRate));

    /// <summary>Applies the start value immediately, before the routine runs.</summary>
    public static IEnumerator LaunchDriverFromTo(this IRushable rushable, UIInterpolatorDriver driver, float startValue, float endValue)
    {
        driver.SnapTo(startValue);
        driver.SceneObject.IsActive = true;
        return rushable.LaunchDriver(driver, endValue);
    }

    public static IEnumerator LaunchDriver0to1(this IRushable rushable, UIInterpolatorDriver driver) =>
        rushable.LaunchDriverFromTo(driver, 0, 1);

    /// <summary>Waits in real time.</summary>
    public static IEnumerator Pause(this IRushable rushable, float seconds)
    {
        var clock = ContainerHolder.World.Clock;
        for (float passed = 0; passed < seconds; passed += clock.RealDelta * (rushable.isRushed ? AnimationRushRate : 1))
            yield return null;
    }

    private sealed class DummyRusher : IRushable
    {
        public bool isRushed => false;

        public void Rush() { }
    }
}
