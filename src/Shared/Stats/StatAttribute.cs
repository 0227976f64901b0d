namespace Common.Core.Features.Stats;

/// <summary>Marks a figure of a configuration record that becomes a stat, of the figure's own type.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class StatAttribute(StatId id) : Attribute
{
    public StatId Id => id;
}
