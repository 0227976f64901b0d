namespace QV.Gameplay.Weapons;

/// <summary>What is seen and heard where a shot lands. An empty name means none.</summary>
public readonly record struct HitEffects(string EffectId, string SoundId);

/// <summary>A weapon as its projectiles know it.</summary>
public interface IProjectileSource
{
    string WeaponId { get; }
    IDamageable OwnerDamageable { get; }
    string ProjectileTemplateName { get; }
    int ProjectileSourceId { get; }

    /// <summary>The effect that flies along; empty for none.</summary>
    string ProjectileEffectId { get; }

    /// <summary>On something that has health.</summary>
    HitEffects TargetHit { get; }

    /// <summary>On anything else.</summary>
    HitEffects GroundHit { get; }

    /// <param name="attachedData">What another client has sent with its shot; none for a shot of this one.</param>
    ProjectileInitialData GetProjectileInitialData(byte[]? attachedData);

    /// <summary>The data of a shot that has landed, which may serve another.</summary>
    void TakeBack(ProjectileInitialData data);

    /// <summary>What other clients need to show the next shot.</summary>
    byte[]? GetAttachedData();
}
