using Jitter2.Dynamics;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Brakmoor.Engine.Physics;

/// <summary>Axes of the world along and about which a body cannot move.</summary>
[Flags]
public enum BodyConstraints
{
    None = 0,
    PositionX = 1,
    PositionY = 2,
    PositionZ = 4,
    RotationX = 8,
    RotationY = 16,
    RotationZ = 32,
}

/// <summary>Lets physics move an object, with the colliders and wheels on it and below it as its shape.</summary>
public sealed partial class RigidBody : PhysicsComponent
{
    /// <summary>Slower than this (m/s, rad/s) for half a second, a body falls asleep.</summary>
    private const float SleepSpeed = 0.05f;

    private const float SmallestSize = 0.1f;

    private static readonly (BodyConstraints Constraint, MotionAxes Axis)[] Axes =
    [
        (BodyConstraints.PositionX, MotionAxes.LinearX), (BodyConstraints.RotationX, MotionAxes.AngularX),
        (BodyConstraints.PositionY, MotionAxes.LinearY), (BodyConstraints.RotationY, MotionAxes.AngularY),
        (BodyConstraints.PositionZ, MotionAxes.LinearZ), (BodyConstraints.RotationZ, MotionAxes.AngularZ),
    ];

    private Vector3 _inverseInertia = Vector3.One;
    private bool _needsSetup;

    public RigidBody() => Wheels = new WheelSet(this);

    /// <summary>In kilograms.</summary>
    public float Mass
    {
        get;
        set => Change(ref field, value > 0 && float.IsFinite(value) ? value : throw new ArgumentOutOfRangeException(nameof(Mass)));
    } = 1;

    /// <summary>The inertia is that of a solid box of this size; if null, of the bounding box of its colliders.</summary>
    public Vector3? InertiaSize { get; set => Change(ref field, value); }

    /// <summary>From the object's origin, along its axes. Moving it rebuilds the colliders.</summary>
    public Vector3 CentreOfMass { get; set => Change(ref field, value); }

    /// <summary>A kinematic body goes where its transform is put, and nothing pushes it.</summary>
    public bool IsKinematic { get; set => Change(ref field, value); }

    /// <summary>Freezes the body without making it kinematic, for objects on display.</summary>
    public bool IsPinned { get; set => Change(ref field, value); }

    public BodyConstraints Constraints { get; set => Change(ref field, value); }

    /// <summary>Keeps a fast body from sinking into thin things.</summary>
    public bool IsContinuous { get; set => Change(ref field, value); }

    /// <summary>Whether the transform is interpolated between physics steps, one step behind the body.</summary>
    public bool Interpolates { get; set; }

    /// <summary>Sideways contacts act at the height of the centre of mass, so that a crash does not make the body rear up.</summary>
    public bool LevelsCrashes { get; set; }

    public bool UseGravity { get; set => Change(ref field, value); } = true;

    /// <summary>The fraction of the velocity that is lost per second.</summary>
    public float LinearDamping { get; set; }

    /// <summary>The fraction of the angular velocity that is lost per second.</summary>
    public float AngularDamping { get; set; } = 0.05f;

    /// <summary>In radians a second.</summary>
    public float MaxAngularSpeed { get; set; } = 10;

    internal SolverBody? Raw { get; private set; }
    internal List<Collider> Colliders { get; } = [];
    internal WheelSet Wheels { get; }

    /// <summary>The centre of mass around which the solver's shapes are built.</summary>
    internal Vector3 ShapeCentre { get; private set; }

    private bool IsDynamic => !IsKinematic && !IsPinned;

    /// <summary>Called when its colliders were added, removed or changed.</summary>
    internal void OnShapeChanged()
    {
        _needsSetup = true;
        MarkChanged();
    }

    internal override void CatchUp(PhysicsWorld physics)
    {
        FollowTransform();
        if (!_needsSetup || Raw is not { } raw)
            return;

        _needsSetup = false;
        if (ShapeCentre != CentreOfMass)
            MoveShapeCentre();
        if (IsDynamic != (raw.MotionType == MotionType.Dynamic))
        {
            raw.MotionType = IsDynamic ? MotionType.Dynamic : MotionType.Kinematic;
            if (!IsDynamic)
                _velocity = _angularVelocity = Vector3.Zero;
            WriteVelocities();
        }
        raw.AllowedMotion = AllowedMotion();
        raw.EnableCcd = IsContinuous;
        SetUpSurface(raw);
        SetUpInertia(raw);
        Wake();
    }

    /// <summary>The inverse inertia in world space, applied to a vector.</summary>
    internal Vector3 ApplyInverseInertia(Vector3 vector) =>
        _pose.Rotation.Rotate(Quaternion.Conjugate(_pose.Rotation).Rotate(vector) * _inverseInertia);

    private protected override void Enter(PhysicsWorld physics)
    {
        Raw = physics.Solver.CreateRigidBody();
        Raw.Tag = this;
        // The solver's own gravity and forces act one step late, and its damping is per step.
        Raw.AffectedByGravity = false;
        Raw.Damping = (0, 0);
        Raw.DeactivationTime = TimeSpan.FromSeconds(0.5);
        Raw.DeactivationThreshold = (SleepSpeed, SleepSpeed);
        physics.Bodies.Add(this);
        ShapeCentre = CentreOfMass;
        _needsSetup = true;
        TakePose(Placement.InWorld(Transform));
        WriteVelocities();
        MarkPartsChanged();
    }

    private protected override void Leave(PhysicsWorld physics)
    {
        while (Colliders.Count > 0)
            Colliders[^1].Detach(physics);
        physics.Bodies.Remove(this);
        physics.Solver.Remove(Raw!);
        Raw = null;
        // A body that comes back from a pool starts at rest.
        _velocity = _angularVelocity = Vector3.Zero;
        _once = _held = default;
        MarkPartsChanged();
    }

    private void MarkPartsChanged()
    {
        foreach (var part in SceneObject.AllBelow<PhysicsComponent>())
            part.MarkChanged();
    }

    private void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;

        setting = value;
        OnShapeChanged();
    }

    private void MoveShapeCentre()
    {
        ShapeCentre = CentreOfMass;
        WritePose();
        foreach (var collider in Colliders)
            collider.Reshape();
    }

    private MotionAxes AllowedMotion()
    {
        var allowed = MotionAxes.All;
        foreach (var (constraint, axis) in Axes)
            if ((Constraints & constraint) != 0)
                allowed &= ~axis;
        return allowed;
    }

    private void SetUpSurface(SolverBody raw)
    {
        float? friction = null, bounciness = null;
        foreach (var collider in Colliders)
        {
            if (collider.Material is { } material)
            {
                friction = Math.Max(friction ?? 0, material.Friction);
                bounciness = Math.Max(bounciness ?? 0, material.Bounciness);
            }
        }
        raw.Friction = friction ?? PhysicsMaterial.Moving.Friction;
        raw.Restitution = bounciness ?? PhysicsMaterial.Moving.Bounciness;
    }

    private void SetUpInertia(SolverBody raw)
    {
        var size = Vector3.Max(InertiaSize ?? SizeOfColliders(), new Vector3(SmallestSize));
        var squares = size * size;
        var inertia = Mass / 12 * new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y);
        _inverseInertia = Vector3.One / inertia;
        raw.SetMassInertia(JSymmetricMatrix.CreateScale(inertia.X, inertia.Y, inertia.Z), Mass);
    }

    private Vector3 SizeOfColliders()
    {
        var bounds = Bounds.Empty;
        foreach (var shape in Colliders.Where(collider => !collider.IsTrigger).SelectMany(collider => collider.Shapes))
        {
            shape.CalculateBoundingBox(JQuaternion.Identity, JVector.Zero, out var box);
            bounds = bounds.With(new Bounds(box.Min.ToEngine(), box.Max.ToEngine()));
        }
        return bounds.IsEmpty ? Vector3.One : bounds.Size;
    }
}
