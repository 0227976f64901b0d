using System.Diagnostics;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Engine.Ui;
using Raylib_cs;

namespace Brakmoor.Engine.Platform;

/// <summary>A world's window: feeds it input, renders it, plays its audio and runs its frames. There is one per process.</summary>
public sealed class Window : IDisposable
{
    private const string NoWindow = "No window could be opened: it takes a display and OpenGL 3.3.";

    /// <summary>
    /// Prefixes of the warnings that mean no window was created. The codes: no OpenGL, version too old, no suitable pixel format.
    /// </summary>
    private static readonly string[] Refusals =
    [
        "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545",
        "GLFW: Failed to initialize", "GLFW: Failed to determine", "GLAD: Cannot load",
    ];

    /// <summary>A minimised window does not draw, so nothing else would limit its frame rate.</summary>
    private static readonly TimeSpan MinimisedFrame = TimeSpan.FromMilliseconds(20);

    private readonly World _world;
    private readonly WindowInput _input;
    private readonly WindowPlacement _placement;
    private readonly AudioOutput _speakers;
    private readonly List<IPainter> _painters;
    private readonly HashSet<IPainter> _failedPainters = [];
    private long _lastFrame = Stopwatch.GetTimestamp();
    private int _frameRate;
    private string? _picturePath;

    private Window(World world)
    {
        _world = world;
        world.Application.HasWindow = true;
        _placement = new WindowPlacement(world.Preferences);
        _input = new WindowInput(world.Input) { FullScreenKeyPressed = _placement.SwitchFullScreen };
        _speakers = new AudioOutput(world.Audio);
        world.Application.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        world.Application.SystemClipboard = (Raylib.GetClipboardText_, Raylib.SetClipboardText);
        world.Application.DrawsInSoftware = Desktop.DrawsInSoftware();
        world.Application.GraphicsDevice = OpenGl.RendererName;
        world.Application.RefreshRate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        world.Resources.LoadsInBackground = true;

        // From the back to the front.
        _painters =
        [
            new ScenePainter(world.Stage),
            new CanvasPainter(world),
        ];
        world.Drawing += Draw;
    }

    /// <summary>The textures, buffers and targets on the graphics card.</summary>
    public static int GraphicsObjects => GpuHandle.Count;

    public World World => _world;

    public bool IsOpen => !_world.Application.WantsToQuit;

    /// <summary>When false, frames run without rendering, which fast-forwards the game.</summary>
    public bool IsDrawn { get; set; } = true;

    /// <summary>The last frame's rendering time, including the wait for vertical sync.</summary>
    public TimeSpan DrawingTime { get; private set; }

    /// <summary>
    /// Opens a window of at most the given size. Without a display, logs an error and returns null;
    /// if the driver fails, logs an error and exits the process.
    /// </summary>
    public static Window? Open(World world, string title, int width, int height, bool waitsForDisplay = true) =>
        Open(() => world, title, width, height, waitsForDisplay);

    /// <summary>Requests the world only after the window has opened, so that another thread can create it meanwhile.</summary>
    public static Window? Open(Func<World> world, string title, int width, int height, bool waitsForDisplay = true)
    {
        if (!Desktop.HasDisplay)
        {
            EngineLog.Error(NoWindow);
            return null;
        }

        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (waitsForDisplay ? ConfigFlags.VSyncHint : 0));
        RaylibLog.ListenDuring(() => Raylib.InitWindow(width, height, title), warning => ExitIfRefused(title, warning));
        Raylib.SetExitKey(KeyboardKey.Null);
        XServer.Watch();
        return new Window(world());
    }

    /// <summary>Runs frames until the window is closed or the program quits.</summary>
    public void Run()
    {
        while (IsOpen)
            Frame();
    }

    /// <summary>Runs one frame, as long as the time since the last one.</summary>
    public void Frame() => Frame((float)Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds);

    /// <summary>Runs one frame of a given length, however long it really took.</summary>
    public void Frame(float seconds)
    {
        _lastFrame = Stopwatch.GetTimestamp();
        _world.MakeCurrent();
        FollowSystem(_world.Application);
        _input.Read(_world.Application.HasFocus);
        _placement.Step();
        _speakers.Step();
        _world.Frame(seconds);
    }

    public void Resize(int width, int height) => Raylib.SetWindowSize(Math.Max(1, width), Math.Max(1, height));

    /// <summary>Sets the icon of the title bar and the task bar from a PNG file.</summary>
    public void SetIcon(byte[] png)
    {
        var icon = Raylib.LoadImageFromMemory(".png", png);
        Raylib.ImageFormat(ref icon, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }

    /// <summary>Gives the window a size that suits the monitor, and restores how it was closed: maximised or in full screen.</summary>
    public void FitToMonitor() => _placement.FitToMonitor();

    /// <summary>Saves the next frame as a PNG file.</summary>
    public void TakePicture(string path) => _picturePath = path;

    /// <summary>Ends the world, and then closes the window.</summary>
    public void Dispose()
    {
        _placement.Remember();
        _world.Dispose();
        _world.Drawing -= Draw;
        _world.Application.SystemClipboard = null;
        foreach (var painter in _painters)
            painter.Dispose();
        GpuHandle.ForgetAll();
        _speakers.Dispose();
        if (!XServer.IsLost)
            Raylib.CloseWindow();
    }

    // After such a warning raylib continues without a window and crashes, so exit now.
    private static void ExitIfRefused(string title, string warning)
    {
        if (!Refusals.Any(refusal => warning.StartsWith(refusal, StringComparison.Ordinal)))
            return;

        EngineLog.Error($"{NoWindow} ({warning})");
        Desktop.Alert(title, NoWindow);
        Desktop.EndProcess(exitCode: 1);
    }

    private void FollowSystem(Application application)
    {
        application.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        application.SetFocus(Raylib.IsWindowFocused());
        application.SetPaused(Raylib.IsWindowMinimized());
        if (XServer.IsLost || (Raylib.WindowShouldClose() && application.MayCloseWindow()))
            application.Quit();
        if (_frameRate == application.TargetFrameRate)
            return;
        _frameRate = application.TargetFrameRate;
        Raylib.SetTargetFPS(_frameRate);
    }

    private void Draw()
    {
        long start = Stopwatch.GetTimestamp();
        if (IsDrawn && !XServer.IsLost)
            Present();
        DrawingTime = Stopwatch.GetElapsedTime(start);
    }

    private void Present()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        if (_world.Application.IsPaused || width <= 0 || height <= 0)
        {
            Thread.Sleep(MinimisedFrame);
            Raylib.PollInputEvents();
            return;
        }

        Raylib.BeginDrawing();

        // A camera covers every pixel, and clearing is slow in software rendering.
        if (_world.Stage.MainCamera == null)
            Raylib.ClearBackground(Color.Black);
        foreach (var painter in _painters)
            Paint(painter, width, height);
        if (_picturePath is { } path)
            SavePicture(path);
        Raylib.EndDrawing();
    }

    private void Paint(IPainter painter, int width, int height)
    {
        try
        {
            painter.Paint(width, height);
        }
        catch (Exception exception)
        {
            if (_failedPainters.Add(painter))
                EngineLog.Exception(exception, painter.GetType().Name);
        }
    }

    private void SavePicture(string path)
    {
        _picturePath = null;
        Rlgl.DrawRenderBatchActive();
        var picture = Raylib.LoadImageFromScreen();
        if (!Raylib.ExportImage(picture, path))
            EngineLog.Error($"The picture {path} could not be saved.");
        Raylib.UnloadImage(picture);
    }
}
