/*
 * Keeps calls in a list, where a null or destroyed owner marks one as dead until Step sweeps it
 * out.
 */
namespace Brakmoor.Engine.Scenes;

/// <summary>Callbacks scheduled in game time. They end with their owner, but also run while it is inactive.</summary>
internal sealed class DelayedCalls(Clock clock)
{
    private readonly List<Call> _calls = [];

    public void Add(object owner, float seconds, Action action, float? interval) =>
        _calls.Add(new Call(action, interval) { Owner = owner, Due = clock.Now + seconds });

    /// <summary>
    /// Only marks them, since an action may cancel while Step walks the list.
    /// </summary>
    public void Cancel(object owner)
    {
        foreach (var call in _calls)
            if (call.Owner == owner)
                call.Owner = null;
    }

    public void Step()
    {
        // With the count fixed here, calls that an action adds wait for the next Step.
        for (int i = 0, count = _calls.Count; i < count; i++)
        {
            var call = _calls[i];
            if (!call.Owner.IsAlive() || !Clock.HasPassed(call.Due, clock.Now))
                continue;

            // Set before the action runs, as that may cancel the call. Due at 1.0 but run at 1.1,
            // an interval of 0.5 gives 1.5, not 1.6.
            if (call.Interval is { } interval)
                call.Due += interval;
            else
                call.Owner = null;
            call.Action.CallEach();
        }
        _calls.RemoveAll(static call => !call.Owner.IsAlive());
    }

    private sealed record Call(Action Action, float? Interval)
    {
        public object? Owner { get; set; }
        public double Due { get; set; }
    }
}
