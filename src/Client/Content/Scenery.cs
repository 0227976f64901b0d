using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>From the large meshes of a place to the objects that show them.</summary>
public static class Scenery
{
    private static readonly float[] FarFrom = [12, 40];

    /// <summary>Cuts the levels of detail, the nearest first, into one mesh for each square of the map.</summary>
    public static IEnumerable<Mesh> Squares(float size, params MeshData[] levels) =>
        MeshData.CutIntoSquares(size, levels).Select(square => new Mesh(square));

    /// <summary>An object that shows all meshes that were baked under a name.</summary>
    public static SceneObject Show(this Baked baked, string name, Material material, Shadow shadow) => new(name)
    {
        Components =
            [.. baked.Meshes(name).Select(mesh => new MeshRenderer(mesh, material) { Shadow = shadow, DetailDistances = FarFrom })],
    };
}
