namespace Brakmoor.Engine.Scenes;

// Parents, children and their order.
public sealed partial class SceneObject
{
    /// <summary>The children in drawing order. Setting them destroys the former ones.</summary>
    public IReadOnlyList<SceneObject> Children
    {
        get => ChildList;
        set
        {
            foreach (var child in ChildList.ToArray())
                child.DestroyNow();
            foreach (var child in value)
                AddChild(child);
        }
    }

    /// <summary>Its index among its siblings; the last is drawn on top. The value is clamped.</summary>
    public int Index
    {
        get => Parent?.ChildList.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null)
                return;

            Parent.ChildList.Remove(this);
            Parent.ChildList.Insert(Math.Clamp(value, 0, Parent.ChildList.Count), this);
            Transform.OnPlaceChanged();
            Parent.TellOfChildren();
        }
    }

    /// <summary>Adds a component's object as the last child.</summary>
    public T AddChild<T>(T child) where T : Component
    {
        AddChild(child.SceneObject);
        return child;
    }

    /// <summary>Makes an object the last child, from wherever it was.</summary>
    /// <param name="keepWorldPlace">Keeps its world transform; otherwise it keeps its local transform.</param>
    public SceneObject AddChild(SceneObject child, bool keepWorldPlace = false)
    {
        ThrowIfDestroyed();
        if (IsWithin(child))
            throw new InvalidOperationException($"{child} cannot become a child of {Path}, which lies within it.");

        child.Move(this, null, keepWorldPlace);
        return child;
    }

    /// <summary>Reparents the object. With null it becomes a root of the active scene.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent != null)
            parent.AddChild(this, keepWorldPlace);
        else
            Move(null, Scene == null ? null : World?.Scenes.Active, keepWorldPlace);
    }

    /// <summary>Returns whether it is the other object or one of its descendants.</summary>
    public bool IsWithin(SceneObject other) => this == other || Parent?.IsWithin(other) == true;

    internal void Move(SceneObject? parent, Scene? scene, bool keepWorldPlace)
    {
        ThrowIfDestroyed();
        var place = keepWorldPlace ? (Transform.Position, Transform.Rotation, Transform.LossyScale) : default;
        var former = Parent;
        Leave();
        Parent = parent;
        SceneOfRoot = scene;
        (parent?.ChildList ?? scene?.RootList)?.Add(this);

        var world = parent != null ? parent.World : scene?.World;
        if (world == null)
            Refresh(hasMoved: true);   // runs the disabled callbacks while the world is still set
        Enter(world);
        Transform.OnParentChanged();
        if (keepWorldPlace)
            Transform.PlaceInWorld(place.Position, place.Rotation, place.LossyScale);
        Refresh(hasMoved: true);
        former?.TellOfChildren();
        if (parent != former)
            parent?.TellOfChildren();
    }

    private void Enter(World? world)
    {
        if (World == world)
            return;

        World = world;
        foreach (var child in ChildList)
            child.Enter(world);
    }

    private void Leave()
    {
        Transform.OnPlaceChanged();
        (Parent?.ChildList ?? SceneOfRoot?.RootList)?.Remove(this);
        Parent = null;
        SceneOfRoot = null;
    }

    private void TellOfChildren()
    {
        for (int i = 0; i < ComponentList.Count; i++)
            if (ComponentList[i].IsRunning)
                ComponentList[i].Call(Callback.ChildrenChanged);
    }
}
