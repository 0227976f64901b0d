namespace Common.Core.Features.Stats;

/// <summary>Marks a config property that becomes a stat of the property's type.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class StatAttribute(StatId id) : Attribute
{
    public StatId Id => id;
}
