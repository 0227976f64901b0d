using Common.Core.Features.Stats;
using static Signals.Gameplay.UpdateWeaponProjectilesAmount;

namespace QV.Gameplay.Weapons;

// The magazine: refilled either all at once after a long reload, or one projectile at a time while the gun is idle.
public abstract partial class Weapon
{
    private int _ShotProjectilesAmount;
    private float _WeaponReloadProgress, _ScheduledReloadTime;
    private bool _WeaponReloadActionsCompleted;

    public int Capacity => Stats.GetStatValue<int>(StatId.ProjectilesAmount);
    public int RemainingProjectiles => Capacity - _ShotProjectilesAmount;
    public bool WeaponOutOfProjectiles => RemainingProjectiles <= 0;
    public bool OnlyFullReload => Stats.GetStatValue<bool>(StatId.OnlyFullReload);

    /// <summary>Reload progress, 0 to 1. Between full reloads it is the magazine's fill level.</summary>
    public float ReloadProgress => MathX.Clamp01(OnlyFullReload ? FullReloadProgress : PartialReloadProgress);

    /// <summary>The magazine's fill level, 0 to 1, including the projectile being loaded.</summary>
    public float ProjectilesAmountProgress =>
        1 - MathX.Clamp01((_ShotProjectilesAmount - (OnlyFullReload ? 0 : PartialReloadProgress)) / Capacity);

    private float ReloadStepTime => Stats.GetStatValue<float>(StatId.WeaponReloadTime) / (OnlyFullReload ? 1 : Capacity);
    private float PartialReloadProgress => _WeaponReloadProgress / ReloadStepTime;

    private float FullReloadProgress =>
        _WeaponReloadActionsCompleted ? (float)RemainingProjectiles / Capacity : _WeaponReloadProgress / _ScheduledReloadTime;

    /// <summary>Starts a full reload if the magazine is partly empty.</summary>
    public void SetReloading()
    {
        if (OnlyFullReload && _WeaponReloadActionsCompleted && _ShotProjectilesAmount > 0)
            StartReload();
    }

    private void StartReload()
    {
        _WeaponReloadProgress = 0;
        _ScheduledReloadTime = ReloadStepTime;
    }

    private void SpendProjectile()
    {
        _ShotProjectilesAmount++;
        Report(RemainingProjectiles, timeRemaining: 0, AmountUpdateReason.Shot);
    }

    /// <returns>Whether it is reloading.</returns>
    private bool StepFullReload()
    {
        if (_WeaponReloadProgress < _ScheduledReloadTime)
        {
            _WeaponReloadActionsCompleted = false;
            _WeaponReloadProgress += Clock.Delta;
            ReportReload(remaining: 0, _ScheduledReloadTime - _WeaponReloadProgress);
            return true;
        }

        if (!_WeaponReloadActionsCompleted)
        {
            _ShotProjectilesAmount = 0;
            _WeaponReloadActionsCompleted = true;
            ReportReload(Capacity, timeRemaining: 0);
        }
        return false;
    }

    /// <returns>Whether it is reloading.</returns>
    private bool StepPartialReload()
    {
        if (_ShotProjectilesAmount == 0 || _IsShooting.Value && !WeaponOutOfProjectiles)
        {
            _WeaponReloadProgress = 0;
            return false;
        }

        if (_WeaponReloadProgress < ReloadStepTime)
        {
            _WeaponReloadProgress += Clock.Delta;
            ReportReload(RemainingProjectiles, ReloadStepTime - _WeaponReloadProgress);
            return true;
        }

        _ShotProjectilesAmount--;
        _WeaponReloadProgress -= ReloadStepTime;
        ReportReload(RemainingProjectiles, timeRemaining: 0);
        return false;
    }

    private void ReportReload(int remaining, float timeRemaining) => Report(remaining, timeRemaining, AmountUpdateReason.Reload);

    private void Report(int remaining, float timeRemaining, AmountUpdateReason reason)
    {
        if (!_GameQueryService.IsLocalPlayer(UserOwnerId))
            return;

        SignalBus.FireSignal(new UpdateWeaponProjectilesAmount(
            UserOwnerId, SlotIndex, remaining, ProjectilesAmountProgress, ReloadProgress, timeRemaining, reason));
    }
}
