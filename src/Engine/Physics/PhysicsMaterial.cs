namespace Brakmoor.Engine.Physics;

/// <summary>How a surface slides and bounces. Of all colliders of two bodies that touch, the largest values count.</summary>
public sealed record PhysicsMaterial(float Friction, float Bounciness = 0)
{
    /// <summary>For a rigid body none of whose colliders has a material.</summary>
    internal static readonly PhysicsMaterial Moving = new(0.3f);

    /// <summary>Fixed things without a material leave it to what slides over them.</summary>
    internal static readonly PhysicsMaterial Fixed = new(0);
}
