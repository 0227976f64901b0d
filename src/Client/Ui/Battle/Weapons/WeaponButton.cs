/*
 * Translates a weapon's state into the look of a Slot, while Button reports presses to its
 * subscribers. On assignment the base class calls OnWeaponChanged and then SetWeaponReadyState;
 * later ammunition updates call only the latter.
 */
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Stats;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Fires one weapon, and shows its rounds, its range, and the seconds until an empty one is ready.</summary>
public sealed class WeaponButton : WeaponStatusIndicator
{
    private readonly Callout _range;

    /// <param name="number">1-based; also its key.</param>
    public WeaponButton(int number)
    {
        (Width, Height) = (Slot.WeaponSize, Slot.WeaponSize);
        // Counts on consecutive digit keys: number 3 gives Digit0 + 3.
        var key = Key.Digit0 + number;
        Components = [Button = new ButtonWithState(key)];
        Children = [Slot = new Slot("", key, Slot.WeaponSize), _range = new Callout { Bottom = -34 }];
    }

    public ButtonWithState Button { get; }
    public Slot Slot { get; }

    public bool IsEmpty => Slot.Ammunition.Rounds == 0;

    public override void SetWeaponReadyState(int currentAmmo, float normalizedAmmo, float reloadProgress, float remainingTime)
    {
        // Reload values count only at zero rounds. With 2 of 5 left, the slot is fully ready and
        // shows 0 seconds, whatever progress is passed in.
        bool isEmpty = currentAmmo == 0;
        Slot.Ammunition = (currentAmmo, MaxAmmo);
        Slot.Ready = isEmpty ? reloadProgress : 1;
        Slot.Seconds = isEmpty ? Math.Max(0, remainingTime) : 0;
    }

    protected override void OnWeaponChanged(Weapon weapon)
    {
        Slot.Icon = MenuIcons.OfWeapon(weapon.Stats.GetStatValue<string>(StatId.WeaponType));
        _range.SetLocalized("Game/UI/Metres", (int)weapon.MaxShootRange.Value);
    }

    protected override void ShowReach(bool reachesTarget)
    {
        Slot.IsDimmed = !reachesTarget;
        _range.Colour = reachesTarget ? Hue.Bone : Hue.Warning;
    }

    protected override void OnUpdate()
    {
        // The base update calls ShowReach; without it, dimming and range colour would stop
        // following the target.
        base.OnUpdate();
        Slot.IsHeld = Weapon?.IsShooting.Value == true;
    }
}
