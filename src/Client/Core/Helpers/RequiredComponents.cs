namespace Brakmoor.Client.Core;

/// <summary>Looks up components that an object cannot work without.</summary>
public static class RequiredComponents
{
    /// <summary>Returns the first such component on the object or below it. Throws if there is none.</summary>
    public static T Require<T>(this SceneObject sceneObject) where T : class =>
        sceneObject.GetBelow<T>() ?? throw new InvalidOperationException($"{sceneObject.Path} has no {typeof(T).Name}.");
}
