using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Brakmoor.Engine.Physics;

/// <summary>
/// A shape on the layer of its object, scaled with it. It is part of the nearest rigid body above it, or else static.
/// </summary>
public abstract class Collider : PhysicsComponent
{
    /// <summary>The solver cannot handle shapes without volume (m).</summary>
    private protected const float Thinnest = 0.001f;

    private SolverBody? _owner;
    private Placement _shapedFor, _fixedPose;
    private bool _needsShapes;

    /// <summary>
    /// A trigger does not collide, but notifies an <see cref="ITriggerListener"/> when bodies' colliders enter and leave it.
    /// </summary>
    public bool IsTrigger { get; init; }

    public PhysicsMaterial? Material { get; set => Change(ref field, value); }

    public int Layer => SceneObject.Layer;

    /// <summary>The rigid body that it is part of.</summary>
    public RigidBody? Body => IsChanged ? FindBody() : JoinedBody;

    /// <summary>Its bounding box in its object's local space.</summary>
    public abstract Bounds LocalBounds { get; }

    /// <summary>Its bounding box in world space.</summary>
    public Bounds Bounds => LocalBounds.Transformed(Transform.ToWorld);

    internal RigidBody? JoinedBody { get; private set; }
    internal List<RigidBodyShape> Shapes { get; } = [];

    /// <summary>Whether physics has stopped moving it, so that the solver does not test it.</summary>
    internal bool IsAtRest => JoinedBody is not { IsSleeping: false };

    internal static Collider Of(RigidBodyShape shape)
    {
        object? owner = shape.RigidBody!.Tag;
        if (owner is Collider fixedCollider)
            return fixedCollider;

        var colliders = ((RigidBody)owner!).Colliders;
        for (int i = 1; i < colliders.Count; i++)
            if (colliders[i].Shapes.Contains(shape))
                return colliders[i];
        return colliders[0];
    }

    internal sealed override void CatchUp(PhysicsWorld physics)
    {
        var body = FindBody();
        var placement = body == null ? Placement.InWorld(Transform) : Placement.Between(body.Transform, Transform);
        if (_owner == null || body != JoinedBody)
            Attach(physics, body);
        if (body == null)
        {
            MoveFixed(placement);
            placement = new(Vector3.Zero, Quaternion.Identity, placement.Scale);
        }
        if (_needsShapes || !placement.IsNear(_shapedFor))
            Build(placement);
    }

    /// <summary>Marks the shapes to be rebuilt before their next use.</summary>
    internal void Reshape()
    {
        _needsShapes = true;
        MarkChanged();
    }

    /// <summary>Takes the shapes out of the solver.</summary>
    internal void Detach(PhysicsWorld physics)
    {
        if (_owner == null)
            return;

        if (JoinedBody == null)
        {
            physics.Solver.Remove(_owner);
            if (!IsTrigger)
                physics.NoteLostGround();
        }
        else
        {
            _owner.RemoveShapes(Shapes, MassInertiaUpdateMode.Preserve);
            JoinedBody.Colliders.Remove(this);
            JoinedBody.OnShapeChanged();
        }
        Shapes.Clear();
        _owner = null;
        JoinedBody = null;
    }

    private protected sealed override void Enter(PhysicsWorld physics)
    {
        if (IsTrigger)
            physics.Triggers.Add(this);
    }

    private protected sealed override void Leave(PhysicsWorld physics)
    {
        Detach(physics);
        physics.Triggers.Forget(this);
        physics.Contacts.Forget(this);
    }

    /// <summary>Creates the solver's shapes; the placement is the collider's object relative to the centre of mass.</summary>
    private protected abstract void AddShapes(in Placement placement);

    /// <summary>Adds a shape that is centred on its origin and already scaled.</summary>
    private protected void AddAt(RigidBodyShape shape, Vector3 centre, in Placement placement)
    {
        var shift = placement.Apply(centre);
        bool isInPlace = shift == Vector3.Zero && placement.Rotation.IsIdentity;
        var turn = JMatrix.CreateFromQuaternion(placement.Rotation.ToSolver());
        Shapes.Add(isInPlace ? shape : new TransformedShape(shape, shift.ToSolver(), turn));
    }

    private protected void Change<T>(ref T setting, T value)
    {
        setting = value;
        Reshape();
    }

    private void Attach(PhysicsWorld physics, RigidBody? body)
    {
        Detach(physics);
        JoinedBody = body;
        _needsShapes = true;
        if (body != null)
        {
            _owner = body.Raw;
            body.Colliders.Add(this);
            return;
        }

        _owner = physics.Solver.CreateRigidBody();
        _owner.MotionType = MotionType.Static;
        _owner.Tag = this;
        _fixedPose = default;
    }

    private void MoveFixed(in Placement pose)
    {
        if (pose.HasPoseOf(_fixedPose))
            return;

        _fixedPose = pose;
        _owner!.Orientation = Quaternion.Normalize(pose.Rotation).ToSolver();
        _owner.Position = pose.Position.ToSolver();
    }

    private void Build(in Placement placement)
    {
        _needsShapes = false;
        _shapedFor = placement;
        if (Shapes.Count > 0)
            _owner!.RemoveShapes(Shapes, MassInertiaUpdateMode.Preserve);
        Shapes.Clear();
        AddShapes(placement with { Position = placement.Position - (JoinedBody?.ShapeCentre ?? Vector3.Zero) });
        _owner!.AddShapes(Shapes, MassInertiaUpdateMode.Preserve);

        if (JoinedBody != null)
            JoinedBody.OnShapeChanged();
        else
            (_owner.Friction, _owner.Restitution) = Material ?? PhysicsMaterial.Fixed;
    }
}
