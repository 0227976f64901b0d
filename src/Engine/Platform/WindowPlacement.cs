using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>Where the window is on its monitor, and how large. One that was closed maximised or in full screen opens so again.</summary>
internal sealed class WindowPlacement(Preferences preferences)
{
    private const string MaximisedKey = "WindowIsMaximised", FullScreenKey = "WindowIsFullScreen";

    private bool _isSwitching, _wasMaximised;

    private static bool IsFullScreen
    {
        get
        {
            int monitor = Raylib.GetCurrentMonitor();
            return Raylib.GetScreenWidth() >= Raylib.GetMonitorWidth(monitor) && Raylib.GetScreenHeight() >= Raylib.GetMonitorHeight(monitor);
        }
    }

    /// <summary>
    /// Grows the window by the monitor's scaling, or to two thirds of the monitor's height if that is more, but keeps its title bar and
    /// the task bar in view. Then restores how it was closed.
    /// </summary>
    public void FitToMonitor()
    {
        ScaleToMonitor();
        if (preferences.Has(MaximisedKey))
            Raylib.MaximizeWindow();
        _isSwitching = preferences.Has(FullScreenKey);
    }

    /// <summary>Switches between full screen and a window with borders, in one of the next frames.</summary>
    public void SwitchFullScreen() => _isSwitching = true;

    public void Step()
    {
        // A window that has just opened gets the focus a little later.
        if (!_isSwitching || !Raylib.IsWindowFocused())
            return;

        _isSwitching = false;
        if (!XFullScreen.TryToggle())
            ToggleBorders();
    }

    public void Remember()
    {
        if (XServer.IsLost || Raylib.IsWindowMinimized())
            return;

        bool isFullScreen = IsFullScreen;
        Remember(FullScreenKey, isFullScreen);
        if (!isFullScreen)
            Remember(MaximisedKey, Raylib.IsWindowMaximized());
    }

    private void ToggleBorders()
    {
        bool isLeaving = Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        if (!isLeaving)
        {
            // raylib would take the size of a maximised window for the one to go back to.
            _wasMaximised = Raylib.IsWindowMaximized();
            if (_wasMaximised)
                Raylib.RestoreWindow();
        }

        // This also keeps the window above all others, so that the player could not switch to one.
        Raylib.ToggleBorderlessWindowed();
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        if (isLeaving && _wasMaximised)
            Raylib.MaximizeWindow();
    }

    private void Remember(string key, bool isSet)
    {
        if (isSet)
            preferences.Set(key, 1);
        else
            preferences.Remove(key);
    }

    private static void ScaleToMonitor()
    {
        const int BarsHeight = 96;
        int monitor = Raylib.GetCurrentMonitor();
        var available = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

        // macOS measures windows in points, which are scaled already.
        float scaling = OperatingSystem.IsMacOS() ? 1 : MathF.Max(1, Raylib.GetWindowScaleDPI().Y);
        float wanted = MathF.Max(scaling, available.Y * 2 / 3 / size.Y);
        float scale = MathF.Min(wanted, MathF.Min(available.X / size.X, (available.Y - BarsHeight * scaling) / size.Y));
        if (scale is 1 or <= 0)
            return;

        size *= scale;
        var corner = Raylib.GetMonitorPosition(monitor) + (available - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }
}
