namespace Brakmoor.Engine.Scenes;

/// <summary>
/// An object in the world: a name, a transform, components and children. A tree of them is inert (no component
/// callbacks run) until it is added to a world.
/// </summary>
public sealed partial class SceneObject
{
    private static int _lastId;

    internal readonly List<SceneObject> ChildList = [];
    internal readonly List<Component> ComponentList = [];
    private bool _isActive = true, _isDying;

    public SceneObject(string name = "Object", Transform? transform = null)
    {
        Name = name;
        Transform = transform ?? new Transform();
        Transform.SceneObject = this;
    }

    /// <summary>Unique within the process.</summary>
    public int Id { get; } = Interlocked.Increment(ref _lastId);

    public string Name { get; set; }

    /// <summary>0 to 31; the game defines their meaning.</summary>
    public int Layer { get; set; }

    /// <summary>A label for searching.</summary>
    public string Tag { get; set; } = "";

    public Transform Transform { get; }

    /// <summary>Its local position, for initialisers.</summary>
    public Vector3 At { init => Transform.LocalPosition = value; }

    /// <summary>Its local rotation in Euler degrees, for initialisers.</summary>
    public Vector3 Turned { init => Transform.LocalEulerAngles = value; }

    /// <summary>The template that created it, if it is the root of an instance.</summary>
    public Template? Template { get; internal set; }

    public World? World { get; private set; }
    public SceneObject? Parent { get; private set; }
    public SceneObject Root => Parent?.Root ?? this;
    public Scene? Scene => Root.SceneOfRoot;
    public bool IsDestroyed { get; private set; }

    /// <summary>The names from its root down to itself.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The object's own active flag.</summary>
    public bool IsActive
    {
        get => _isActive;
        set
        {
            if (_isActive == value)
                return;

            _isActive = value;
            Transform.OnPlaceChanged();
            Refresh();
        }
    }

    /// <summary>Whether it and all its ancestors are active, and in a world.</summary>
    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>The components in their order. Setting them adds to those already there.</summary>
    public IReadOnlyList<Component> Components
    {
        get => ComponentList;
        set
        {
            foreach (var component in value)
                AddComponent(component);
        }
    }

    internal Scene? SceneOfRoot { get; private set; }

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    /// <summary>On an active object the component's created and enabled callbacks run inside this call.</summary>
    public T AddComponent<T>(T component) where T : Component
    {
        ThrowIfDestroyed();
        component.Attach(this);
        ComponentList.Add(component);
        Transform.OnPlaceChanged();
        if (IsActiveInHierarchy)
        {
            component.Create();
            component.Switch();
        }
        return component;
    }

    /// <summary>Destroys it with its children at the end of the frame.</summary>
    public void Destroy()
    {
        if (World == null)
            DestroyNow();
        else
            World.DestroyLater(this);
    }

    /// <summary>Destroys it after some game time, whether it is active or not.</summary>
    public void Destroy(float seconds)
    {
        if (World == null || seconds <= 0)
            Destroy();
        else
            World.DelayedCalls.Add(this, seconds, Destroy, null);
    }

    public void DestroyNow()
    {
        if (_isDying)
            return;

        _isDying = true;
        Refresh();
        DestroyContents();
        IsDestroyed = true;
        var parent = Parent;
        Leave();
        parent?.TellOfChildren();
    }

    public override string ToString() => Name;

    // Components and children that are added by its callbacks are destroyed too.
    private void DestroyContents()
    {
        while (true)
        {
            if (ComponentList.Find(static component => !component.IsDying) is { } component)
                component.RemoveComponentNow();
            else if (ChildList.Find(static child => !child._isDying) is { } child)
                child.DestroyNow();
            else
                return;
        }
    }

    /// <summary>Runs the callbacks for this tree's current active state: first all created callbacks, then all enabled ones.</summary>
    /// <param name="hasMoved">It may have been moved out of a tree that is being activated, before its own callbacks ran.</param>
    private void Refresh(bool hasMoved = false)
    {
        bool isActive = _isActive && !_isDying && (Parent?.IsActiveInHierarchy ?? SceneOfRoot != null);
        if (isActive == IsActiveInHierarchy && !(hasMoved && World != null))
            return;

        Settle(isActive);
        if (isActive)
            CallTree(static component => component.Create(), activeOnly: true);
        CallTree(static component => component.Switch(), activeOnly: isActive);
    }

    private void Settle(bool isActive)
    {
        IsActiveInHierarchy = isActive;
        foreach (var child in ChildList)
            child.Settle(isActive && child._isActive && !child._isDying);
    }

    // Callbacks may add, move and remove children and components. If the one just called has changed its index,
    // the iteration restarts, which is harmless because the calls are idempotent.
    private void CallTree(Action<Component> call, bool activeOnly)
    {
        for (int i = 0; i < ComponentList.Count && (IsActiveInHierarchy || !activeOnly); i++)
        {
            var component = ComponentList[i];
            call(component);
            if (i >= ComponentList.Count || ComponentList[i] != component)
                i = -1;
        }
        for (int i = 0; i < ChildList.Count && (IsActiveInHierarchy || !activeOnly); i++)
        {
            var child = ChildList[i];
            child.CallTree(call, activeOnly);
            if (i >= ChildList.Count || ChildList[i] != child)
                i = -1;
        }
    }

    private void ThrowIfDestroyed()
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{Name} is destroyed.");
    }
}
