namespace Brakmoor.Shared.Serialization;

/// <summary>Lists one record that implements this interface or abstract class; it is written as the pair of key and record.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Interface, AllowMultiple = true, Inherited = false)]
public sealed class UnionAttribute(int key, Type member) : Attribute
{
    public int Key { get; } = key;

    public Type Member { get; } = member;
}
