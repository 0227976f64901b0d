namespace MorvelLib.SharedLogicBase;

/// <summary>Describes a command or one of its arguments.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DescriptionAttribute(string text) : Attribute
{
    public string Text { get; } = text;
}
