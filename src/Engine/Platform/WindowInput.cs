using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>Turns what mouse and keyboard did since the last frame into the events of a world.</summary>
internal sealed class WindowInput(InputState input)
{
    private static readonly Key[] Keys = Enum.GetValues<Key>()[1..];

    private readonly HashSet<Key> _held = [];
    private Vector2 _mouse;
    private bool _isCaptured;
    private int _unsettledFrames;

    public void Read(bool hasFocus)
    {
        ReadMouse(input.CapturesMouse && hasFocus);
        ReadKeys();
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            input.Feed.Type(char.ConvertFromUtf32(letter));
    }

    private void ReadMouse(bool captures)
    {
        if (captures != _isCaptured)
            Capture(captures);

        // The window uses points from the top; the world uses pixels from the bottom.
        float pixels = Raylib.GetRenderHeight() / (float)Math.Max(1, Raylib.GetScreenHeight());
        var point = Raylib.GetMousePosition() * pixels;
        var mouse = point with { Y = Raylib.GetRenderHeight() - point.Y };
        if (!_isCaptured && mouse != _mouse)
            input.Feed.MoveMouse(mouse);
        else if (mouse != _mouse && _unsettledFrames == 0)
            input.Feed.MoveMouseBy(mouse - _mouse);
        _mouse = mouse;
        _unsettledFrames = Math.Max(0, _unsettledFrames - 1);

        if (Raylib.GetMouseWheelMove() is not 0 and var lines)
            input.Feed.TurnWheel(lines);
    }

    private void Capture(bool captures)
    {
        _isCaptured = captures;
        _unsettledFrames = 2;   // the pointer jumps to the window's centre, which is not player input
        if (captures)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
    }

    private void ReadKeys()
    {
        // This queue also contains keys that have already been released.
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            if (!Enum.IsDefined((Key)code))
                continue;

            Switch((Key)code, false);
            Switch((Key)code, true);
        }

        foreach (var key in Keys)
        {
            if (key <= Key.MouseMiddle)
                ReadButton(key);
            else
                ReadKey(key);
        }
    }

    private void ReadButton(Key button)
    {
        bool isDown = Raylib.IsMouseButtonDown((MouseButton)(button - Key.MouseLeft));
        if (ButtonEvents.TakePress(button))
            Switch(button, false);   // no change, unless its release was missed
        if (ButtonEvents.TakeRelease(button) && !isDown)
            Switch(button, true);   // no change, unless the whole click fell between two frames
        Switch(button, isDown);
    }

    private void ReadKey(Key key)
    {
        Switch(key, Raylib.IsKeyDown((KeyboardKey)key));
        if (Raylib.IsKeyPressedRepeat((KeyboardKey)key))
            input.Feed.Repeat(key);
    }

    private void Switch(Key key, bool isDown)
    {
        if (isDown && _held.Add(key))
            input.Feed.Press(key);
        else if (!isDown && _held.Remove(key))
            input.Feed.Release(key);
    }
}
