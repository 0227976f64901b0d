using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>
/// raylib only reports which mouse buttons are down now. That loses a click that begins and ends between two frames, such as a
/// touchpad tap. But it stores each button twice, as mouse and as touch, and an event sets both. So this class sets the two apart
/// after each read: if they agree again, an event has arrived.
/// </summary>
internal static unsafe class ButtonEvents
{
    // raylib's automation events, which change its input state directly.
    private const uint MouseButtonUp = 5, TouchDown = 15;

    /// <summary>Returns whether the button's last event since the previous call was a press, or null if there was no event.</summary>
    public static bool? Take(MouseButton button)
    {
        bool isDown = Raylib.IsMouseButtonDown(button);
        bool isUp = Raylib.IsMouseButtonUp(button);
        Reset(button);
        return isDown == isUp ? null : isDown;
    }

    public static void Reset(MouseButton button)
    {
        Play(MouseButtonUp, button);
        Play(TouchDown, button);
    }

    private static void Play(uint type, MouseButton button)
    {
        var change = new AutomationEvent { Type = type };
        change.Params[0] = (int)button;
        Raylib.PlayAutomationEvent(change);
    }
}
