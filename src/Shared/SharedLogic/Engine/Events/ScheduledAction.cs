/*
 * Defers module events with zero to four arguments until the manager raises its hook. Schedule
 * packs the arguments into one value and the base class queues it; when the hook runs, the base
 * passes each queued value to Deliver, which unpacks it and invokes the callbacks. Creating an
 * event is what attaches it to the hook, so the manager must exist first.
 */
namespace MorvelLib.SharedLogicBase;

/// <summary>A deferred module event without arguments.</summary>
public sealed class ScheduledAction(IScheduledActionCaller manager) : ScheduledActionBase<ValueTuple>(manager)
{
    private Action? _callbacks;

    /// <summary>
    /// A callback that is added twice is called twice; null changes nothing.
    /// </summary>
    public void Subscribe(Action? callback) => _callbacks += callback;

    public void Unsubscribe(Action? callback) => _callbacks -= callback;

    /// <summary>
    /// The empty tuple carries no data, only the count: two calls before a flush give two
    /// deliveries.
    /// </summary>
    public void Schedule() => Enqueue(default);

    /// <summary>
    /// Callbacks are looked up on delivery, not when the call was scheduled: one that was added in
    /// between is called, one that was removed is not.
    /// </summary>
    protected override void Deliver(ValueTuple call) => _callbacks?.Invoke();
}

/// <summary>A deferred module event with one argument.</summary>
public sealed class ScheduledAction<T>(IScheduledActionCaller manager) : ScheduledActionBase<T>(manager)
{
    private Action<T>? _callbacks;

    public void Subscribe(Action<T>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T>? callback) => _callbacks -= callback;

    public void Schedule(T param) => Enqueue(param);

    protected override void Deliver(T call) => _callbacks?.Invoke(call);
}

/// <summary>A deferred module event with two arguments.</summary>
public sealed class ScheduledAction<T1, T2>(IScheduledActionCaller manager) : ScheduledActionBase<(T1 A, T2 B)>(manager)
{
    private Action<T1, T2>? _callbacks;

    public void Subscribe(Action<T1, T2>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T1, T2>? callback) => _callbacks -= callback;

    /// <summary>
    /// The tuple keeps references, so subscribers see an object argument as it is at delivery.
    /// </summary>
    public void Schedule(T1 param1, T2 param2) => Enqueue((param1, param2));

    protected override void Deliver((T1 A, T2 B) call) => _callbacks?.Invoke(call.A, call.B);
}

/// <summary>A deferred module event with three arguments.</summary>
public sealed class ScheduledAction<T1, T2, T3>(IScheduledActionCaller manager) : ScheduledActionBase<(T1 A, T2 B, T3 C)>(manager)
{
    private Action<T1, T2, T3>? _callbacks;

    public void Subscribe(Action<T1, T2, T3>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T1, T2, T3>? callback) => _callbacks -= callback;

    public void Schedule(T1 param1, T2 param2, T3 param3) => Enqueue((param1, param2, param3));

    protected override void Deliver((T1 A, T2 B, T3 C) call) => _callbacks?.Invoke(call.A, call.B, call.C);
}

/// <summary>A deferred module event with four arguments.</summary>
public sealed class ScheduledAction<T1, T2, T3, T4>(IScheduledActionCaller manager)
    : ScheduledActionBase<(T1 A, T2 B, T3 C, T4 D)>(manager)
{
    private Action<T1, T2, T3, T4>? _callbacks;

    public void Subscribe(Action<T1, T2, T3, T4>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T1, T2, T3, T4>? callback) => _callbacks -= callback;

    /// <summary>
    /// Calls of one event stay in order, but each event has its own queue, so calls of different
    /// events are not delivered in the order they were scheduled.
    /// </summary>
    public void Schedule(T1 param1, T2 param2, T3 param3, T4 param4) => Enqueue((param1, param2, param3, param4));

    protected override void Deliver((T1 A, T2 B, T3 C, T4 D) call) => _callbacks?.Invoke(call.A, call.B, call.C, call.D);
}
