namespace MorvelLib.SharedLogicBase;

/// <summary>Settings shared by all engines in the process.</summary>
public static class SharedLogicSettings
{
    public static bool IsDebug { get; set; }
}
