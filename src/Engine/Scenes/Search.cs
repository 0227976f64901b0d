namespace Brakmoor.Engine.Scenes;

/// <summary>Finds components by class or interface, and objects by name. The order is that of the hierarchy.</summary>
public static class Search
{
    /// <summary>The first on the object itself.</summary>
    public static T? Get<T>(this SceneObject sceneObject) where T : class
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is T found)
                return found;
        return null;
    }

    public static IEnumerable<T> All<T>(this SceneObject sceneObject) where T : class => sceneObject.ComponentList.OfType<T>();

    /// <summary>On the object itself or the nearest one above it.</summary>
    public static T? GetAbove<T>(this SceneObject? sceneObject) where T : class
    {
        for (; sceneObject != null; sceneObject = sceneObject.Parent)
            if (sceneObject.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Returns the first on the object or its descendants. Inactive children are skipped unless requested.
    /// </summary>
    public static T? GetBelow<T>(this SceneObject sceneObject, bool includeInactive = false) where T : class
    {
        if (sceneObject.Get<T>() is { } own)
            return own;

        foreach (var child in sceneObject.ChildList)
            if ((includeInactive || child.IsActive) && child.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Returns all on the object and its descendants. Inactive children are skipped unless requested.</summary>
    public static List<T> AllBelow<T>(this SceneObject sceneObject, bool includeInactive = false) where T : class
    {
        List<T> found = [];
        sceneObject.CollectBelow(found, includeInactive);
        return found;
    }

    /// <summary>Like <see cref="AllBelow"/>, but fills the caller's list.</summary>
    public static void CollectBelow<T>(this SceneObject sceneObject, List<T> found, bool includeInactive = false) where T : class
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is T match)
                found.Add(match);
        foreach (var child in sceneObject.ChildList)
            if (includeInactive || child.IsActive)
                child.CollectBelow(found, includeInactive);
    }

    /// <summary>The object itself and everything below it, depth first.</summary>
    public static IEnumerable<SceneObject> Tree(this SceneObject sceneObject) =>
        sceneObject.ChildList.SelectMany(Tree).Prepend(sceneObject);

    /// <summary>The first on an active object of the loaded scenes.</summary>
    public static T? Find<T>(this World world) where T : class =>
        world.Roots.Where(root => root.IsActive).Select(root => root.GetBelow<T>()).FirstOrDefault(found => found != null);

    /// <summary>All on the active objects of the loaded scenes.</summary>
    public static List<T> FindAll<T>(this World world) where T : class =>
        [.. world.Roots.Where(root => root.IsActive).SelectMany(root => root.AllBelow<T>())];

    /// <summary>Every active object of the loaded scenes.</summary>
    public static IEnumerable<SceneObject> ActiveObjects(this World world) =>
        world.Roots.SelectMany(Tree).Where(sceneObject => sceneObject.IsActiveInHierarchy);
}
