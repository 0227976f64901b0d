namespace Common.Core.Features.Stats;

/// <summary>Applies every <see cref="AbsoluteBuff"/>.</summary>
internal sealed class AbsoluteBuffHandler(StatsController? context, StatBase statContext)
    : AggregatingBuffHandler<float, AbsoluteBuff>(context, statContext, AbsolutePriority)
{
    public override float GetBuffedValue(float statValue, Predicate<BuffValue>? predicate) => Sum(predicate) + statValue;
}

/// <summary>Applies every <see cref="IntAbsoluteBuff"/>.</summary>
internal sealed class IntAbsoluteBuffHandler(StatsController? context, StatBase statContext)
    : AggregatingBuffHandler<int, IntAbsoluteBuff>(context, statContext, AbsolutePriority)
{
    public override int GetBuffedValue(int statValue, Predicate<BuffValue>? predicate) => Nearest(Sum(predicate) + statValue);
}

/// <summary>Applies every <see cref="PercentageBuff"/>.</summary>
internal sealed class PercentageBuffHandler(StatsController? context, StatBase statContext)
    : AggregatingBuffHandler<float, PercentageBuff>(context, statContext, PercentagePriority)
{
    public override float GetBuffedValue(float statValue, Predicate<BuffValue>? predicate) => Sum(predicate) * statValue + statValue;
}

/// <summary>Applies every <see cref="IntPercentageBuff"/>.</summary>
internal sealed class IntPercentageBuffHandler(StatsController? context, StatBase statContext)
    : AggregatingBuffHandler<int, IntPercentageBuff>(context, statContext, PercentagePriority)
{
    public override int GetBuffedValue(int statValue, Predicate<BuffValue>? predicate) => Nearest(Sum(predicate) * statValue + statValue);
}

/// <summary>The newest <see cref="ReplacingBuff"/> overrides everything and ignores filters.</summary>
internal sealed class ReplacingBuffHandler(StatsController? context, StatBase statContext) : BuffHandler<float>(context, statContext)
{
    public override int Priority => 100;

    public override float GetBuffedValue(float statValue, Predicate<BuffValue>? predicate) => Buffs.OfType<ReplacingBuff>().Last().Value;
}
