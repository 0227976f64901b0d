/*
 * Scatters small meshes over a Land and draws them through instanced renderers. Pebbles and
 * Flowers each describe a mesh and a layer whose mask says where it may grow; Instanced generates
 * the positions, groups them by item and splits them into batches, and Batch builds one renderer
 * for each.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Small things on the ground that only graphics level 2 shows. They are instanced, not baked, and fade with distance.</summary>
public static class GroundDetails
{
    private const float RenderDistance = 55;

    /// <summary>Pebbles where the grass is worn away.</summary>
    public static SceneObject Pebbles(Land land, uint colour = 0x847b6c)
    {
        var builder = new MeshBuilder { Surface = Surfaces.Rock.Tint(colour) };
        builder.Taper(0, 0.02f, 0, 0.2f, 0.08f, 0.15f, 0.11f, 0.07f, topForward: 0.02f, bevel: 0);
        // The mask needs a bareness above 0.2 and then falls as it rises: 0.3 gives 0.85, but
        // fully bare ground only 0.15. Points with a FlatDistance of 0 or less get none.
        return Instanced(land, new Material(), new("Pebbles")
        {
            Density = 0.9f,
            MaxObjects = 3000,
            ScaleDistortion = 0.6f,
            LayerMask = (x, z) => land.FlatDistance(x, z) > 0 && land.Bare(x, z) is > 0.2f and var bare ? 1.15f - bare : 0,
            Items = [new(builder.Mesh, AllignWithNormal: true)],
        });
    }

    /// <summary>Drifts of wild flowers, each of one colour.</summary>
    public static SceneObject Flowers(Land land, uint[] petals) => new("Flowers")
    {
        Children = [.. petals.Select((colour, kind) => Instanced(land, new Material(Shading.Grass), Drifts(land, colour, kind)))],
    };

    /// <summary>Scatters a layer, and returns an object that draws it with as many instanced renderers as it takes.</summary>
    public static SceneObject Instanced(Land land, Material material, EnvironmentGeneratorLayer layer)
    {
        // Batches of one item share a single mesh. Sorting by z before the split makes each batch
        // a strip of the map instead of a sample from all over it; with a limit of 1000, 2500
        // copies would make three.
        var batches =
            from kind in land.Scatter(layer).Generate().GroupBy(scattered => scattered.Item)
            let mesh = new Mesh(kind.Key.Shape)
            from batch in kind.OrderBy(scattered => scattered.Position.Z).Chunk(InstancedRenderer.MaxInstancesPerBatch)
            select Batch(layer.Name, mesh, material, batch);
        return new SceneObject(layer.Name) { Children = [.. batches] };
    }

    /// <summary>
    /// The kind seeds both the flower mesh and the noise, so each colour has its own shape and its
    /// own drifts. Only noise above 0.76 on wild land counts, which leaves separate patches.
    /// </summary>
    private static EnvironmentGeneratorLayer Drifts(Land land, uint colour, int kind)
    {
        var builder = new MeshBuilder();
        builder.Flowers(seed: kind, colour);
        return new($"Flowers{kind}")
        {
            Density = 0.9f,
            MaxObjects = InstancedRenderer.MaxInstancesPerBatch,
            ScaleDistortion = 0.3f,
            LayerMask = (x, z) => Noise.Value(x * 0.16f, z * 0.16f, seed: 50 + kind) > 0.76f && land.IsWild(x, z) ? 1 : 0,
            Items = [new(builder.Mesh)],
        };
    }

    private static SceneObject Batch(string group, Mesh mesh, Material material, ScatteredObject[] copies)
    {
        var renderer = new FadedInstancedRenderer { InstancingGroup = group, MaxRenderDistance = RenderDistance };
        // The markers' parent is inactive: they are there to hand the renderer a mesh, a material
        // and a transform for each copy.
        var markers = renderer.SceneObject.AddChild(new SceneObject("Markers") { IsActive = false });
        foreach (var copy in copies)
        {
            // The group must be the same as the renderer's, which ties the markers to it.
            var marker = markers.AddChild(new RenderInstance { InstancingGroup = group, Mesh = mesh, Material = material });
            marker.Transform.SetPositionAndRotation(copy.Position, copy.Rotation);
            marker.Transform.LocalScale = new Vector3(copy.Scale);
        }

        // Has to follow the loop, since markers added later would miss this gathering.
        renderer.OnGatherInstances();
        return renderer;
    }
}
