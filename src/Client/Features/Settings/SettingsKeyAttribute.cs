namespace Tools.GameSettings;

/// <summary>The index of a setting in the settings file; keys run from 0 without gaps.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SettingsKeyAttribute(int intKey) : Attribute
{
    public int IntKey { get; } = intKey;
}
