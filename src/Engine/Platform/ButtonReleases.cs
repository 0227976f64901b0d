using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// The window only tells which mouse buttons are down now, so a click that begins and ends between two frames, as a tap on a touchpad
/// does, would be lost. Under X11 this notes every release as it comes in; elsewhere it notes none.
/// </summary>
internal static unsafe class ButtonReleases
{
    private const int ButtonRelease = 5;

    /// <summary>By the number that X11 gives the button; the higher ones are the wheel.</summary>
    private static readonly Key[] Buttons = [default, Key.MouseLeft, Key.MouseMiddle, Key.MouseRight];

    private static readonly HashSet<Key> Released = [];

    private static delegate* unmanaged<nint, nint, byte*, int> _decode;

    /// <summary>Begins to listen to the window that has just opened.</summary>
    public static void Listen()
    {
        nint display = OpenGl.XDisplay;
        if (display == 0)
            return;

        var replaceDecoder = (delegate* unmanaged<nint, int, void*, void*>)NativeCalls.Find(XServer.Library, "XESetWireToEvent");
        delegate* unmanaged<nint, nint, byte*, int> ours = &NoteAndDecode;
        _decode = (delegate* unmanaged<nint, nint, byte*, int>)replaceDecoder(display, ButtonRelease, ours);
    }

    /// <summary>Whether a button has come up since this was last asked of it.</summary>
    public static bool Take(Key button) => Released.Remove(button);

    /// <param name="message">As the server sent it: its second byte is the button.</param>
    [UnmanagedCallersOnly]
    private static int NoteAndDecode(nint display, nint decoded, byte* message)
    {
        if (message[1] < Buttons.Length)
            Released.Add(Buttons[message[1]]);
        return _decode(display, decoded, message);
    }
}
