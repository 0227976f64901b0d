using System.Collections;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>Standard animation durations, and a helper for animations written as routines.</summary>
public static class Motion
{
    /// <summary>Seconds: a button sinks and rises; hover, tab and switch change; a bar grows and a counter runs.</summary>
    public const float Sink = .05f, Rise = .12f, Hover = .1f, Grow = .4f;

    /// <summary>Seconds: a screen transition; a reward appears.</summary>
    public const float ScreenChange = .25f, Reward = .3f;

    /// <summary>Calls a step in every frame, with a number that runs from 0 to 1.</summary>
    public static IEnumerator Run(this Component host, float seconds, Action<float> step)
    {
        for (float passed = 0; passed < seconds; passed += host.World.Clock.RealDelta)
        {
            step(passed / seconds);
            yield return null;
        }
        step(1);
    }
}
