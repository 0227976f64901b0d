using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;

namespace Gameplay.PassiveAbilities;

/// <summary>Buffs a stat of the weapons of one type, or of all weapons if the config names no type.</summary>
[PassiveAbilityEffectTracker("BoostWeaponStat")]
public sealed class BuffWeaponStatAbilityEffect : BoostStatEffectBase
{
    protected override ItemType ConfigType => ItemType.BoostWeaponStatEffect;

    protected override IEnumerable<StatsController> SelectTargets(StatsController vehicleStats, StatsController config)
    {
        config.TryGetStatValue(StatId.WeaponType, out string? wanted);
        return vehicleStats.GetChildren(part =>
            part.TryGetStatValue(StatId.WeaponType, out string? type) && (string.IsNullOrEmpty(wanted) || type == wanted));
    }
}
