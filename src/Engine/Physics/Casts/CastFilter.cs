namespace Brakmoor.Engine.Physics;

/// <summary>Which colliders a cast or an overlap sees. A plain layer mask will do for one.</summary>
public readonly record struct CastFilter(int Layers)
{
    public bool SeesTriggers { get; init; }

    /// <summary>Leaves out all that belongs to a rigid body.</summary>
    public bool OnlyFixed { get; init; }

    /// <summary>Leaves out the colliders of this body.</summary>
    public RigidBody? Except { get; init; }

    public static implicit operator CastFilter(int layers) => new(layers);

    internal bool Sees(Collider collider) =>
        LayerMask.Contains(Layers, collider.Layer)
        && (SeesTriggers || !collider.IsTrigger)
        && (collider.JoinedBody is not { } body || !OnlyFixed && body != Except);
}
