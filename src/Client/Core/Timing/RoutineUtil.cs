/*
 * Builds short routines that wait and then call back. The extension methods start such a routine
 * on a component and return its handle, while the others return only the steps, for a caller that
 * starts them itself.
 */
using System.Collections;

namespace MorvelLib.Utils;

/// <summary>Waiting routines and delayed calls.</summary>
public static class RoutineUtil
{
    /// <summary>Does not wait at all for a time of zero or less.</summary>
    public static IEnumerator WaitForRealSeconds(float time)
    {
        if (time > 0)
            yield return Wait.RealSeconds(time);
    }

    public static Routine? WaitForEndFrame(this Component component, Action? callBack) =>
        component.StartRoutine(WaitForEndFrameRoutine(callBack));

    public static Routine? DelayMethod(this Component component, float delay, Action? callBack) =>
        component.StartRoutine(WaitForDelay(delay, callBack));

    public static IEnumerator WaitForEndFrameRoutine(Action? callBack) => CallAfter(Wait.EndOfFrame, callBack);

    public static IEnumerator WaitForDelay(float delay, Action? callBack) => CallAfter(Wait.Seconds(delay), callBack);

    /// <summary>
    /// The wait is yielded even for a delay of zero, and a null callback leaves just the wait.
    /// </summary>
    public static IEnumerator CallAfter(Wait wait, Action? callBack)
    {
        yield return wait;
        callBack?.Invoke();
    }
}
