using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// Asks Linux's window manager to show the window in full screen. It would keep its panels above a window that only has the size of the
/// monitor, as raylib makes it.
/// </summary>
internal static class XFullScreen
{
    private const int ClientMessage = 33, Long = 32;
    private const nint ToWindowManager = 1 << 19 | 1 << 20, ToggleState = 2, FromApplication = 1;

    /// <summary>Switches the window that has the focus. Returns false if no window manager can do that.</summary>
    public static bool TryToggle()
    {
        nint display = XServer.Display;
        if (display == 0 || XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", onlyIfExists: 1) is not (not 0 and var fullScreen))
            return false;

        _ = XGetInputFocus(display, out nint window, out _);
        var message = new Message
        {
            Type = ClientMessage,
            Window = window,
            Name = XInternAtom(display, "_NET_WM_STATE", onlyIfExists: 0),
            Format = Long,
            Action = ToggleState,
            State = fullScreen,
            Source = FromApplication,
        };
        return XSendEvent(display, XDefaultRootWindow(display), propagates: 0, ToWindowManager, in message) != 0;
    }

    [DllImport(XServer.Library)]
    private static extern nint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport(XServer.Library)]
    private static extern int XGetInputFocus(nint display, out nint window, out int revertsTo);

    [DllImport(XServer.Library)]
    private static extern nint XDefaultRootWindow(nint display);

    [DllImport(XServer.Library)]
    private static extern int XSendEvent(nint display, nint window, int propagates, nint eventMask, in Message message);

    /// <summary>Xlib's XClientMessageEvent, in the size of its XEvent.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct Message
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public nint Window;
        public nint Name;
        public int Format;
        public nint Action;
        public nint State;
        public nint SecondState;
        public nint Source;
    }
}
