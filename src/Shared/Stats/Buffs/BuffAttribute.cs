namespace Common.Core.Features.Stats;

/// <summary>Marks the property from which <see cref="BuffsService"/> creates a buff of the given type.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class BuffAttribute(Type buffType) : Attribute
{
    public Type BuffType => buffType;
}
