namespace MorvelLib.SharedLogicBase;

/// <summary>Says what a command or one of its arguments means.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DescriptionAttribute(string text) : Attribute
{
    public string Text { get; } = text;
}
