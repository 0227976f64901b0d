namespace Brakmoor.Engine.Physics;

/// <summary>Which colliders a cast or an overlap test can hit. A layer mask converts to one implicitly.</summary>
public readonly record struct CastFilter(int Layers)
{
    public bool SeesTriggers { get; init; }

    /// <summary>Excludes all colliders of rigid bodies.</summary>
    public bool OnlyFixed { get; init; }

    /// <summary>Excludes the colliders of this body.</summary>
    public RigidBody? Except { get; init; }

    /// <summary>Excludes the colliders for which it returns false.</summary>
    public Predicate<Collider>? Accepts { get; init; }

    public static implicit operator CastFilter(int layers) => new(layers);

    internal bool Sees(Collider collider) =>
        LayerMask.Contains(Layers, collider.Layer)
        && (SeesTriggers || !collider.IsTrigger)
        && (collider.JoinedBody is not { } body || !OnlyFixed && body != Except)
        && (Accepts == null || Accepts(collider));
}
