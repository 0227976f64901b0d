/*
 * Checks the merging of meshes, the gathering and culling of instances, and the scattering of
 * objects, by counts and positions that can be worked out by hand. The combiner merges during the
 * first Step after its scene was added, so tests look at its Renderer only after that. Instances
 * builds a renderer with markers at given distances ahead and has it gather them before it joins
 * the world.
 */
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

public sealed class BatchingTests : WorldTest
{
    private readonly Mesh _cube = new(Shapes.Cube());
    private readonly Material _paint = new();

    [Fact]
    public void Combined_parts_follow_their_objects_and_vanish_with_them()
    {
        MeshRenderer moved = new(_cube, _paint), hidden = new(_cube, _paint), destroyed = new(_cube, _paint);
        var combiner = new MorvelMeshCombiner();
        World.Add(new SceneObject { At = new(5, 0, 0), Components = [combiner], Children = [moved, hidden, destroyed] });
        Step();

        moved.Transform.LocalPosition = new Vector3(0, 10, 0);
        hidden.SceneObject.IsActive = false;
        destroyed.SceneObject.DestroyNow();

        // No Step follows the changes, so the combined renderer must show them as soon as it is
        // read.
        var combined = combiner.Renderer!;
        // The parent stands at x = 5 and the part was moved by 10 upwards within it, which gives
        // (5, 10, 0) in the world.
        Assert.Equal(Bounds.Around(new(5, 10, 0), Vector3.One), combined.Bounds);
        // Triangles of parts that are gone remain in the mesh, shrunk to nothing, so those whose
        // first two corners coincide are skipped. The rest is relative to the combiner's object,
        // hence an offset of (0, 10, 0) without the 5.
        var drawn = combined.Mesh.Corners().Chunk(3).Where(corners => corners[0] != corners[1]).SelectMany(corners => corners);
        Assert.Equal(_cube.Corners().Select(corner => corner + new Vector3(0, 10, 0)), drawn);
    }

    [Fact]
    public void Excluded_parts_and_those_of_another_material_keep_their_renderers()
    {
        MeshRenderer own = new(_cube, _paint), merged = new(_cube, _paint), excluded = new(_cube, _paint), foreign = new(_cube);
        // The list of exclusions names the branch, so it must also hold for the renderer below it.
        var branch = new SceneObject { Children = [excluded] };
        var combiner = new MorvelMeshCombiner { UseOnlyMeshesWithSameMaterial = true, ExcludedTransforms = [branch.Transform] };
        World.Add(new SceneObject { Components = [combiner, own], Children = [merged, branch, foreign] });
        Step();

        // Only the merged part is switched off, as the combined mesh now draws it. The renderer on
        // the combiner's own object stays on.
        Assert.Equal([true, false, true, true], [own.IsEnabled, merged.IsEnabled, excluded.IsEnabled, foreign.IsEnabled]);
        Assert.Equal(_cube.Triangles(), combiner.Renderer!.Mesh.Triangles());
    }

    [Fact]
    public void Instances_are_culled_one_by_one_and_shrink_away_at_their_distance()
    {
        var camera = World.Add(new Camera());
        var renderer = Instances([-20, 50, 90, 110]);
        var visible = new Matrix4x4[InstancedRenderer.MaxInstancesPerBatch];

        // Of the four, -20 is behind the camera and 110 is beyond the limit of 100, which leaves
        // 50 and 90.
        Assert.Equal(2, renderer.Cull(new CameraView(camera, World.Stage), level: 0, visible));
        Assert.Equal(1, visible[0].M11);
        // M11 is the scale here. At 50 the cube has its full size, at 90 it has shrunk to less
        // than half.
        Assert.InRange(visible[1].M11, 0.3f, 0.5f);
    }

    /// <summary>
    /// All 1,100 markers stand at distance 0, since only their number matters.
    /// </summary>
    [Fact]
    public void A_renderer_gathers_no_more_markers_than_fit_one_call() =>
        Assert.Equal(InstancedRenderer.MaxInstancesPerBatch, Instances(new float[1100]).InstancesCount);

    [Fact]
    public void Scattered_objects_stay_within_the_mask_and_a_lower_limit_only_removes_some()
    {
        var generator = new EnvironmentGenerator(new Vector2(20), (x, _) => x / 2);
        var layer = new EnvironmentGeneratorLayer("Stones") { LayerMask = (x, _) => x > 0 ? 1 : 0 };

        var all = generator.Generate(layer).Select(stone => stone.Position).ToList();
        var few = generator.Generate(layer with { MaxObjects = 50 }).Select(stone => stone.Position).ToList();

        // The area reaches 20 to each side, and the mask leaves the half with x above 0. That is
        // 20 by 40 with one stone for each square unit, so 800.
        Assert.Equal(20 * 40, all.Count);
        Assert.All(all, position => Assert.True(position is { X: > 0 and <= 20 } && position.Y == position.X / 2));
        // A lower limit must keep the start of the same sequence, not draw other places.
        Assert.Equal(all[..50], few);
        // Even the first 50 must spread over the depth instead of filling the area from one edge.
        Assert.True(few.Min(position => position.Z) < -10 && few.Max(position => position.Z) > 10);
    }

    private FadedInstancedRenderer Instances(float[] distances)
    {
        var renderer = new FadedInstancedRenderer { InstancingGroup = "Cubes", MaxRenderDistance = 100 };
        // A marker of another group in plain view. If it were gathered, the counts of the tests
        // would be too high.
        renderer.SceneObject.AddChild(new RenderInstance { InstancingGroup = "Others" }).Transform.Position = new Vector3(0, 0, 5);
        foreach (float distance in distances)
        {
            var marker = renderer.SceneObject.AddChild(new RenderInstance { InstancingGroup = "Cubes", Mesh = _cube });
            marker.Transform.Position = new Vector3(0, 0, distance);
        }

        renderer.OnGatherInstances();
        return World.Add(renderer);
    }
}
