namespace MorvelLib.SharedLogicBase;

/// <summary>Makes a non-public method of a module a command.</summary>
/// <remarks>Its arguments are passed in the record <c>S.Module_Method</c>, whose members are named like the method's parameters.</remarks>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SharedCommandAttribute(string? description = null) : Attribute
{
    public string? Description { get; } = description;
}
