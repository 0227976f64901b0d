namespace Brakmoor.Engine.Physics;

/// <summary>A surface's friction and bounce. When two bodies touch, the largest values among their colliders apply.</summary>
public sealed record PhysicsMaterial(float Friction, float Bounciness = 0)
{
    /// <summary>For a rigid body none of whose colliders has a material.</summary>
    internal static readonly PhysicsMaterial Moving = new(0.3f);

    /// <summary>For static colliders without a material, so that the other body's material decides.</summary>
    internal static readonly PhysicsMaterial Fixed = new(0);
}
