using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Platform;

/// <summary>Asks the system what is printed on the letter keys, which raylib does not tell. macOS is not asked.</summary>
internal static unsafe class KeyboardLayout
{
    /// <summary>Row by row, with the code that the keyboard sends for the first key. Those of the others follow.</summary>
    private static readonly (int FirstCode, string Letters)[] Rows = [(0x10, "QWERTYUIOP"), (0x1E, "ASDFGHJKL"), (0x2C, "ZXCVBNM")];

    public static void Read(KeyLabels labels)
    {
        if (OperatingSystem.IsWindows())
            Windows.Read(labels);
        else if (XServer.Display != 0)
            Linux.Read(labels);
    }

    private static int ScanCode(Key key)
    {
        var (firstCode, letters) = Array.Find(Rows, row => row.Letters.Contains((char)key));
        return firstCode + letters.IndexOf((char)key);
    }

    private static class Windows
    {
        private const uint ToVirtualKey = 1, ToLetter = 2;

        public static void Read(KeyLabels labels)
        {
            nint layout = GetKeyboardLayout(0);
            labels.Use(key => LetterOn((uint)ScanCode(key), layout));
        }

        // An accent that waits for another letter has the top bit set.
        private static char LetterOn(uint scanCode, nint layout)
        {
            uint letter = MapVirtualKeyExW(MapVirtualKeyExW(scanCode, ToVirtualKey, layout), ToLetter, layout);
            return letter <= char.MaxValue ? char.ToUpperInvariant((char)letter) : default;
        }

        [DllImport("user32")]
        private static extern nint GetKeyboardLayout(uint thread);

        [DllImport("user32")]
        private static extern uint MapVirtualKeyExW(uint code, uint mapping, nint layout);
    }

    private static class Linux
    {
        private const uint CoreKeyboard = 0x100, Shift = 1;

        /// <summary>The X server's code of a key is that of the keyboard and this.</summary>
        private const int CodeOffset = 8;

        /// <summary>The bit of the modifiers at which the layout's number begins.</summary>
        private const int LayoutBit = 13;

        // Not part of Xlib's documented functions, though in all of its versions.
        private static readonly delegate* unmanaged<nint, uint> ToUnicode =
            (delegate* unmanaged<nint, uint>)NativeCalls.Find(XServer.Library, "KeySymToUcs4");

        public static void Read(KeyLabels labels)
        {
            // A player can have several layouts, and switch between them at any time.
            if (ToUnicode != null && XkbGetState(XServer.Display, CoreKeyboard, out var state) == 0)
                labels.Use(key => LetterOn((byte)(ScanCode(key) + CodeOffset), (uint)state.Layout << LayoutBit));
        }

        private static char LetterOn(byte keyCode, uint layout)
        {
            char capital = SymbolOn(keyCode, layout | Shift);
            return char.IsLetter(capital) ? capital : SymbolOn(keyCode, layout);
        }

        private static char SymbolOn(byte keyCode, uint modifiers)
        {
            _ = XkbLookupKeySym(XServer.Display, keyCode, modifiers, out _, out nint symbol);
            return (char)ToUnicode(symbol);
        }

        [DllImport(XServer.Library)]
        private static extern int XkbGetState(nint display, uint device, out State state);

        [DllImport(XServer.Library)]
        private static extern int XkbLookupKeySym(nint display, byte keyCode, uint modifiers, out uint usedModifiers, out nint symbol);

        /// <summary>Only its first field is used.</summary>
        [StructLayout(LayoutKind.Sequential, Size = 32)]
        private struct State
        {
            public byte Layout;
        }
    }
}
