namespace MorvelLib.Utils;

/// <summary>Searches and copies in the hierarchy.</summary>
public static class ExtensionMethods
{
    /// <summary>The first object of that name anywhere below, depth first.</summary>
    public static SceneObject? FindInChildren(this SceneObject sceneObject, string name) => sceneObject.FindChildByName(name);

    public static string FullPath(this SceneObject sceneObject) => sceneObject.Path;

    /// <summary>Gives a rectangle the place of another, below the same parent.</summary>
    public static void CopyFromLayoutRect(this Box target, Box source)
    {
        (target.AnchorMin, target.AnchorMax) = (source.AnchorMin, source.AnchorMax);
        (target.OffsetMin, target.OffsetMax) = (source.OffsetMin, source.OffsetMax);
        target.Pivot = source.Pivot;
        target.LocalPosition = source.LocalPosition;
        target.SceneObject.SetParent(source.SceneObject.Parent);
    }
}
