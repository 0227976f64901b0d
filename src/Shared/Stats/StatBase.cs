namespace Common.Core.Features.Stats;

/// <summary>One property of an item or a vehicle, whatever the type of its value.</summary>
public abstract class StatBase(StatId id)
{
    public StatId Id => id;

    /// <summary>The controller that holds it; null for a standalone stat.</summary>
    public StatsController? Context { get; internal set; }

    /// <summary>The buff values and their handlers, in insertion order.</summary>
    public abstract IReadOnlyList<BuffBase> Buffs { get; }

    public abstract string DisplayValue { get; }

    public abstract void AddBuff(BuffBase buff);

    public abstract void RemoveBuff(BuffBase buff);
}
