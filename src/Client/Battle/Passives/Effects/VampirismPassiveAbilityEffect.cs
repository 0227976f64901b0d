using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Heals a fraction of the damage that the vehicle deals to enemies. Heals in quick succession are sent together.</summary>
[PassiveAbilityEffectTracker("Vampirism")]
public sealed class VampirismPassiveAbilityEffect : HealingEffectBase
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private string _VehicleId = "";
    private float _BuffPerStack, _HealTickAmount, _untilNextHeal;

    protected override void ApplyConfigs(VehicleController vehicle, StatsController stats)
    {
        _VehicleId = vehicle.Id;
        _BuffPerStack = stats.GetStatValue<float>(StatId.BuffAmount);

        // Unlike the raw hit, this signal is not fired for hits on allies, which deal no damage.
        _SignalBus.Subscribe<HealthRawChangedSignal>(OnHit, this);
    }

    protected override void EarlyUpdate(float deltaTime)
    {
        _untilNextHeal -= deltaTime;
        SendIfDue();
    }

    protected override void OnKilled() => _SignalBus.UnSubscribeFromAll(this);

    private void OnHit(HealthRawChangedSignal hit)
    {
        if (hit.InstigatorVehicleId != _VehicleId)
            return;

        _HealTickAmount += _BuffPerStack * hit.Damage.Amount * CurCount;
        SendIfDue();
    }

    private void SendIfDue()
    {
        if (_HealTickAmount <= 0 || _untilNextHeal > 0)
            return;

        Heal(_HealTickAmount);
        _HealTickAmount = 0;
        _untilNextHeal = TickRate;
    }
}
