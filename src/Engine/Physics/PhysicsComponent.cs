namespace Brakmoor.Engine.Physics;

/// <summary>
/// A component that the solver mirrors. Whatever happens to it or to the objects above it is only noted; the solver catches
/// up before the next step or cast, so that putting a thing together piece by piece builds its shapes once.
/// </summary>
public abstract class PhysicsComponent : Component
{
    private readonly Action _markChanged;

    private protected PhysicsComponent() => _markChanged = MarkChanged;

    /// <summary>The physics it takes part in; none while it is switched off.</summary>
    internal PhysicsWorld? Physics { get; private set; }

    internal bool IsChanged { get; set; }

    protected sealed override void OnEnabled()
    {
        Physics = World.Physics;
        Transform.Moved += _markChanged;
        Enter(Physics);
        MarkChanged();
    }

    protected sealed override void OnDisabled()
    {
        if (Physics is not { } physics)
            return;

        Transform.Moved -= _markChanged;
        Leave(physics);
        Physics = null;
    }

    internal void MarkChanged()
    {
        if (IsChanged || Physics == null)
            return;

        IsChanged = true;
        Physics.NoteChange(this);
    }

    /// <summary>Brings the solver in line with the component and its place.</summary>
    internal abstract void CatchUp(PhysicsWorld physics);

    private protected virtual void Enter(PhysicsWorld physics) { }

    private protected abstract void Leave(PhysicsWorld physics);

    /// <summary>The nearest rigid body that is switched on, on its own object or above.</summary>
    private protected RigidBody? FindBody()
    {
        for (var above = SceneObject; above != null; above = above.Parent)
            if (above.Get<RigidBody>() is { Physics: not null } body)
                return body;
        return null;
    }
}
