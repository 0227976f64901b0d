using System.ComponentModel;
using System.Diagnostics;

namespace Brakmoor.Engine.Platform;

/// <summary>The application's state in the operating system. A window updates it, or a test if there is no window.</summary>
public sealed class Application
{
    private string _clipboard = "";

    internal Application(string? dataFolder) => DataFolder = dataFolder;

    /// <summary>True when the window is minimised or about to close, false when it is back.</summary>
    public event Action<bool>? PauseChanged;

    public event Action<bool>? FocusChanged;

    /// <summary>Raised before the objects are destroyed.</summary>
    public event Action? Quitting;

    /// <summary>The folder of the player's files; null if nothing is persisted.</summary>
    public string? DataFolder { get; }

    /// <summary>The language of the system, as in "de" or "pt-BR".</summary>
    public string Language { get => field ??= Desktop.Language(); set; }

    /// <summary>The drawing area in pixels. Keeps its last value while the window's size is zero.</summary>
    public (int Width, int Height) ScreenSize { get; private set; } = (1920, 1080);

    /// <summary>Dots per inch; always 0 (unknown) on a desktop.</summary>
    public float Dpi => 0;

    /// <summary>The max frames per second; 0 uses the display's refresh rate.</summary>
    public int TargetFrameRate { get; set; }

    public bool IsPaused { get; private set; }
    public bool HasFocus { get; private set; } = true;

    /// <summary>Whether <see cref="Quit"/> has been called.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>Whether the program should restart after it exits.</summary>
    public bool WantsToRestart { get; private set; }

    /// <summary>There is a window, but no GPU: rendering runs on the CPU.</summary>
    public bool DrawsInSoftware { get; internal set; }

    /// <summary>The driver's name for the GPU; empty without a window.</summary>
    public string GraphicsDevice { get; internal set; } = "";

    /// <summary>In hertz, of the monitor on which the window opened; 0 if unknown.</summary>
    public int RefreshRate { get; internal set; }

    /// <summary>False for a world that is stepped without a window, which can leave out whatever is only there to be seen.</summary>
    public bool HasWindow { get; internal set; }

    public string Clipboard
    {
        get => SystemClipboard?.Read() ?? _clipboard;
        set
        {
            _clipboard = value;
            SystemClipboard?.Write(value);
        }
    }

    /// <summary>Opens a web page; the system's browser by default.</summary>
    public Action<Uri> Browser { get; set; } =
        static address => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>Asked when the player closes the window; false keeps it open. By default it closes.</summary>
    public Func<bool> MayCloseWindow { get; set; } = static () => true;

    internal (Func<string> Read, Action<string> Write)? SystemClipboard { get; set; }

    /// <summary>Ends the program after this frame.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>Ends the program after this frame and restarts it.</summary>
    public void Restart() => WantsToQuit = WantsToRestart = true;

    public static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https";

    /// <summary>
    /// Opens an HTTP or HTTPS address. Other schemes are rejected, because the system would also run programs or open files.
    /// </summary>
    public bool OpenAddress(string address)
    {
        if (!IsWebAddress(address))
        {
            EngineLog.Warning($"\"{address}\" is not a web address and was not opened.");
            return false;
        }

        try
        {
            Browser(new Uri(address));
            return true;
        }
        catch (Win32Exception exception)
        {
            EngineLog.Warning($"{address} could not be opened: {exception.Message}");
            return false;
        }
    }

    public void Resize(int width, int height)
    {
        if (width > 0 && height > 0)
            ScreenSize = (width, height);
    }

    public void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused)
            return;
        IsPaused = isPaused;
        PauseChanged.CallEach(isPaused);
    }

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;
        HasFocus = hasFocus;
        FocusChanged.CallEach(hasFocus);
    }

    /// <summary>Raises a pause, then the quit event.</summary>
    internal void Close()
    {
        SetPaused(true);
        Quitting.CallEach();
        Quitting = null;
    }
}
