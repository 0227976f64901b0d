using static Signals.Gameplay.UpdateWeaponProjectilesAmount;

namespace QV.Gameplay.Weapons;

// The magazine: it comes back whole after one long reload, or one projectile at a time whenever the gun rests.
public abstract partial class Weapon
{
    private int _ShotProjectilesAmount;
    private float _WeaponReloadProgress, _ScheduledReloadTime;
    private bool _WeaponReloadActionsCompleted;

    public int Capacity => Stats.GetStatValue<int>(StatId.ProjectilesAmount);
    public int RemainingProjectiles => Capacity - _ShotProjectilesAmount;
    public bool WeaponOutOfProjectiles => RemainingProjectiles <= 0;
    public bool OnlyFullReload => Stats.GetStatValue<bool>(StatId.OnlyFullReload);

    /// <summary>How far the present reload has come, 0 to 1. Between full reloads it is how full the magazine is.</summary>
    public float ReloadProgress => MathX.Clamp01(OnlyFullReload ? FullReloadProgress : PartialReloadProgress);

    /// <summary>How full the magazine is, 0 to 1; a projectile that is on its way in counts in part.</summary>
    public float ProjectilesAmountProgress =>
        1 - MathX.Clamp01((_ShotProjectilesAmount - (OnlyFullReload ? 0 : PartialReloadProgress)) / Capacity);

    private float ReloadStepTime => Stats.GetStatValue<float>(StatId.WeaponReloadTime) / (OnlyFullReload ? 1 : Capacity);
    private float PartialReloadProgress => _WeaponReloadProgress / ReloadStepTime;

    private float FullReloadProgress =>
        _WeaponReloadActionsCompleted ? (float)RemainingProjectiles / Capacity : _WeaponReloadProgress / _ScheduledReloadTime;

    /// <summary>Changes a magazine that is begun for a full one.</summary>
    public void SetReloading()
    {
        if (OnlyFullReload && _WeaponReloadActionsCompleted && _ShotProjectilesAmount > 0)
            StartReload();
    }

    private void StartReload() => (_WeaponReloadProgress, _ScheduledReloadTime) = (0, ReloadStepTime);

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
            (_ShotProjectilesAmount, _WeaponReloadActionsCompleted) = (0, true);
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
