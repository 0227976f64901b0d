using Common.Core.Features.Stats;

namespace Gameplay.PassiveAbilities;

/// <summary>The buff that a class bonus or a stat effect describes in its config record.</summary>
internal readonly record struct StatBuffRecord(StatId TargetStat, BuffType Type, float Amount)
{
    public static StatBuffRecord Read(StatsController stats) => new(
        stats.GetStatValue<StatId>(StatId.BuffedStatId),
        stats.GetStatValue<BuffType>(StatId.BuffType),
        stats.GetStatValue<float>(StatId.BuffAmount));

    public BuffDescription CreateBuff() =>
        new(TargetStat, Type == BuffType.Absolute ? new AbsoluteBuff(Amount) : new PercentageBuff(Amount));
}
