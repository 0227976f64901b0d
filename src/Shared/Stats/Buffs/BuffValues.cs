namespace Common.Core.Features.Stats;

/// <summary>Adds an amount.</summary>
public sealed class AbsoluteBuff(float value) : BuffValue<float>(value)
{
    public override BuffValueType BuffType => BuffValueType.NumericAbsolute;

    public override Type HandlerType => typeof(AbsoluteBuffHandler);
}

/// <summary>Adds an amount to an integer stat.</summary>
public sealed class IntAbsoluteBuff(float value) : BuffValue<float>(value)
{
    public override BuffValueType BuffType => BuffValueType.NumericAbsolute;

    public override Type HandlerType => typeof(IntAbsoluteBuffHandler);
}

/// <summary>Adds a fraction: 0.1 is ten percent.</summary>
public sealed class PercentageBuff(float value) : BuffValue<float>(value)
{
    public override BuffValueType BuffType => BuffValueType.NumericPercentage;

    public override Type HandlerType => typeof(PercentageBuffHandler);
}

/// <summary>Adds a fraction to an integer stat.</summary>
public sealed class IntPercentageBuff(float value) : BuffValue<float>(value)
{
    public override BuffValueType BuffType => BuffValueType.NumericPercentage;

    public override Type HandlerType => typeof(IntPercentageBuffHandler);
}

/// <summary>Sets the value, whatever other buffs there are.</summary>
public sealed class ReplacingBuff(float value) : BuffValue<float>(value)
{
    public override BuffValueType BuffType => BuffValueType.NumericReplacing;

    public override Type HandlerType => typeof(ReplacingBuffHandler);
}
