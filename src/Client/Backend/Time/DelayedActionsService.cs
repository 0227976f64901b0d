using System.Collections;

namespace Common.Core.Features.DelayedAction;

/// <summary>Polls a condition once per frame and calls back when it changes.</summary>
public sealed class DelayedActionsService
{
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    public void WaitWhile(Func<bool> condition, Action? callback) =>
        _EngineEventProvider.StartRoutine(CallAfter(Wait.While(condition), callback));

    public void WaitUntil(Func<bool> condition, Action? callback) =>
        _EngineEventProvider.StartRoutine(CallAfter(Wait.Until(condition), callback));

    private static IEnumerator CallAfter(Wait wait, Action? callback)
    {
        yield return wait;
        callback?.Invoke();
    }
}
