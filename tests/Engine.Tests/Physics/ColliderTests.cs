/*
 * Tests how colliders follow scene objects and bodies, and how bodies react to them. Scenes are
 * built with the base class helpers, changed through transforms, parents or switches, and then
 * mostly probed with CastDown, a ray from a height of 20. Some tests probe without running a step
 * in between, since queries must see a change at once. Others run the world for a set time and
 * compare with motion worked out by hand.
 */
using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Physics;

public sealed class ColliderTests : PhysicsTest
{
    [Theory]
    [InlineData("box", 2)]
    [InlineData("sphere", 2)]
    [InlineData("hull", 4)]
    [InlineData("mesh", 1)]
    public void A_collider_is_placed_and_scaled_by_the_objects_above_it(string shape, float top)
    {
        Collider collider = shape switch
        {
            "box" => new BoxCollider { Centre = new(0, 0.5f, 0) },
            "sphere" => new SphereCollider { Radius = 1 },
            "hull" => new HullCollider([new(0, 2, 0), new(1, 0, 0), new(-1, 0, 1), new(-1, 0, -1)]),
            _ => MeshCollider.Terrain(new(3), 1, (_, _) => 0.5f),
        };
        collider.Transform.LocalPosition = Vector3.UnitZ;
        // The turn of 90 degrees carries the child's local z to world x, and the scale doubles it,
        // so the shape stands at x = 10 + 2 = 12. Heights double too: the hull's 2 becomes 4 and
        // the mesh's 0.5 becomes 1.
        var parent = World.Add(new SceneObject { At = new(10, 0, 0), Turned = new(0, 90, 0), Children = [collider] });
        parent.Transform.LocalScale = new(2);

        Assert.Equal(top, CastDown(12, 0.001f)!.Value.Point.Y, 0.01f);
        Assert.Equal(top, collider.Bounds.Max.Y, 0.01f);
    }

    [Fact]
    public void A_collider_follows_moves_switches_and_destruction_without_a_step()
    {
        var box = AddBox(default, 1);
        var parent = World.Add(new SceneObject { Children = [box] });
        Assert.NotNull(CastDown(0, 0));

        parent.Transform.Position = new(5, 0, 0);
        Assert.Null(CastDown(0, 0));
        Assert.NotNull(CastDown(5, 0));

        parent.IsActive = false;
        Assert.Null(CastDown(5, 0));
        parent.IsActive = true;
        box.Size = new(4);
        // The box now spans x = 3 to 7. With its old size it would have ended at 5.5, so this hit
        // proves the new size.
        Assert.NotNull(CastDown(6.5f, 0));

        parent.DestroyNow();
        Assert.Null(CastDown(5, 0));
    }

    [Fact]
    public void A_collider_rides_on_the_body_above_it_and_stays_behind_when_it_is_taken_off()
    {
        var body = AddBody(default);
        var part = AddBox(new(3, 0, 0), 1);
        World.Run(0.1f);
        // The part was fixed until now. It joins the body in place and travels 5 m with it in the
        // next second.
        body.SceneObject.AddChild(part.SceneObject, keepWorldPlace: true);
        body.Velocity = new(0, 0, 5);
        World.Run(1);
        Assert.Same(part, CastDown(3, 5)?.Collider);
        Assert.Same(body, part.Body);

        part.SceneObject.SetParent(null, keepWorldPlace: true);
        World.Run(1);
        // The body has gone on to z = 10, so the part is found at z = 5 only if it really let go.
        Assert.Same(part, CastDown(3, 5)?.Collider);
        Assert.Null(part.Body);
    }

    [Fact]
    public void Colliders_are_fixed_once_their_body_is_removed()
    {
        var body = AddBody(default, falls: true);
        World.Frame(Clock.Step);
        // The body is gone after a single step of falling, so the top of its cube must still be
        // close to 0.5 a second later.
        body.RemoveComponentNow();
        World.Run(1);

        Assert.Equal(0.5f, CastDown(0, 0)!.Value.Point.Y, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_collider_that_cannot_be_built_is_one_log_line_and_the_others_go_on(bool isMesh)
    {
        // The mesh names vertices 1 and 2 but has only vertex 0; the box has no valid size.
        World.Add<Collider>(isMesh ? new MeshCollider([Vector3.Zero], [0, 1, 2]) : new BoxCollider { Size = new(float.NaN) });
        AddGround();
        var body = AddBody(new(0, 2, 0), falls: true);
        World.Run(2);

        // One line for the whole two seconds, not one for each step.
        Assert.Single(TakeLog());
        Assert.Near(new(0, 0.5f, 0), body.Position, 0.05f);
    }

    [Fact]
    public void A_sleeping_body_falls_when_the_collider_below_it_is_removed()
    {
        var ground = AddGround();
        var body = AddBody(new(0, 0.5f, 0), falls: true);
        World.Run(2);
        Assert.True(body.IsSleeping);

        // Nothing touches the sleeping body here, so the removal itself must wake it. A second of
        // free fall then takes it to about -4.4.
        ground.IsEnabled = false;
        World.Run(1);
        Assert.True(body.Position.Y < -3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fast_body_passes_through_triggers_and_ignored_layers(bool isTrigger)
    {
        World.Physics.Layers.Ignore(4, LayerMask.Of(0));
        // As a trigger the box stays on layer 0, so only the trigger flag lets the body through;
        // otherwise only the ignored pair of layers does.
        AddBox(new(0, 0, 10), 4, isTrigger).SceneObject.Layer = isTrigger ? 0 : 4;
        var body = AddBody(default);
        // Continuous detection sweeps the path between steps, and that sweep must skip the same
        // colliders.
        body.IsContinuous = true;
        body.Velocity = new(0, 0, 40);
        World.Run(1);

        Assert.Near(new(0, 0, 40), body.Position);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.15f)]
    public void A_box_slides_over_the_inner_edges_of_a_mesh_as_far_as_its_material_lets_it(float friction)
    {
        World.Add(MeshCollider.Terrain(new(20, 100), 2, (_, _) => 0));
        var body = AddBody(new(0.3f, 0.5f, -0.3f), falls: true);
        body.SceneObject.Get<Collider>()!.Material = new PhysicsMaterial(friction);
        body.Velocity = new(0, 0, 10);
        World.Run(8);

        // Friction stops the box after v² / (2μg): 17 m for 0.3 and 34 m for 0.15. The slower case
        // takes about 6.8 s, within the 8 s run. Catching on an inner edge would end the slide
        // early or turn it aside.
        Assert.Near(new(0, 0.5f, 100 / (2 * friction * 9.81f)), body.Position, 1.5f);
    }
}
