using System.Reflection;

namespace Common.Core.Features.Stats;

/// <summary>Describes a stat to create, or to combine with an existing one.</summary>
/// <param name="statType">The class of the stat.</param>
/// <param name="combineStrategy">A class with a static Combine(stat, value).</param>
public sealed class StatInitInfo(StatId statId, object? statValue, Type statType, Type? combineStrategy = null)
{
    private readonly ConstructorInfo _constructor = statType.GetConstructors().Single();

    public StatId Id => statId;

    public StatBase CreateStat() => (StatBase)_constructor.Invoke([statId, statValue]);

    public StatBase Combine(StatBase other) =>
        combineStrategy?.GetMethod(nameof(Combine))?.Invoke(null, [other, statValue]) as StatBase
        ?? throw new NotImplementedException($"Stat {statId} combination is required, but no valid combination strategy specified");
}

/// <summary>Adds an amount to the raw value of a stat.</summary>
public static class FloatStatSumStrat
{
    public static StatBase Combine(Stat<float> stat, float addedValue) => new DefaultStat<float>(stat.Id, stat.RawValue + addedValue);
}

/// <summary>Adds a count to the raw value of a stat.</summary>
public static class IntStatSumStrat
{
    public static StatBase Combine(Stat<int> stat, int addedValue) => new DefaultStat<int>(stat.Id, stat.RawValue + addedValue);
}
