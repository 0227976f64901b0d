using Common.Core.Features.Stats;

namespace Gameplay.PassiveAbilities;

/// <summary>Buffs a stat of the vehicle and of all its parts.</summary>
[PassiveAbilityEffectTracker("BoostStat")]
public sealed class BoostStatPassiveAbilityEffect : BoostStatEffectBase
{
    protected override IEnumerable<StatsController> SelectTargets(StatsController vehicleStats, StatsController config) => [vehicleStats];
}
