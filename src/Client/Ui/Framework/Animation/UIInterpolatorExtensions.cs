/*
 * Drives interpolators from routines, one step per frame of the game clock. DriveInterpolator sets
 * a fraction computed from the elapsed time, and its overload without a duration packs the same
 * call as an Animatable. SyncUp gives such animations one shared duration and rush state and steps
 * them together until the last has ended.
 */
using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>An animation that can be given any length.</summary>
public delegate IEnumerator Animatable(float duration, IRushable rush);

/// <summary>Runs interpolators by the game's time, without a driver.</summary>
public static class UIInterpolatorExtensions
{
    private const float RushRate = 3;

    public static IEnumerator DriveInterpolator(
        this UIInterpolator target, float duration, IRushable rush, Func<float, float>? remap = null)
    {
        remap ??= static fraction => fraction;
        // With a duration of 0 the loop is skipped and only the end value is set.
        for (float elapsed = 0; elapsed < duration; elapsed += ContainerHolder.World.Clock.Delta * (rush.isRushed ? RushRate : 1))
        {
            target.SetFraction(remap(elapsed / duration));
            yield return null;
        }

        // The loop stops before the fraction reaches 1, so the exact end value is set here.
        target.SetFraction(remap(1));
    }

    public static Animatable DriveInterpolator(this UIInterpolator target, Func<float, float>? remap = null) =>
        (duration, rush) => target.DriveInterpolator(duration, rush, remap);

    /// <summary>Runs animations in lockstep: each takes one step a frame, whatever it yields.</summary>
    public static IEnumerator SyncUp(this IEnumerable<Animatable> animations, float duration, IRushable rush)
    {
        // The list creates each routine once; a lazy query would start new ones on every pass.
        var routines = animations.Select(animation => animation(duration, rush)).ToList();
        for (bool goesOn = true; goesOn;)
        {
            goesOn = false;
            // The |= operator does not short-circuit, so each routine takes its step even when an
            // earlier one goes on.
            foreach (var routine in routines)
                goesOn |= routine.MoveNext();

            yield return null;
        }

        foreach (var routine in routines)
            (routine as IDisposable)?.Dispose();
    }
}
