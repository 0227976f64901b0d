namespace Brakmoor.Engine.Physics;

/// <summary>
/// A component that the solver mirrors. Changes to it or to its ancestors only mark it dirty; the solver catches
/// up before the next step or cast, so that an object assembled piece by piece builds its shapes once.
/// </summary>
public abstract class PhysicsComponent : Component
{
    private readonly Action _markChanged;

    private protected PhysicsComponent() => _markChanged = MarkChanged;

    /// <summary>The physics world it is part of; null while it is disabled.</summary>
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

    /// <summary>Updates the solver from the component and its transform.</summary>
    internal abstract void CatchUp(PhysicsWorld physics);

    private protected virtual void Enter(PhysicsWorld physics) { }

    private protected abstract void Leave(PhysicsWorld physics);

    /// <summary>The nearest enabled rigid body on its own object or above.</summary>
    private protected RigidBody? FindBody()
    {
        for (var above = SceneObject; above != null; above = above.Parent)
            if (above.Get<RigidBody>() is { Physics: not null } body)
                return body;
        return null;
    }
}
