namespace MorvelLib.SharedLogicBase;

/// <summary>Switches that hold for all engines of the process.</summary>
public static class SharedLogicSettings
{
    public static bool IsDebug { get; set; }
}
