/*
 * Turns a number into lasting firings. A derived class passes its measurement to SetStackCount,
 * which starts or stops steps until that many are running; each step is handed to the callback and
 * ends by raising its own OnStopped.
 */
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>A trigger that keeps a number of lasting firings running, so that the effect's stack count follows a measurement.</summary>
public abstract class StackedTriggerBsse : IPassiveAbilityTrigger
{
    private readonly Stack<ActiveStep> _RunningStacks = [], _UnusedSteps = [];
    private Action<IStopableTrigger?>? _OnTriggered;

    public void SetTarget(VehicleController vehicle, string parameters, Action<IStopableTrigger?> onTriggered)
    {
        // Stored first, because OnSetTarget may already set a count, which needs the callback.
        _OnTriggered = onTriggered;
        OnSetTarget(vehicle, parameters);
    }

    public void Kill()
    {
        SetStackCount(0);
        OnKill();
    }

    protected abstract void OnSetTarget(VehicleController vehicle, string parameters);

    protected abstract void OnKill();

    protected void SetStackCount(int count)
    {
        // A negative count is treated as 0. Going from 3 to 1 stops the two newest steps and keeps
        // them for reuse.
        while (_RunningStacks.Count > Math.Max(count, 0))
        {
            var step = _RunningStacks.Pop();
            step.Stop();
            _UnusedSteps.Push(step);
        }

        while (_RunningStacks.Count < count)
        {
            var step = _UnusedSteps.TryPop(out var unused) ? unused : new ActiveStep();
            _OnTriggered?.Invoke(step);
            _RunningStacks.Push(step);
        }
    }

    private sealed class ActiveStep : IStopableTrigger
    {
        public event Action? OnStopped;

        public void Stop()
        {
            OnStopped?.Invoke();
            // Drops the listeners, so that a reused step does not notify those of its earlier
            // firing.
            OnStopped = null;
        }
    }
}
