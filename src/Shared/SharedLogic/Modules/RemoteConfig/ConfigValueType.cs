namespace MorvelLib.SharedLogic.Modules;

/// <summary>How the text of a remote value is read.</summary>
public enum ConfigValueType
{
    None = 0,
    Bool = 1,
    Int = 2,
    String = 3,
    Float = 4,
}
