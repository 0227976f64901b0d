namespace Brakmoor.Client.Core;

/// <summary>Tests and sets the layers of objects.</summary>
public static class LayerUtils
{
    public static bool IsIntersect(int layerMask, int layer) => LayerMask.Contains(layerMask, layer);

    /// <summary>The object and everything below it, active or not.</summary>
    public static void ChangeLayersRecursively(this SceneObject sceneObject, int layer)
    {
        foreach (var member in sceneObject.Tree())
            member.Layer = layer;
    }

    public static void ChangeLayersRecursively(this SceneObject sceneObject, string layerName) =>
        sceneObject.ChangeLayersRecursively(Layers.NameToLayer(layerName));
}
