namespace Signals.Gameplay;

/// <summary>Something with health has entered the battle.</summary>
public readonly record struct DamageableSpawnedSignal(IDamageable Damageable);

/// <summary>A projectile has hit, as its shooter sees it. The weapon is absent when it no longer exists.</summary>
public readonly record struct ApplyDamageRawSignal(
    string InstigatorVehicleId, IDamageable Target, DamageDescriptor Damage, string? WeaponId);

/// <summary>A hit has lowered the predicted health. The delta is what was lost; the damage is not limited by what was left.</summary>
public readonly record struct HealthRawChangedSignal(
    IDamageable Target, DamageDescriptor Damage, float HealthDelta, string InstigatorVehicleId);

/// <summary>A hit by the local player has counted.</summary>
public readonly record struct LocalPlayerDealtDamageSignal(float Damage);

/// <summary>A hit by the local player has left no predicted health; every further hit says so again.</summary>
public readonly record struct LocalDamageableDiedSignal(IDamageable Damageable, string KillerVehicleId, string? KillerWeaponId);

/// <summary>The room has approved something's health.</summary>
public readonly record struct DamageableHealthUpdateSignal(string Id, float HealthAmount, float HealthNormalized, float HealCap);

/// <summary>The room has confirmed a death: first under the victim's class, then as any damageable. The killer is a vehicle.</summary>
public readonly record struct DamageableDiedSignal<T>(T Damageable, string? KillerId);

/// <summary>Shakes the battle camera once: a strength of up to 1, for some seconds.</summary>
public readonly record struct ApplyCameraShakeSignal(float Intensity, float Time);

/// <summary>Drains the picture's colour for one reason, from 0 to 1; 0 or less ends that reason.</summary>
public readonly record struct ApplyCameraDesaturationSignal(string Key, float Value)
{
    public const string Health = "Health";
}
