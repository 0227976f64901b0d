using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Physics;

/// <summary>A world in which every frame is one physics step, and the boxes to fill it with.</summary>
public abstract class PhysicsTest : WorldTest
{
    protected BoxCollider AddBox(Vector3 at, float size, bool isTrigger = false) =>
        World.Add(new SceneObject { At = at }).AddComponent(new BoxCollider { Size = new(size), IsTrigger = isTrigger });

    /// <summary>A static box whose top is at height 0.</summary>
    protected BoxCollider AddGround() => AddBox(new(0, -50, 0), 100);

    /// <summary>A cube of one metre.</summary>
    protected RigidBody AddBody(Vector3 at, bool falls = false) =>
        AddBox(at, 1).SceneObject.AddComponent(new RigidBody { UseGravity = falls });

    protected CastHit? CastDown(float x, float z) =>
        World.Physics.RayCast(new(x, 20, z), -Vector3.UnitY, 40, LayerMask.All, out var hit) ? hit : null;
}
