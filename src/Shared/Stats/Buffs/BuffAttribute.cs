namespace Common.Core.Features.Stats;

/// <summary>Marks the figure of a record from which <see cref="BuffsService"/> makes a buff of the given class.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class BuffAttribute(Type buffType) : Attribute
{
    public Type BuffType => buffType;
}
