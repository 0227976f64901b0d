/*
 * Gives each weapon of the local vehicle a gauge that draws its share of the two arcs. Each new
 * vehicle redistributes the gauges and their shares. Ammunition news goes to all gauges through
 * Show, and SetWeaponReadyState puts a weapon's state on its arcs.
 */
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The arcs around the crosshair: the weapons share the left one for their rounds, the right for their reloads.</summary>
public sealed class ReloadingWidget : BattleWidget
{
    private readonly ReloadingWeaponStatusWidget[] _gauges =
        [.. Enumerable.Range(0, WeaponsWidget.MaxWeapons).Select(_ => new ReloadingWeaponStatusWidget())];

    public ReloadingWidget() => Children = [.. _gauges.Select(gauge => gauge.SceneObject)];

    protected override void Connect()
    {
        FollowLocalVehicle(Initialize);
        this.Listen<UpdateWeaponProjectilesAmount>(OnAmmunitionChanged);
    }

    private void Initialize(VehicleController vehicle)
    {
        WeaponStatusIndicator.Distribute(_gauges, vehicle);
        // Counted after Distribute, so that the shares fit the new vehicle. With two active
        // gauges, the first gets (0, 2) and the second (1, 2).
        int count = _gauges.Count(gauge => gauge.IsActive);
        foreach (var (place, gauge) in _gauges.Index())
            gauge.Arcs.Share = (place, count);
    }

    private void OnAmmunitionChanged(UpdateWeaponProjectilesAmount news)
    {
        foreach (var gauge in _gauges)
            gauge.Show(news);
    }
}

/// <summary>One weapon's share of the arcs.</summary>
public sealed class ReloadingWeaponStatusWidget : WeaponStatusIndicator
{
    public ReloadingWeaponStatusWidget() => Children = [Arcs];

    public SightArcs Arcs { get; } = new();

    public override void SetWeaponReadyState(int currentAmmo, float normalizedAmmo, float reloadProgress, float remainingTime)
    {
        Arcs.Ammunition = (currentAmmo, MaxAmmo);
        // Null means no reload to show: a weapon with rounds left and no time remaining.
        Arcs.Reload = currentAmmo == 0 || remainingTime > 0 ? reloadProgress : null;
    }

    protected override void ShowReach(bool reachesTarget) => Arcs.IsDimmed = !reachesTarget;
}
