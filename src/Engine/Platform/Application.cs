using System.ComponentModel;
using System.Diagnostics;

namespace Brakmoor.Engine.Platform;

/// <summary>The program as the system sees it. A window keeps this up to date; without one, a test does.</summary>
public sealed class Application
{
    private string _clipboard = "";

    internal Application(string? dataFolder) => DataFolder = dataFolder;

    /// <summary>True when the window is minimised or about to close, false when it is back.</summary>
    public event Action<bool>? PauseChanged;

    public event Action<bool>? FocusChanged;

    /// <summary>The last word before the objects are destroyed.</summary>
    public event Action? Quitting;

    /// <summary>Where the player's files are kept; none in a world that keeps nothing.</summary>
    public string? DataFolder { get; }

    /// <summary>The language of the system, as in "de" or "pt-BR".</summary>
    public string Language { get => field ??= Desktop.Language(); set; }

    /// <summary>The pixels of the drawing area. It keeps its last size while the window has none.</summary>
    public (int Width, int Height) ScreenSize { get; private set; } = (1920, 1080);

    /// <summary>Dots in an inch; a desktop does not know, and says 0.</summary>
    public float Dpi => 0;

    /// <summary>The most frames in a second; 0 is as many as the display shows.</summary>
    public int TargetFrameRate { get; set; }

    public bool IsPaused { get; private set; }
    public bool HasFocus { get; private set; } = true;

    /// <summary>Somebody has called <see cref="Quit"/>.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>The program is to start anew once it has ended.</summary>
    public bool WantsToRestart { get; private set; }

    /// <summary>There is a window, but no graphics card: the processor has to draw.</summary>
    public bool DrawsInSoftware { get; internal set; }

    public string Clipboard
    {
        get => SystemClipboard?.Read() ?? _clipboard;
        set
        {
            _clipboard = value;
            SystemClipboard?.Write(value);
        }
    }

    /// <summary>What shows a web page; the system's browser.</summary>
    public Action<Uri> Browser { get; set; } =
        static address => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    internal (Func<string> Read, Action<string> Write)? SystemClipboard { get; set; }

    /// <summary>Ends the program after this frame.</summary>
    public void Quit() => WantsToQuit = true;

    /// <summary>Ends the program after this frame, and asks for a fresh run of it.</summary>
    public void Restart() => WantsToQuit = WantsToRestart = true;

    /// <summary>Opens a web address. Anything else is refused: the system would run a program or open a file just as readily.</summary>
    public bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            EngineLog.Warning($"\"{address}\" is no web address and was not opened.");
            return false;
        }

        try
        {
            Browser(uri);
            return true;
        }
        catch (Win32Exception exception)
        {
            EngineLog.Warning($"{uri} could not be opened: {exception.Message}");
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
        if (IsPaused != isPaused)
            PauseChanged.CallEach(IsPaused = isPaused);
    }

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus != hasFocus)
            FocusChanged.CallEach(HasFocus = hasFocus);
    }

    /// <summary>Closing is a pause, and then the end.</summary>
    internal void Close()
    {
        SetPaused(true);
        Quitting.CallEach();
        Quitting = null;
    }
}
