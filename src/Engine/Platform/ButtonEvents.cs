using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// The window only tells which mouse buttons it takes to be down now. That loses a click which begins and ends between two frames, as a
/// tap on a touchpad does, and the press after a release that went to another window. Under X11 this notes every press and release as
/// it comes in; elsewhere it notes none.
/// </summary>
internal static unsafe class ButtonEvents
{
    private const int ButtonPress = 4, ButtonRelease = 5;

    /// <summary>The top bit of a message's kind marks those that a program has sent.</summary>
    private const int KindBits = 0x7F;

    /// <summary>By the number that X11 gives the button; the higher ones are the wheel.</summary>
    private static readonly Key[] Buttons = [default, Key.MouseLeft, Key.MouseMiddle, Key.MouseRight];

    private static readonly HashSet<Key> Pressed = [], Released = [];

    private static delegate* unmanaged<nint, nint, byte*, int> _decodePress, _decodeRelease;

    /// <summary>Begins to listen to the window that has just opened.</summary>
    public static void Listen()
    {
        nint display = OpenGl.XDisplay;
        if (display == 0)
            return;

        var replaceDecoder = (delegate* unmanaged<nint, int, void*, void*>)NativeCalls.Find(XServer.Library, "XESetWireToEvent");
        delegate* unmanaged<nint, nint, byte*, int> ours = &NoteAndDecode;
        _decodePress = (delegate* unmanaged<nint, nint, byte*, int>)replaceDecoder(display, ButtonPress, ours);
        _decodeRelease = (delegate* unmanaged<nint, nint, byte*, int>)replaceDecoder(display, ButtonRelease, ours);
    }

    /// <summary>Whether a button has gone down since this was last asked of it.</summary>
    public static bool TakePress(Key button) => Pressed.Remove(button);

    /// <summary>Whether a button has come up since this was last asked of it.</summary>
    public static bool TakeRelease(Key button) => Released.Remove(button);

    /// <param name="message">As the server sent it: its first byte is the kind, its second the button.</param>
    [UnmanagedCallersOnly]
    private static int NoteAndDecode(nint display, nint decoded, byte* message)
    {
        bool isPress = (message[0] & KindBits) == ButtonPress;
        if (message[1] < Buttons.Length)
            (isPress ? Pressed : Released).Add(Buttons[message[1]]);
        return isPress ? _decodePress(display, decoded, message) : _decodeRelease(display, decoded, message);
    }
}
