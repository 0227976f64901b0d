using SkiaSharp;

namespace Brakmoor.Playground.RealGame;

/// <summary>Drives and aims with the keyboard and the mouse, by what the screen shows.</summary>
internal sealed class Driver(VirtualScreen screen)
{
    public const string Forward = "w", Fire = "1";

    /// <summary>How far the mouse moves for each pixel between a thing and the middle. It turns a bit less, and the next look corrects it.</summary>
    private const float Turn = 0.35f;

    private const int SearchStep = 120;

    /// <summary>For how many looks a vanished enemy counts as still there. Almost nothing is left of its health bar towards the end.</summary>
    private const int PatientLooks = 60;

    private readonly HashSet<string> _held = [];
    private int _looksLeft;

    /// <param name="button">A key, or the number of a mouse button.</param>
    public void Hold(string button, bool isHeld)
    {
        if (isHeld ? !_held.Add(button) : !_held.Remove(button))
            return;

        string device = button == Fire ? "mouse" : "key";
        screen.Do(device + (isHeld ? "down" : "up"), button);
    }

    public void LetGo()
    {
        foreach (string button in _held.ToArray())
            Hold(button, isHeld: false);
    }

    /// <summary>Turns the view towards a thing, or looks around for it. Returns whether it is in sight.</summary>
    public bool Face(Func<SKColor, bool> isIt)
    {
        using var picture = screen.Look();
        return Face(picture.FindAhead(isIt));
    }

    /// <summary>Turns the view towards an enemy, or looks around for one. Returns whether it is worth firing.</summary>
    public bool FaceEnemy()
    {
        using var picture = screen.Look();
        int? column = picture.FindEnemy();
        _looksLeft = column != null ? PatientLooks : _looksLeft - 1;
        return column == null && _looksLeft > 0 || Face(column);
    }

    /// <param name="pixels">Positive to the right.</param>
    public void LookAside(int pixels) => screen.Do("mousemove_relative", "--", $"{pixels}", "0");

    private bool Face(int? column)
    {
        LookAside(column == null ? SearchStep : (int)((column - VirtualScreen.Width / 2) * Turn));
        return column != null;
    }
}
