using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Platform;

/// <summary>Detects whether Linux's display server is available and when it is lost, which raylib does not report.</summary>
internal static unsafe class XServer
{
    public const string Library = "libX11.so.6";

    // The connection stays open: a server that loses its last client resets, and would reject the window meanwhile.
    private static readonly Lazy<bool> Answers = new(() =>
        NativeCalls.Find(Library, "XOpenDisplay") is not 0 and var open && ((delegate* unmanaged<nint, nint>)open)(0) != 0);

    private static volatile bool _isLost;
    private static nint _display;

    public static bool IsThere => Answers.Value;

    /// <summary>The window is permanently gone and must not be used any more.</summary>
    public static bool IsLost => _isLost;

    /// <summary>The connection of the window, or 0 if there is none.</summary>
    public static nint Display => _isLost ? 0 : _display;

    /// <summary>Begins to watch the connection of the window that has just opened. Does nothing on other systems.</summary>
    public static void Watch()
    {
        _display = OpenGl.XDisplay;
        if (_display == 0)
            return;

        // By default Xlib exits the process immediately, with nothing saved; before version 1.7 it always does.
        XSetIOErrorHandler(&OnLost);
        if (NativeCalls.Find(Library, "XSetIOErrorExitHandler") is not 0 and var set)
            ((delegate* unmanaged<nint, delegate* unmanaged<nint, nint, void>, nint, void>)set)(_display, &StayAlive, 0);
    }

    [UnmanagedCallersOnly]
    private static int OnLost(nint display)
    {
        if (!_isLost)
            EngineLog.Error("The connection to the display is lost: the program ends.");
        _isLost = true;
        return 0;
    }

    [UnmanagedCallersOnly]
    private static void StayAlive(nint display, nint data) { }

    [DllImport(Library)]
    private static extern nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);
}
