using Brakmoor.Client.Battle.Combat;

namespace QV.Gameplay.Weapons;

/// <summary>The effect and sound of an impact. An empty name means none.</summary>
public readonly record struct HitEffects(string EffectId, string SoundId);

/// <summary>What projectiles need from their weapon.</summary>
public interface IProjectileSource
{
    string WeaponId { get; }
    IDamageable OwnerDamageable { get; }
    string ProjectileTemplateName { get; }
    int ProjectileSourceId { get; }

    /// <summary>The effect that follows the projectile; empty for none.</summary>
    string ProjectileEffectId { get; }

    /// <summary>For hits on a damageable.</summary>
    HitEffects TargetHit { get; }

    /// <summary>For hits on anything else.</summary>
    HitEffects GroundHit { get; }

    /// <param name="attachedData">The data sent with a remote shot; null for a local shot.</param>
    ProjectileInitialData GetProjectileInitialData(byte[]? attachedData);

    /// <summary>Returns a landed shot's data to the pool.</summary>
    void ReturnToPool(ProjectileInitialData data);

    /// <summary>What other clients need to show the next shot.</summary>
    byte[]? GetAttachedData();

    /// <summary>Plays the muzzle flash, the sound and the recoil of one shot.</summary>
    void ShowShot();
}
