/*
 * Runs a callback after a delay or once a condition holds. DelayedAction and WaitUntil build an
 * enumerator with one of the Task methods and start it as a routine on the given component. The
 * Task methods only return the enumerator, so their caller has to start it.
 */
using System.Collections;
using MorvelLib.Utils;

namespace Brakmoor.Client.Core;

/// <summary>The part of <see cref="Utils"/> that calls back later. A callback never runs inside the call that asks for it.</summary>
public static class RoutineUtils
{
    extension(Utils)
    {
        // With realtime the wait is Wait.RealSeconds; otherwise RoutineUtil.WaitForDelay does the
        // timing.
        public static Routine? DelayedAction(Component behaviour, float delay, Action callback, bool realtime = false) =>
            behaviour.StartRoutine(realtime ? DelayedActionRealtimeTask(delay, callback) : DelayedActionTask(delay, callback));

        public static Routine? WaitUntil(Component behaviour, Func<bool> condition, Action callback) =>
            behaviour.StartRoutine(WaitUntilTask(condition, callback));

        public static IEnumerator DelayedActionTask(float delay, Action callback) => RoutineUtil.WaitForDelay(delay, callback);

        public static IEnumerator DelayedActionRealtimeTask(float delay, Action callback) =>
            RoutineUtil.CallAfter(Wait.RealSeconds(delay), callback);

        public static IEnumerator WaitUntilTask(Func<bool> condition, Action callback) =>
            RoutineUtil.CallAfter(Wait.Until(condition), callback);
    }
}
