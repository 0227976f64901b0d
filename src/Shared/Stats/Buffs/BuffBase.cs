namespace Common.Core.Features.Stats;

/// <summary>An entry in a stat's list of buffs: a value, or the handler that applies the values of one kind.</summary>
public abstract class BuffBase
{
    public StatsController? Context { get; internal set; }

    /// <summary>The stat it was last added to.</summary>
    public StatBase? StatContext { get; internal set; }

    /// <summary>Handlers are applied from the lowest to the highest.</summary>
    public abstract int Priority { get; }
}
