using MorvelLib.UniversalSerializer;

namespace MorvelLib.SharedLogicBase;

/// <summary>The base of every module: rules over one saved record, changed only by the module's commands.</summary>
/// <remarks>
/// The engine finds each subclass, sets its container, runs its constructor (the place to create events), injects its dependencies,
/// and only then gives it a state.
/// </remarks>
public abstract class SharedLogicModule<T> : IHostedModule where T : class, new()
{
    protected T State = null!;

    // No initialiser: it would run with the constructor, after the engine has set the container.
    private Container? _container;
    private ISharedLogic? _sharedLogic;
    private IScheduledActionCaller? _scheduledActionCaller;
    private IOrderedScheduledActionCaller? _orderedScheduledActionCaller;

    public Container Container
    {
        get => _container ?? throw new InvalidOperationException($"{GetType().Name} belongs to no engine.");
        set => _container = value;
    }

    /// <summary>The time of the running or the last command; DateTime.MinValue before the first.</summary>
    public DateTime CommandTimestamp => SharedLogic.CommandTimestamp;

    public virtual object RawState => CloneMessagePackObject(State);

    public virtual byte[] SerializedState
    {
        get => Serializer.Serialize(State);
        set => Replace(Serializer.Deserialize<T>(value) ?? throw new RecordFormatException($"The state of {GetType().Name} is nil."));
    }

    public virtual int MakeDefaultStatePriority => 1;

    object IHostedModule.LiveState => State;

    protected ISharedLogic SharedLogic => _sharedLogic ??= Container.Require<ISharedLogic>();

    protected IScheduledActionCaller ScheduledActionCaller => _scheduledActionCaller ??= Container.Require<IScheduledActionCaller>();

    protected IOrderedScheduledActionCaller OrderedScheduledActionCaller =>
        _orderedScheduledActionCaller ??= Container.Require<IOrderedScheduledActionCaller>();

    protected ISerializer Serializer => SharedLogic.Serializer;

    /// <summary>A query may create or prune saved records only while this is true: the backend replays commands, not reads.</summary>
    protected bool IsCommandRunning => SharedLogic.IsCommandRunning;

    public virtual void MakeDefaultState() => Replace(new T());

    public void Log(string message) => SharedLogic.Log(message);

    public TObject CloneMessagePackObject<TObject>(TObject obj) => Serializer.Deserialize<TObject>(Serializer.Serialize(obj))!;

    /// <summary>Called when the state has been restored or reset. Override it to clear caches derived from the old state.</summary>
    protected virtual void OnStateReplaced()
    {
    }

    private void Replace(T state)
    {
        State = state;
        OnStateReplaced();
    }
}
