using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Turns the recipe of a vehicle's part into a mesh with baked light in four levels of detail, once.</summary>
public static class VehicleMeshes
{
    /// <summary>The thinnest parts of the two coarse levels (m).</summary>
    internal const float FoldedSmallest = 0.1f, FarSmallest = 0.16f;

    private const float ShadeReach = 0.7f, DarkestShade = 0.2f;
    private const int ShadeRays = 18;

    private static readonly float[] Smallest = [0, 0.052f, FoldedSmallest, FarSmallest];

    /// <summary>
    /// The distance at which each coarser level starts. At every quality the player's own wheels are near enough to spin.
    /// </summary>
    internal static readonly float[] DetailDistances = [6, 16, 22];

    /// <param name="name">Unique among all parts.</param>
    /// <param name="isBelowBody">Whether the part is occluded by the body, which is a separate mesh.</param>
    internal static Mesh Get(string name, Action<MeshBuilder> build, bool isBelowBody = false) =>
        BakeCache.Shared.Mesh("Vehicles/" + name, () => Bake(build, isBelowBody));

    private static Mesh Bake(Action<MeshBuilder> build, bool isBelowBody)
    {
        var levels = BakeCache.InParallel(Smallest.Length, level =>
        {
            var model = new MeshBuilder { Smallest = Smallest[level] };
            build(model);
            if (!model.IsFolded)
                model.Mesh.Split(level == 0 ? 0.8f : 1.6f);
            return model.Mesh;
        });

        foreach (var level in levels.Where(level => level.Triangles > 0))
            new Occlusion(isBelowBody ? [level, Belly()] : [level]) { Rays = ShadeRays }.Bake(level, ShadeReach, DarkestShade);
        return new Mesh(levels);
    }

    private static MeshData Belly()
    {
        var model = new MeshBuilder();
        model.Box(0, Frame.Waist + 0.2f, 0, 1.5f, 0.3f, 3.4f, 0);
        return model.Mesh;
    }
}
