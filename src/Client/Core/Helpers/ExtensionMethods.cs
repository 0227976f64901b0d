namespace MorvelLib.Utils;

/// <summary>Searches and copies in the hierarchy.</summary>
public static class ExtensionMethods
{
    /// <summary>The first object of that name anywhere below, depth first.</summary>
    public static SceneObject? FindInChildren(this SceneObject sceneObject, string name) =>
        sceneObject.Tree().Skip(1).FirstOrDefault(candidate => candidate.Name == name);

    public static string FullPath(this SceneObject sceneObject) => sceneObject.Path;
}
