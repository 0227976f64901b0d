using System.Collections;
using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Scenes;

/// <summary>A behaviour of a scene object. Override the callbacks that you need; the others cost nothing.</summary>
public abstract class Component
{
    internal CallSlots Slots;

    private SceneObject? _sceneObject;
    private List<Routine>? _routines;
    private Callback _failed;
    private bool _isEnabled = true, _isCreated, _hasRefused;

    protected Component() => Overridden = Overrides.Of(GetType());

    /// <summary>Raised with the new value of <see cref="IsRunning"/>, just before the enabled or disabled callback.</summary>
    public event Action<bool>? RunningChanged;

    /// <summary>Raised once, just before the destroyed callback, even if the component was never active.</summary>
    public event Action? Destroying;

    /// <summary>The object that it is attached to. An unattached component creates its own on first access.</summary>
    public SceneObject SceneObject
    {
        get
        {
            if (_sceneObject == null)
                new SceneObject(GetType().Name, NewTransform()).AddComponent(this);
            return _sceneObject!;
        }
    }

    public Transform Transform => SceneObject.Transform;

    /// <summary>The world that it is in; available from <see cref="OnCreated"/> on.</summary>
    public World World => SceneObject.World ?? throw new InvalidOperationException($"{this} is not in a world yet.");

    public bool IsDestroyed { get; private set; }

    /// <summary>The component's own enabled flag. A disabled component gets no updates, but keeps its routines.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            if (_isEnabled == value)
                return;

            _isEnabled = value;
            if (!HasObject)
                return;

            Transform.OnPlaceChanged();
            Switch();
        }
    }

    /// <summary>Enabled, on an object that is active in a world.</summary>
    public bool IsRunning { get; private set; }

    protected Clock Clock => World.Clock;

    /// <summary>False until the component is attached to an object.</summary>
    protected bool HasObject => _sceneObject != null;

    internal Callback Overridden { get; }
    internal bool IsStarted { get; private set; }

    internal bool IsDying { get; private set; }

    /// <summary>A component converts to its object, for example in a list of children.</summary>
    public static implicit operator SceneObject(Component component) => component.SceneObject;

    /// <summary>
    /// Runs the first step now and then one per frame, until the object is deactivated. Returns null on an inactive object.
    /// </summary>
    public Routine? StartRoutine(IEnumerator steps)
    {
        if (!SceneObject.IsActiveInHierarchy || IsDying)
        {
            EngineLog.Warning("A routine cannot start on an inactive object.", this);
            return null;
        }

        var routine = new Routine(this, steps);
        (_routines ??= []).Add(routine);
        World.Routines.Start(routine);
        return routine;
    }

    public void StopRoutines()
    {
        while (_routines is [.., var last])
            last.Stop();
    }

    /// <summary>
    /// Calls back after a delay in game time, then at each interval if one is given. Unlike a routine it also runs while inactive.
    /// </summary>
    public void CallLater(float seconds, Action action, float? interval = null) => World.DelayedCalls.Add(this, seconds, action, interval);

    public void CancelLaterCalls() => SceneObject.World?.DelayedCalls.Cancel(this);

    /// <summary>Destroys the whole object at the end of the frame.</summary>
    public void Destroy() => SceneObject.Destroy();

    /// <summary>Removes only this component from its object.</summary>
    public void RemoveComponentNow()
    {
        if (IsDying)
            return;

        IsDying = true;
        Switch();
        StopRoutines();
        Destroying.CallEach();
        if (_isCreated)
            Call(Callback.Destroyed);
        IsDestroyed = true;
        SceneObject.ComponentList.Remove(this);
        Transform.OnPlaceChanged();
    }

    public override string ToString() => HasObject ? $"{GetType().Name} on {SceneObject.Path}" : GetType().Name;

    /// <summary>Called once, when its object first becomes active; the whole tree and its fields are initialised.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, before its first update.</summary>
    protected virtual void OnStart() { }

    /// <summary>Before each physics step of <see cref="Clock.Step"/> seconds.</summary>
    protected virtual void OnFixedUpdate() { }

    protected virtual void OnUpdate() { }

    /// <summary>After all updates and routines.</summary>
    protected virtual void OnLateUpdate() { }

    /// <summary>Its object gained or lost a child, or the children changed their order.</summary>
    protected virtual void OnChildrenChanged() { }

    protected virtual void OnDisabled() { }

    /// <summary>Called once, if it was created. Its children still exist, and one that is reparented survives.</summary>
    protected virtual void OnDestroyed() { }

    private protected virtual Transform NewTransform() => new();

    /// <summary>Logs a rejected NaN or infinite value. It tends to recur every frame, so only the first is logged.</summary>
    private protected void Refuse(string what)
    {
        if (!_hasRefused)
            EngineLog.Error($"{what} that is not a number was refused.", this);
        _hasRefused = true;
    }

    internal void Attach(SceneObject sceneObject)
    {
        if (_sceneObject != null)
            throw new InvalidOperationException($"{GetType().Name} already stands on {_sceneObject}.");
        _sceneObject = sceneObject;
    }

    internal void Forget(Routine routine) => _routines!.RemoveAt(_routines.LastIndexOf(routine));

    internal void Create()
    {
        if (_isCreated || IsDying)
            return;

        _isCreated = true;
        Call(Callback.Created);
    }

    /// <summary>Calls enabled or disabled if the component's state has changed.</summary>
    internal void Switch()
    {
        bool isActive = SceneObject.IsActiveInHierarchy;
        if (!isActive)
            StopRoutines();
        bool runs = isActive && _isEnabled && _isCreated && !IsDying;
        if (runs == IsRunning)
            return;

        IsRunning = runs;
        if (runs)
            World.Enter(this);
        else
            World.Leave(this);
        RunningChanged.CallEach(runs);
        Call(runs ? Callback.Enabled : Callback.Disabled);
    }

    internal void Start()
    {
        IsStarted = true;
        Call(Callback.Start);
    }

    internal void Call(Callback callback)
    {
        if ((Overridden & callback) == 0)
            return;

        try
        {
            Run(callback);
        }
        catch (Exception exception)
        {
            Report(callback, exception);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Run(Callback callback)
    {
        if (callback == Callback.Update)
            OnUpdate();
        else
            RunOther(callback);
    }

    /// <summary>A callback that fails every frame is logged the first time only.</summary>
    internal void Report(Callback callback, Exception exception)
    {
        if ((_failed & callback) == 0)
            EngineLog.Write(new LogRecord(Severity.Error, $"On{callback} failed: {exception.Message}", this, exception));
        _failed |= callback;
    }

    private void RunOther(Callback callback)
    {
        switch (callback)
        {
            case Callback.FixedUpdate: OnFixedUpdate(); break;
            case Callback.LateUpdate: OnLateUpdate(); break;
            case Callback.Created: OnCreated(); break;
            case Callback.Enabled: OnEnabled(); break;
            case Callback.Start: OnStart(); break;
            case Callback.Disabled: OnDisabled(); break;
            case Callback.Destroyed: OnDestroyed(); break;
            case Callback.ChildrenChanged: OnChildrenChanged(); break;
        }
    }
}
