using Brakmoor.Client.Battle.Combat;

namespace Signals.Gameplay;

/// <summary>Something with health has entered the battle.</summary>
public readonly record struct DamageableSpawnedSignal(IDamageable Damageable);

/// <summary>A projectile has hit, on the shooter's client. The weapon id is null if the weapon no longer exists.</summary>
public readonly record struct ApplyDamageRawSignal(
    string InstigatorVehicleId, IDamageable Target, DamageDescriptor Damage, string? WeaponId);

/// <summary>A hit has lowered the predicted health. The delta is the health lost; the damage is not clamped to it.</summary>
public readonly record struct HealthRawChangedSignal(
    IDamageable Target, DamageDescriptor Damage, float HealthDelta, string InstigatorVehicleId);

/// <summary>The local player has dealt damage.</summary>
public readonly record struct LocalPlayerDealtDamageSignal(float Damage);

/// <summary>A hit by the local player has brought the predicted health to zero. Fired again for every further hit.</summary>
public readonly record struct LocalDamageableDiedSignal(IDamageable Damageable, string KillerVehicleId, string? KillerWeaponId);

/// <summary>The room has confirmed a damageable's health.</summary>
public readonly record struct DamageableHealthUpdateSignal(string Id, float HealthAmount, float HealthNormalized, float HealCap);

/// <summary>The room has confirmed a death. Fired for the victim's class, then for any damageable. The killer is a vehicle.</summary>
public readonly record struct DamageableDiedSignal<T>(T Damageable, string? KillerId);

/// <summary>Shakes the battle camera once. The intensity is at most 1, the time in seconds.</summary>
public readonly record struct ApplyCameraShakeSignal(float Intensity, float Time);

/// <summary>Sets one source of screen desaturation, from 0 to 1. A value of 0 or less removes that source.</summary>
public readonly record struct ApplyCameraDesaturationSignal(string Key, float Value)
{
    public const string Health = "Health";
}
