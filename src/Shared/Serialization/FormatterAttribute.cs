namespace Brakmoor.Shared.Serialization;

/// <summary>Names the <see cref="Formatter{T}"/> of a type that is written in a form of its own.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class FormatterAttribute(Type formatter) : Attribute
{
    public Type Formatter { get; } = formatter;
}
