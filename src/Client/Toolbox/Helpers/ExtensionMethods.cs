namespace MorvelLib.Utils;

/// <summary>Searches and copies in the hierarchy.</summary>
public static class ExtensionMethods
{
    /// <summary>Returns the first descendant of that name, depth first.</summary>
    public static SceneObject? FindInChildren(this SceneObject sceneObject, string name) => sceneObject.FindChildByName(name);

    public static string FullPath(this SceneObject sceneObject) => sceneObject.Path;

    /// <summary>Copies the layout of another rectangle with the same parent.</summary>
    public static void CopyFromLayoutRect(this Box target, Box source)
    {
        target.AnchorMin = source.AnchorMin;
        target.AnchorMax = source.AnchorMax;
        target.OffsetMin = source.OffsetMin;
        target.OffsetMax = source.OffsetMax;
        target.Pivot = source.Pivot;
        target.LocalPosition = source.LocalPosition;
        target.SceneObject.SetParent(source.SceneObject.Parent);
    }
}
