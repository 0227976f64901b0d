using System.Diagnostics.CodeAnalysis;

namespace Brakmoor.Engine.Scenes;

/// <summary>Treats destroyed objects like null.</summary>
public static class Liveness
{
    /// <summary>Returns false for null and for anything destroyed, also through an interface.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.IsDestroyed,
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        Transform transform => !transform.SceneObject.IsDestroyed,
        _ => true,
    };

    /// <summary>Returns the object, or null if it is destroyed; for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? IfAlive<T>(this T? thing) where T : class => thing.IsAlive() ? thing : null;
}
