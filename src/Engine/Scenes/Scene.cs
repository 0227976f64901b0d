namespace Brakmoor.Engine.Scenes;

/// <summary>Objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal readonly List<SceneObject> RootList = [];

    internal Scene(World world, string name)
    {
        World = world;
        Name = name;
    }

    public World World { get; }
    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>
    /// Adds a root object. An inert tree is activated: its created and enabled callbacks run inside this call.
    /// </summary>
    public SceneObject Add(SceneObject root)
    {
        root.Move(null, this, keepWorldPlace: root.Parent != null);
        return root;
    }

    public override string ToString() => Name;

    /// <summary>Destroys all objects, including those that are added during the destruction.</summary>
    internal void Clear()
    {
        while (RootList is [var root, ..])
        {
            root.DestroyNow();
            RootList.Remove(root);
        }
    }
}

public enum SceneMode
{
    /// <summary>Replaces all loaded scenes and becomes the active one.</summary>
    Single,

    /// <summary>Joins the loaded scenes.</summary>
    Additive,
}
