using System.Diagnostics;
using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>Turns what mouse and keyboard did since the last frame into the events of a world.</summary>
internal sealed class WindowInput
{
    private static readonly Key[] Keys = Enum.GetValues<Key>()[1..];

    /// <summary>
    /// After a capture or a change of the window's size, the pointer jumps, which is not player input. It may jump back a moment later, so
    /// that ignoring only a part would turn the view.
    /// </summary>
    private static readonly TimeSpan SettlingTime = TimeSpan.FromMilliseconds(150);

    /// <summary>The player may switch to another keyboard layout at any time, which raylib does not report.</summary>
    private static readonly TimeSpan LayoutInterval = TimeSpan.FromSeconds(1);

    private readonly InputState _input;
    private readonly HashSet<Key> _held = [];
    private Vector2 _mouse;
    private bool _isCaptured;
    private int _unsettledFrames;
    private long _unsettledAt;
    private Vector2 _windowSize;
    private long _layoutReadAt;

    /// <summary>Enter was pressed with Alt, and does not reach the world until it is released.</summary>
    private bool _isEnterWithheld;

    /// <summary>
    /// Alt seems to be held, but may not be: the window manager can keep its release after Alt+F4. True until it is pressed again.
    /// </summary>
    private bool _isAltUncertain;

    public WindowInput(InputState input)
    {
        _input = input;
        for (var button = Key.MouseLeft; button <= Key.MouseMiddle; button++)
            ButtonEvents.Reset(ButtonOf(button));
    }

    /// <summary>Called when the player presses F11, or Alt and Enter.</summary>
    public required Action FullScreenKeyPressed { get; init; }

    private bool IsButtonHeld => _held.Contains(Key.MouseLeft) || _held.Contains(Key.MouseRight) || _held.Contains(Key.MouseMiddle);

    public void Read(bool hasFocus)
    {
        // A capture lasts until the buttons are released; otherwise the release could go to another window.
        ReadMouse(hasFocus && (_input.CapturesMouse || _isCaptured && IsButtonHeld));
        ReadKeys();
        ReadLayout();
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            _input.Feed.Type(char.ConvertFromUtf32(letter));
    }

    private static MouseButton ButtonOf(Key button) => (MouseButton)(button - Key.MouseLeft);

    private void ReadMouse(bool captures)
    {
        if (captures != _isCaptured)
            Capture(captures);

        var windowSize = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (windowSize != _windowSize)
            Unsettle();
        _windowSize = windowSize;

        // The window uses points from the top; the world uses pixels from the bottom.
        float pixels = windowSize.Y / Math.Max(1, Raylib.GetScreenHeight());
        var point = Raylib.GetMousePosition() * pixels;
        var mouse = point with { Y = windowSize.Y - point.Y };
        if (mouse != _mouse)
            Move(mouse);
        _mouse = mouse;
        if (Stopwatch.GetElapsedTime(_unsettledAt) >= SettlingTime)
            _unsettledFrames = Math.Max(0, _unsettledFrames - 1);

        if (Raylib.GetMouseWheelMove() is not 0 and var lines)
            _input.Feed.TurnWheel(lines);
    }

    private void Move(Vector2 mouse)
    {
        if (_isCaptured)
        {
            if (_unsettledFrames == 0)
                _input.Feed.MoveMouseBy(mouse - _mouse);
        }
        else if (!_input.CapturesMouse)   // otherwise the window is without the focus, and the pointer belongs to another one
        {
            _input.Feed.MoveMouse(mouse);
        }
    }

    private void Capture(bool captures)
    {
        _isCaptured = captures;
        Unsettle();
        if (captures)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
    }

    private void Unsettle()
    {
        _unsettledFrames = 2;
        _unsettledAt = Stopwatch.GetTimestamp();
    }

    private void ReadKeys()
    {
        // This queue also contains keys that have already been released.
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            var key = (Key)code;
            if (!Enum.IsDefined(key))
                continue;

            _isAltUncertain &= key is not (Key.LeftAlt or Key.RightAlt);
            bool isAltEnter = key == Key.Enter && !_isAltUncertain && (_held.Contains(Key.LeftAlt) || _held.Contains(Key.RightAlt));
            _isEnterWithheld |= isAltEnter;
            if (isAltEnter || key == Key.F11)
                FullScreenKeyPressed();

            if (!isAltEnter)
            {
                Switch(key, false);
                Switch(key, true);
            }
        }

        _isEnterWithheld &= Raylib.IsKeyDown(KeyboardKey.Enter);
        _isAltUncertain |= Raylib.WindowShouldClose();

        foreach (var key in Keys)
        {
            if (key <= Key.MouseMiddle)
                ReadButton(key);
            else
                ReadKey(key);
        }
    }

    private void ReadLayout()
    {
        if (Stopwatch.GetElapsedTime(_layoutReadAt) < LayoutInterval)
            return;

        KeyboardLayout.Read(_input.KeyLabels);
        _layoutReadAt = Stopwatch.GetTimestamp();
    }

    private void ReadButton(Key button)
    {
        if (ButtonEvents.Take(ButtonOf(button)) is not { } isDown)
            return;

        // The opposite edge changes nothing, unless a release was missed or the whole click fell between two frames.
        Switch(button, !isDown);
        Switch(button, isDown);
    }

    private void ReadKey(Key key)
    {
        if (key == Key.Enter && _isEnterWithheld)
            return;

        Switch(key, Raylib.IsKeyDown((KeyboardKey)key));
        if (Raylib.IsKeyPressedRepeat((KeyboardKey)key))
            _input.Feed.Repeat(key);
    }

    private void Switch(Key key, bool isDown)
    {
        if (isDown && _held.Add(key))
            _input.Feed.Press(key);
        else if (!isDown && _held.Remove(key))
            _input.Feed.Release(key);
    }
}
