/*
 * Derives each preset from a shared WindowParameters base by changing single properties, so an
 * edit to a base reaches the presets built on it.
 */
namespace Brakmoor.Client.Ui.Framework;

/// <summary>How the game's own kinds of window are opened.</summary>
public static class QVWindowParameters
{
    public static WindowParameters DefaultRewardWindow => WindowParameters.DefaultCachedModal with { BackgroundButtonSupported = false };
    public static WindowParameters LevelRewardWindow => WindowParameters.Default with { BackgroundButtonSupported = false };
    public static WindowParameters LeaveGameWindow => WindowParameters.DefaultCachedModal with { Priority = WindowParameters.HighPriority };
    public static WindowParameters CloseGameWindow => WindowParameters.CriticalWindow with { BackButtonSupported = true };
    /// <summary>
    /// Inherits OverHeader from ChestInfoWindow; Only makes UIWindowsService refuse it while a
    /// window of that name is open or queued.
    /// </summary>
    public static WindowParameters InfoWindow => ChestInfoWindow with { Only = true };
    public static WindowParameters ChestInfoWindow => WindowParameters.DefaultCachedModal with { OverHeader = true };
}
