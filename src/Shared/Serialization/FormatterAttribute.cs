namespace Brakmoor.Shared.Serialization;

/// <summary>Names the <see cref="Formatter{T}"/> of a type with a custom serialized form.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class FormatterAttribute(Type formatter) : Attribute
{
    public Type Formatter { get; } = formatter;
}
