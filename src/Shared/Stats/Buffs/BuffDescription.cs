namespace Common.Core.Features.Stats;

/// <summary>A buff and the stat that it is meant for.</summary>
public readonly record struct BuffDescription(StatId TargetStat, BuffValue Buff);

/// <summary>Adds described buffs to a controller.</summary>
public static class BuffsExtensions
{
    public static void ApplyBuffs(this StatsController controller, IEnumerable<BuffDescription> buffs)
    {
        foreach (var description in buffs)
            controller.AddBuffToStat(description.TargetStat, description.Buff);
    }
}
