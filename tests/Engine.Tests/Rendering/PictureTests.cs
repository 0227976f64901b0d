/*
 * Gathers meshes into a draw list and effects into a sprite batch, and compares them with scenes
 * whose distances are known. Add places a cube straight ahead; Drawn and GatherSprites collect the
 * current state of the stage at each call, so a test may change something and collect again. The
 * list and the batch are fields that all calls of a test reuse, which the test for allocations
 * depends on.
 */
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

/// <summary>What would be drawn, and in which order, by a camera at the origin.</summary>
public sealed class PictureTests : WorldTest
{
    private readonly Camera _camera;
    private readonly DrawList _meshes = new();
    private readonly SpriteBatch _sprites = new();
    private readonly Mesh _cube = new(Shapes.Cube());

    public PictureTests() => _camera = World.Add(new Camera());

    [Fact]
    public void Solids_come_nearest_first_and_then_what_is_see_through_farthest_first()
    {
        MeshRenderer nearGhost = Add(5, Ghost()), farGhost = Add(30, Ghost()), far = Add(20), near = Add(10);
        MeshRenderer ground = Add(1, new Material(Shading.Ground)), farGround = Add(70, new Material(Shading.Ground)), farthest = Add(80);
        var onTop = Add(40, Ghost());
        // At 40 it is the farthest of the see-through ones and would come first of them. The
        // sorting order outweighs the distance and puts it last.
        onTop.SortingOrder = 1;

        // Nearest first holds within a group, not over all solids: near models, near ground, far
        // models, far ground. So the ground at 1 follows the model at 20, and the one at 70
        // follows the model at 80.
        Assert.Equal([near, far, ground, farthest, farGround, farGhost, nearGhost, onTop], Drawn().Select(item => item.Renderer));

        static Material Ghost() => new Material().Set("_Transparency", 0.5f);
    }

    [Fact]
    public void What_is_out_of_view_switched_off_or_on_another_layer_is_left_out()
    {
        MeshRenderer disabled = Add(10), destroyed = Add(10), hidden = Add(10), seen = Add(10), behind = Add(-10);
        Add(_camera.FarPlane * 2);
        disabled.IsEnabled = false;
        destroyed.SceneObject.DestroyNow();
        hidden.SceneObject.Layer = 3;
        // Every layer but the third, where the hidden cube is.
        _camera.Layers = ~(1 << 3);
        Assert.Same(seen, Assert.Single(Drawn()).Renderer);

        // Its bounds follow it, and now reach into the view.
        behind.Transform.LocalScale = new Vector3(30);
        // Scaled by 30, the cube at -10 reaches from -25 to 5 and so counts beside the one already
        // seen.
        Assert.Equal(2, Drawn().Length);
    }

    [Theory]
    [InlineData(4, false, 0, true)]
    [InlineData(11.9f, false, 1, true)]
    [InlineData(12.1f, false, 2, false)]
    [InlineData(30, true, 0, true)]
    public void All_parts_of_a_model_change_their_level_of_detail_together(float distance, bool isIndoors, int level, bool hasWheel)
    {
        World.Stage.Quality = Quality.High with { DetailReach = 1 };
        World.Add(new SceneLight { IsIndoors = isIndoors });
        // Three levels, the last of them empty, so at level 2 the wheel yields no item at all.
        var wheel = new MeshRenderer(new Mesh(Shapes.Cube(), Shapes.Cube(), new MeshData()));
        // The wheel stands 3 farther away than the root. With the root at 11.9 it is at 14.9, past
        // the change at about 12, but must still take level 1 like the rest of the model.
        World.Add(new SceneObject
        {
            At = new(0, 0, distance),
            Components = [new ModelRoot(), new MeshRenderer(_cube)],
            Children = [new SceneObject { At = new(0, 0, 3), Components = [wheel] }],
        });

        Assert.Equal(hasWheel ? [level, level] : [level], Drawn().Select(item => item.Level));
    }

    [Fact]
    public void A_renderer_changes_only_its_own_copy_of_a_shared_material()
    {
        var shared = new Material().Set("_MainPaint", Colour.Black);
        MeshRenderer one = Add(5, shared), other = Add(5, shared);

        one.OwnMaterial.Set("_LeftTrackOffset", 0.25f);
        // A value that is not a number is refused, and the 0.25 stays.
        one.OwnMaterial.Set("_LeftTrackOffset", float.NaN);

        Assert.Equal(0.25f, one.Material.GetFloat(MaterialProperty.LeftTrackOffset));
        Assert.Equal(Colour.Black, one.Material.GetColour(MaterialProperty.MainPaint));
        Assert.False(other.Material.Has("_LeftTrackOffset"));

        // As after an effect that has swapped its material.
        one.Material = shared;
        // After a shared material was assigned, the next change must again go to a copy, or it
        // would show on the other renderer too.
        Assert.NotSame(shared, one.OwnMaterial);
    }

    [Fact]
    public void Of_too_many_sprites_the_nearest_are_kept_and_drawn_last()
    {
        var sparks = World.Add(new ParticleSystem { MaxParticles = 10_000, StartSize = 0.1f });
        // One every 0.01 from 10 to just under 110, so the order of emission is also the order of
        // distance.
        for (int i = 0; i < sparks.MaxParticles; i++)
            sparks.Emit(new Vector3(0, 0, 10 + i * 0.01f), Colour.White);

        Assert.Equal(SpriteBatch.MaxSprites, GatherSprites());
        // The nearest sprite, at 10, is drawn last, so its corners are at the end of the vertices.
        Assert.Equal(10, _sprites.Piece.Vertices[^1].Position.Z, 0.001f);
    }

    [Theory]
    [InlineData(1, 4)]
    [InlineData(0, 12)]
    public void The_low_quality_thins_out_smoke_but_not_fire(float cover, int drawn)
    {
        World.Stage.Quality = Quality.Low;
        var puffs = World.Add(new ParticleSystem { Material = Material.Glowing(0.1f, cover) });
        puffs.Transform.Position = new Vector3(0, 0, 20);
        puffs.Emit(12);

        // With a cover of 1 a third of the 12 puffs is left, and with a cover of 0 none is
        // dropped.
        Assert.Equal(drawn, GatherSprites());
    }

    [Theory, InlineData(300, 20, 0), InlineData(300, 5, 1), InlineData(299, 20, 1)]
    public void A_glow_is_cut_together_with_its_part_of_the_scenery(short part, float distance, int drawn)
    {
        World.Add(new BillboardController { Part = 300 }).Transform.Position = new Vector3(0, 0, 10);

        // The glow at 10 is on the cut side of a plane at 20 and on the kept side of one at 5. A
        // cut for part 299 does not concern it.
        _camera.Cuts = [new Cut(part, new Plane(Vector3.UnitZ, -distance))];

        Assert.Equal(drawn, GatherSprites());
    }

    [Fact]
    public void A_trail_that_was_paused_is_not_joined_across_the_gap()
    {
        var trail = World.Add(new TrailRenderer());
        foreach (var (z, isEmitting) in ((float, bool)[])[(10, true), (11, true), (20, false), (30, true), (31, true)])
        {
            trail.Transform.Position = new Vector3(1, 0, z);
            trail.IsEmitting = isEmitting;
            Step();
        }

        // One stretch from 10 to 11 and one from 30 to 31. A third sprite would be the join across
        // the gap.
        Assert.Equal(2, GatherSprites());
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var moving = Add(10).SceneObject;
        moving.Components =
            [new ModelRoot(), new TrailRenderer(), new BillboardController(), new ParticleSystem { Loops = true, Rate = 50 }];
        var line = World.Add(new LineRenderer());
        // An unmeasured round first, in which buffers grow to their size and code is compiled.
        // Only then can the second round be free of allocations.
        RunFrames();

        Assert.Equal(0, Allocations.Of(RunFrames));

        void RunFrames()
        {
            for (int i = 0; i < 200; i++)
            {
                moving.Transform.Position = new Vector3(i % 10 - 5, 0, 20);
                moving.Get<MeshRenderer>()!.OwnMaterial.Set("_Transparency", i % 2);
                moving.Get<ParticleSystem>()!.IsBusy();
                line.Points = [Vector3.One, moving.Transform.Position];
                Step();
                // Gathers directly, since Drawn would allocate an array for its result.
                _meshes.Gather(World.Stage, new CameraView(_camera, World.Stage));
                GatherSprites();
            }
        }
    }

    private MeshRenderer Add(float ahead, Material? material = null)
    {
        var renderer = World.Add(new MeshRenderer(_cube, material));
        renderer.Transform.Position = new Vector3(0, 0, ahead);
        return renderer;
    }

    /// <summary>
    /// Copies the groups out in drawing order, so the array stays as it is when the list is
    /// gathered again.
    /// </summary>
    private DrawItem[] Drawn()
    {
        _meshes.Gather(World.Stage, new CameraView(_camera, World.Stage));
        return [.. _meshes.Groups(DrawGroup.NearModels, DrawGroup.SeeThrough)];
    }

    private int GatherSprites() => _sprites.Gather(World.Stage, new CameraView(_camera, World.Stage));
}
