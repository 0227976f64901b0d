using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Platform;

/// <summary>What raylib does not tell of Linux's display server: whether it is there, and that it has gone.</summary>
internal static unsafe class XServer
{
    public const string Library = "libX11.so.6";

    // The connection stays open: a server that loses its last client starts anew, and would turn the window away meanwhile.
    private static readonly Lazy<bool> Answers = new(() =>
        NativeCalls.Find(Library, "XOpenDisplay") is not 0 and var open && ((delegate* unmanaged<nint, nint>)open)(0) != 0);

    private static volatile bool _isLost;

    public static bool IsThere => Answers.Value;

    /// <summary>The window is gone for good, and nothing may be asked of it any more.</summary>
    public static bool IsLost => _isLost;

    /// <summary>Begins to watch the connection of the window that has just opened. Does nothing on other systems.</summary>
    public static void Watch()
    {
        nint display = OpenGl.XDisplay;
        if (display == 0)
            return;

        // Left alone, Xlib ends the process on the spot, with nothing saved; before version 1.7 it does so anyway.
        XSetIOErrorHandler(&OnLost);
        if (NativeCalls.Find(Library, "XSetIOErrorExitHandler") is not 0 and var set)
            ((delegate* unmanaged<nint, delegate* unmanaged<nint, nint, void>, nint, void>)set)(display, &StayAlive, 0);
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
