namespace Brakmoor.Shared.Serialization;

/// <summary>The index of a field or property in its record's array. Members without a key are not written.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class KeyAttribute(int index) : Attribute
{
    public int Index { get; } = index;
}
