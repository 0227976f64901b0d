namespace Common.Core.Features.Stats;

/// <summary>A stat modifier. Keep the instance to remove it later; it may be on several stats at once.</summary>
public abstract class BuffValue : BuffBase
{
    public BuffSource Source { get; init; }

    public override int Priority => 0;

    public abstract BuffValueType BuffType { get; }

    /// <summary>The class of the handler that applies it.</summary>
    public abstract Type HandlerType { get; }
}

/// <inheritdoc/>
public abstract class BuffValue<TStatValueType>(TStatValueType value) : BuffValue
{
    public TStatValueType Value => value;
}

/// <summary>What a buff value does to the running value.</summary>
public enum BuffValueType
{
    NumericAbsolute = 0,
    NumericPercentage = 1,
    NumericReplacing = 2,
}
