using Brakmoor.Client.Battle.Combat;

namespace QV.Gameplay.Weapons;

/// <summary>The damage of one projectile to its targets (at least one). The instigator is the shooter's vehicle.</summary>
public readonly record struct ProjectileDamageDescriptor(string InstigatorId, List<ProjectileDamageInfo> DamageInfos);

/// <summary>The damage of a projectile to one target.</summary>
/// <param name="DamagePositionOffset">From the target's position to the point of the hit; a cone has no such point.</param>
public readonly record struct ProjectileDamageInfo(DamageDescriptor Damage, IDamageable DamageableTarget, Vector3? DamagePositionOffset)
{
    public Vector3? NormilizedDamagePositionOffset => DamagePositionOffset?.Normalized();

    /// <summary>The point of the hit, which moves with the target.</summary>
    public Vector3? HitPoint => DamageableTarget.DamageablePosition + DamagePositionOffset;
}

/// <summary>The point and surface normal of an impact.</summary>
public readonly record struct Impact(Vector3 Point, Vector3 Normal)
{
    public Impact(in CastHit hit) : this(hit.Point, hit.Normal) { }
}
