/*
 * Throws a bare physics body at breakable props and checks what breaks, what it costs in speed and
 * how long the chunks stay. AddFence builds the ground and a fence at the origin, and Throw starts
 * the body behind it, moving towards it along Z. The layer passed to Throw decides whether the
 * body counts as a vehicle or as a wreck. Whether a prop is still whole is read from the active
 * state of its intact root.
 */
using Brakmoor.Client.Battle.Destructibles;
using Brakmoor.Client.Content;
using DestructableObject = Brakmoor.Client.Battle.Destructibles.DestructableObject;

namespace Brakmoor.Client.Tests.Battle;

public sealed class BreakablePropTests : GameTest
{
    private const float Speed = 10;

    [Fact]
    public void A_fence_bursts_once_and_slows_the_vehicle_and_its_chunks_are_gone_after_15_seconds()
    {
        var fence = AddFence();
        var vehicle = Throw(Layers.Vehicle);

        World.Run(1);

        Assert.False(fence.DestructedRoot!.IsActive);
        // The resistance must be taken off once although two colliders touch the fence; a second
        // time would multiply the speed by the same factor again.
        Assert.Equal(Speed * (1 - fence.SpeedResistance), vehicle.Velocity.Z, 0.01f);
        Assert.Equal(7, Chunks().Count(chunk => chunk.Position.Z > 1));

        World.Run(8);
        Assert.Equal(7, Chunks().Count());
        // This makes 15.5 s in all. The body's front starts 2 units short of the fence and needs
        // 0.2 s at speed 10, so the chunks are due to go at about 15.2 s.
        World.Run(6.5f);
        Assert.Empty(Chunks());
        Assert.Empty(TakeLog());

        IEnumerable<RigidBody> Chunks() => fence.SceneObject.AllBelow<RigidBody>();
    }

    [Fact]
    public void A_fast_plank_does_not_fall_through_the_ground()
    {
        World.Add(Battlefield.Solids(LumberMillPlan.Map with { Props = [] }));
        // At this speed the plank covers its own thickness of 0.12 in 6 ms, so comparing positions
        // only between longer steps could miss the ground.
        var plank = new RigidBody { Velocity = new(0, -20, 0) };
        plank.SceneObject.AddComponent(new BoxCollider { Size = new(2, 0.12f, 0.12f) });
        var breaking = new DestructionPlayablePhysicalChunks { Chunks = [plank] };
        World.Add(new SceneObject { At = Vector3.UnitY * 3, Layer = Layers.Corpse, Components = [breaking], Children = [plank] });

        breaking.Play(default);
        World.Run(3);

        // Half of the thickness of 0.12: the height of the centre when the plank lies flat.
        Assert.Equal(0.06f, plank.Position.Y, 0.03f);
    }

    [Fact]
    public void A_wreck_passes_through_a_fence()
    {
        var fence = AddFence();
        Throw(Layers.Corpse);

        World.Run(1);

        Assert.True(fence.DestructedRoot!.IsActive);
    }

    [Fact]
    public void A_solid_prop_breaks_on_collision()
    {
        var intact = new SceneObject { At = Vector3.UnitY, Components = [new BoxCollider(), new ColliderDestructionSensor()] };
        World.Add(new SceneObject { Components = [new DestructableObject { DestructedRoot = intact }], Children = [intact] });
        Throw(Layers.Vehicle);

        World.Run(1);

        Assert.False(intact.IsActive);
    }

    // The middle of the mill is level.
    private DestructableObject AddFence()
    {
        var plan = LumberMillPlan.Map with { Props = [], Breakables = [new(default, new RailFence(4))] };
        World.Add(Battlefield.Solids(plan));
        return World.Add(BreakableObjects.Create(plan)).GetBelow<DestructableObject>()!;
    }

    // Two colliders enter the sensor in the same step, as a vehicle's may.
    private RigidBody Throw(int layer)
    {
        // Without gravity the body keeps its height and speed until it touches something, so a
        // change in speed comes from the prop.
        var body = new RigidBody { UseGravity = false, Velocity = Vector3.UnitZ * Speed };
        World.Add(new SceneObject
        {
            At = new(0, 1, -4),
            Layer = layer,
            Components = [body, new BoxCollider { Size = new(2, 1, 4) }, new BoxCollider { Size = new(1, 1, 4) }],
        });
        return body;
    }
}
