using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// The window only reports which mouse buttons are down now. That loses a click that begins and ends between two frames, such as a
/// touchpad tap, and the press after a release that went to another window. Under X11 this class records every press and release;
/// on other systems it does nothing.
/// </summary>
internal static unsafe class ButtonEvents
{
    private const int ButtonPress = 4, ButtonRelease = 5;

    /// <summary>Masks out the top bit of the event type, which marks synthetic events.</summary>
    private const int KindBits = 0x7F;

    /// <summary>Indexed by X11 button number; higher numbers are the wheel.</summary>
    private static readonly Key[] Buttons = [default, Key.MouseLeft, Key.MouseMiddle, Key.MouseRight];

    private static readonly HashSet<Key> Pressed = [], Released = [];

    private static delegate* unmanaged<nint, nint, byte*, int> _decodePress, _decodeRelease;

    /// <summary>Starts listening to the window that has just opened.</summary>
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

    /// <summary>Returns whether the button was pressed since the last call.</summary>
    public static bool TakePress(Key button) => Pressed.Remove(button);

    /// <summary>Returns whether the button was released since the last call.</summary>
    public static bool TakeRelease(Key button) => Released.Remove(button);

    /// <param name="message">The raw event: the first byte is its type, the second the button.</param>
    [UnmanagedCallersOnly]
    private static int NoteAndDecode(nint display, nint decoded, byte* message)
    {
        bool isPress = (message[0] & KindBits) == ButtonPress;
        if (message[1] < Buttons.Length)
            (isPress ? Pressed : Released).Add(Buttons[message[1]]);
        return isPress ? _decodePress(display, decoded, message) : _decodeRelease(display, decoded, message);
    }
}
