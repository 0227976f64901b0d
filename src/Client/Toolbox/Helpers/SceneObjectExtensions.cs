using System.Diagnostics.CodeAnalysis;

namespace Brakmoor.Client.Core;

/// <summary>Helpers for objects that may be null or deeply nested.</summary>
public static class SceneObjectExtensions
{
    /// <param name="maxRecursion">0 searches the children only; below 0 there is no limit.</param>
    public static SceneObject? FindChildByName(this SceneObject parent, string name, int maxRecursion = -1)
    {
        foreach (var child in parent.Children)
        {
            if (child.Name == name)
                return child;
            if (maxRecursion != 0 && child.FindChildByName(name, maxRecursion - 1) is { } found)
                return found;
        }
        return null;
    }

    /// <inheritdoc cref="FindChildByName(SceneObject, string, int)"/>
    public static Transform? FindChildByName(this Transform parent, string name, int maxRecursion = -1) =>
        parent.SceneObject.FindChildByName(name, maxRecursion)?.Transform;

    public static void DestroyObject(this SceneObject? objectToDestroy, float delay) => objectToDestroy.IfAlive()?.Destroy(delay);

    [return: NotNullIfNotNull(nameof(component))]
    public static T? Activated<T>(this T? component) where T : Component
    {
        component.IfAlive()?.SceneObject.IsActive = true;
        return component;
    }
}
