namespace MorvelLib.UniversalSerializer;

/// <summary>Names the JSON converter that a member takes while the readable form is in force.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextFormAttribute(Type converter) : Attribute
{
    public Type Converter { get; } = converter;
}
