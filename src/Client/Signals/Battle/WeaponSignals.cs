namespace Signals.Gameplay;

/// <summary>Whether a rocket weapon of the local player reaches the focused target.</summary>
public readonly record struct FocusTargetInRocketsRange(bool InRange);

/// <summary>The magazine of one of the local player's weapons. Fired after each shot and throughout a reload.</summary>
public readonly record struct UpdateWeaponProjectilesAmount(
    string OwnerPlayerId, int WeaponSlotId, int RemainingProjectiles, float NormalizedAmmo, float NormalizedReloadProgress,
    float TimeRemaining, UpdateWeaponProjectilesAmount.AmountUpdateReason Reason)
{
    public enum AmountUpdateReason
    {
        Shot = 0,
        Reload = 1,
    }
}
