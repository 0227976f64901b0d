using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>A task that waits for something beyond its control, and fails when that takes too long.</summary>
public abstract class WaitingTask : Task
{
    [Dependency] protected readonly EngineEventProvider _EventProvider = null!;

    /// <summary>Polls once per frame. The limit is game time, so a machine that stalls does not use it up.</summary>
    /// <param name="isOver">If it throws, the task has failed.</param>
    /// <param name="awaited">Names what is awaited in the time-out message.</param>
    protected void CompleteWhen(Func<bool> isOver, float limitSeconds, string awaited) =>
        CompleteWhen(isOver, limitSeconds, () => new TimeoutException($"Waited in vain for {awaited}."));

    /// <param name="giveUp">Called at the time-out; returns the failure to report.</param>
    protected void CompleteWhen(Func<bool> isOver, float limitSeconds, Func<Exception> giveUp) =>
        _EventProvider.StartRoutine(Await(isOver, limitSeconds, giveUp));

    private IEnumerator Await(Func<bool> isOver, float limitSeconds, Func<Exception> giveUp)
    {
        bool hasEnded = false;
        for (float waited = 0; Attempt(() => hasEnded = isOver()); waited += ContainerHolder.World.Clock.Delta)
        {
            if (hasEnded)
            {
                Complete();
                yield break;
            }

            if (waited > limitSeconds)
            {
                Fail(giveUp());
                yield break;
            }

            yield return null;
        }
    }
}
