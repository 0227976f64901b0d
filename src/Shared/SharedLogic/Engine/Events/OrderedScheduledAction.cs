namespace MorvelLib.SharedLogicBase;

/// <summary>A module event whose deliveries keep their order among those of all other ordered events of the engine.</summary>
public abstract class OrderedScheduledActionBase(IOrderedScheduledActionCaller caller)
{
    protected readonly IOrderedScheduledActionCaller _Caller = caller;
}

/// <summary>An ordered module event without arguments; delivered to the subscribers it had when it was scheduled.</summary>
public sealed class OrderedScheduledAction(IOrderedScheduledActionCaller caller) : OrderedScheduledActionBase(caller)
{
    private Action? _callbacks;

    public void Subscribe(Action? callback) => _callbacks += callback;

    public void Unsubscribe(Action? callback) => _callbacks -= callback;

    public void Schedule() => _Caller.Schedule(_callbacks);
}

/// <summary>An ordered module event with one argument.</summary>
public sealed class OrderedScheduledAction<T>(IOrderedScheduledActionCaller caller) : OrderedScheduledActionBase(caller)
{
    private Action<T>? _callbacks;

    public void Subscribe(Action<T>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T>? callback) => _callbacks -= callback;

    public void Schedule(T param) => _Caller.Schedule(() => _callbacks?.Invoke(param));
}

/// <summary>An ordered module event with two arguments.</summary>
public sealed class OrderedScheduledAction<T1, T2>(IOrderedScheduledActionCaller caller) : OrderedScheduledActionBase(caller)
{
    private Action<T1, T2>? _callbacks;

    public void Subscribe(Action<T1, T2>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T1, T2>? callback) => _callbacks -= callback;

    public void Schedule(T1 param1, T2 param2) => _Caller.Schedule(() => _callbacks?.Invoke(param1, param2));
}

/// <summary>An ordered module event with three arguments.</summary>
public sealed class OrderedScheduledAction<T1, T2, T3>(IOrderedScheduledActionCaller caller) : OrderedScheduledActionBase(caller)
{
    private Action<T1, T2, T3>? _callbacks;

    public void Subscribe(Action<T1, T2, T3>? callback) => _callbacks += callback;

    public void Unsubscribe(Action<T1, T2, T3>? callback) => _callbacks -= callback;

    public void Schedule(T1 param1, T2 param2, T3 param3) => _Caller.Schedule(() => _callbacks?.Invoke(param1, param2, param3));
}
