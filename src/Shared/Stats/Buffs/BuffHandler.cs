namespace Common.Core.Features.Stats;

/// <summary>Applies all of a stat's buff values of one kind.</summary>
public abstract class BuffHandler<TStatValueType> : BuffBase
{
    protected BuffHandler(StatsController? context, StatBase statContext)
    {
        Context = context;
        StatContext = statContext;
    }

    protected IEnumerable<BuffBase> Buffs => StatContext?.Buffs ?? [];

    public abstract TStatValueType GetBuffedValue(TStatValueType statValue, Predicate<BuffValue>? predicate);
}

/// <summary>A handler whose buff values add up before they are applied.</summary>
public abstract class AggregatingBuffHandler<T, TAggregated>(StatsController? context, StatBase statContext, int priority)
    : BuffHandler<T>(context, statContext)
    where TAggregated : BuffValue<float>
{
    protected const int AbsolutePriority = 50, PercentagePriority = 51;

    public override int Priority => priority;

    protected IEnumerable<TAggregated> GetAggregatedBuffs(Predicate<BuffValue>? predicate) =>
        Buffs.OfType<TAggregated>().Where(buff => predicate?.Invoke(buff) ?? true);

    protected float Sum(Predicate<BuffValue>? predicate) => (float)GetAggregatedBuffs(predicate).Sum(buff => (double)buff.Value);

    protected static int Nearest(float value) => (int)Math.Round(value, MidpointRounding.ToEven);
}
