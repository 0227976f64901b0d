namespace Brakmoor.Engine.Input;

/// <summary>Mouse buttons, and keys by their position on a US keyboard. The values are the window system's key codes.</summary>
public enum Key
{
    None = 0,
    MouseLeft = 1, MouseRight, MouseMiddle,
    Space = 32,
    Digit0 = 48, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Grave = 96,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    LeftShift = 340, LeftControl, LeftAlt, LeftSuper, RightShift, RightControl, RightAlt, RightSuper,
}

/// <summary>A key that went down, or that repeats because it is held.</summary>
/// <param name="Control">The control key, or the command key where there is one.</param>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Control = false, bool IsRepeat = false);
