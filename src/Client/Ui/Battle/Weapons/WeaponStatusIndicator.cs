using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows one weapon's magazine and reload, and whether it reaches the target.</summary>
public abstract class WeaponStatusIndicator : Element
{
    /// <summary>Null if the vehicle has no weapon for this indicator.</summary>
    public Weapon? Weapon { get; private set; }

    protected int MaxAmmo => Weapon?.Capacity ?? 1;

    /// <summary>Assigns the vehicle's weapons to the indicators in order; the remaining indicators are hidden.</summary>
    public static void Distribute(IReadOnlyList<WeaponStatusIndicator> indicators, VehicleController vehicle)
    {
        foreach (var (place, indicator) in indicators.Index())
            indicator.SetupWeapon(vehicle.WeaponsController?.Weapons.Values.ElementAtOrDefault(place));
    }

    /// <summary>Applies the update if it concerns this weapon.</summary>
    public void Show(in UpdateWeaponProjectilesAmount news)
    {
        if (Weapon?.SlotIndex == news.WeaponSlotId && Weapon.UserOwnerId == news.OwnerPlayerId)
            SetWeaponReadyState(news.RemainingProjectiles, news.NormalizedAmmo, news.NormalizedReloadProgress, news.TimeRemaining);
    }

    public abstract void SetWeaponReadyState(int currentAmmo, float normalizedAmmo, float reloadProgress, float remainingTime);

    protected virtual void OnWeaponChanged(Weapon weapon) { }

    /// <summary>The argument is also true while there is no target.</summary>
    protected abstract void ShowReach(bool reachesTarget);

    protected override void OnUpdate()
    {
        if (Weapon.IfAlive() is not { } weapon || VehicleController.LocalPlayerVehicle?.FocusController is not { } focus)
            return;

        ShowReach(focus.FocusedTarget == null || focus.FocusedTargetDistance <= weapon.MaxShootRange.Value);
    }

    private void SetupWeapon(Weapon? weapon)
    {
        Weapon = weapon;
        IsActive = weapon != null;
        if (weapon == null)
            return;

        OnWeaponChanged(weapon);
        SetWeaponReadyState(weapon.RemainingProjectiles, weapon.ProjectilesAmountProgress, reloadProgress: 0, remainingTime: 0);
    }
}
