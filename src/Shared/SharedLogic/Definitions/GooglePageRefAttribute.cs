namespace MorvelLib.Serialization;

/// <summary>Names the page of the designers' tables that a list, or the lookup over it, holds.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GooglePageRefAttribute(string pageName) : Attribute
{
    public string PageName { get; } = pageName;
}
