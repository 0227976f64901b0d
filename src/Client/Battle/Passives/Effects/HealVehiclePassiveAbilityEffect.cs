using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Heals a fraction of the maximum health over a stack's duration, or every second if the stack lasts the whole match.</summary>
[PassiveAbilityEffectTracker("Regen")]
public sealed class HealVehiclePassiveAbilityEffect : HealingEffectBase
{
    private const int WholeMatchSeconds = 600;

    private readonly Dictionary<Stack, PassiveHealEffect> _ActiveTickers = [];
    private string _VehicleId = "";
    private float _HealAmount;

    protected override void ApplyConfigs(VehicleController vehicle, StatsController stats)
    {
        int seconds = DurationSeconds == WholeMatchSeconds ? 1 : DurationSeconds;
        _VehicleId = vehicle.Id;
        _HealAmount = vehicle.MaxHealth * stats.GetStatValue<float>(StatId.BuffAmount) * TickRate / seconds;
    }

    protected override void StartStack(Stack stack) => _ActiveTickers.Add(stack, new PassiveHealEffect(this));

    protected override void StopStack(Stack stack)
    {
        // The last tick is due in the frame in which the stack expires, and rounding could drop it.
        if (_ActiveTickers.Remove(stack, out var ticker) && stack.HasExpired)
            ticker.Tick();
    }

    protected override void EarlyUpdate(float deltaTime)
    {
        foreach (var ticker in _ActiveTickers.Values)
            ticker.Update(deltaTime);
    }

    private sealed class PassiveHealEffect(HealVehiclePassiveAbilityEffect owner)
        : TickableTimedEffect(owner.DurationSeconds, TickRate, owner._VehicleId)
    {
        private int _TickCount = (int)(owner.DurationSeconds / TickRate);

        public void Tick()
        {
            if (_TickCount <= 0)
                return;

            _TickCount--;
            owner.Heal(owner._HealAmount);
        }

        protected override void OnTick() => Tick();
    }
}
