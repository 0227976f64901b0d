namespace Brakmoor.Client.Ui.Framework;

/// <summary>How one opening of a window behaves.</summary>
/// <param name="Priority">Queued windows with a higher priority open first.</param>
/// <param name="Modal">Opens at once, above the others, instead of waiting for its turn.</param>
/// <param name="Cache">The closed window is pooled.</param>
/// <param name="BackButtonSupported">The back button closes it.</param>
/// <param name="BackgroundButtonSupported">A click outside the window closes it.</param>
/// <param name="Critical">Drawn above every canvas, and survives scene changes.</param>
/// <param name="OverHeader">Drawn above the top bar.</param>
/// <param name="Only">Refused while a window of the same name is open or queued.</param>
public readonly record struct WindowParameters(
    int Priority = 0, bool Modal = false, bool Cache = false, bool BackButtonSupported = false, bool BackgroundButtonSupported = false,
    bool Critical = false, bool OverHeader = false, bool Only = false)
{
    public const int LowPriority = 0, NormalPriority = 50, HighPriority = 100;

    public static WindowParameters Default => new(NormalPriority, Cache: true, BackButtonSupported: true, BackgroundButtonSupported: true);
    public static WindowParameters DefaultOnly => Default with { Only = true };
    public static WindowParameters DefaultUncached => Default with { Cache = false };
    public static WindowParameters DefaultCachedModal => Default with { Modal = true };
    public static WindowParameters DefaultCachedModalOnly => DefaultCachedModal with { Only = true };
    public static WindowParameters CriticalWindow => new(HighPriority, Modal: true, Cache: true, Critical: true);
}
