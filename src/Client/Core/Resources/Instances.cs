namespace Brakmoor.Client.Core;

/// <summary>Instantiates prototypes, which is what loading a template as an object or a component returns.</summary>
public static class Instances
{
    /// <summary>Creates an instance below the parent, or at the root of the active scene.</summary>
    public static SceneObject Instantiate(this SceneObject prototype, SceneObject? parent = null, bool worldPositionStays = false)
    {
        var template = prototype.Template ?? throw new ArgumentException($"{prototype} is not the root of a template.", nameof(prototype));
        return ContainerHolder.World.Place(template.Create(), parent, worldPositionStays);
    }

    /// <inheritdoc cref="Instantiate(SceneObject, SceneObject?, bool)"/>
    public static T Instantiate<T>(this T prototype, SceneObject? parent = null, bool worldPositionStays = false) where T : Component =>
        (T)prototype.SceneObject.Instantiate(parent, worldPositionStays).Components.First(prototype.GetType().IsInstanceOfType);

    /// <summary>Returns the object itself or its first component, whichever is a <typeparamref name="T"/>.</summary>
    internal static T? As<T>(this SceneObject sceneObject) where T : class => sceneObject as T ?? sceneObject.Get<T>();

    internal static SceneObject Place(this World world, SceneObject root, SceneObject? parent, bool worldPositionStays) =>
        parent == null ? world.Add(root) : parent.AddChild(root, worldPositionStays);
}
