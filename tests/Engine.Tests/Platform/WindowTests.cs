/*
 * Runs rendering, input and window handling in a real window, and judges them by the pixel in the
 * middle of a picture or by the state of the world. Open builds the common scene of camera, cube
 * and canvas and runs the first frames, so shader sources must be replaced before it. After that,
 * frames pass only when a test runs them, through RunFrames, RunUntil or DrawnMiddle. Mouse, keys
 * and focus come from outside through xdotool, which finds the window by its title, so a test has
 * to run frames before it can see their effect.
 */
using System.ComponentModel;
using System.Diagnostics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Engine.Tests.Rendering;
using Raylib_cs;
using Image = Brakmoor.Engine.Ui.Image;
using Material = Brakmoor.Engine.Rendering.Material;
using Mesh = Brakmoor.Engine.Rendering.Mesh;
using Shader = Brakmoor.Engine.Graphics.Shader;

namespace Brakmoor.Engine.Tests.Platform;

/// <summary>Tests that need a real window. Skipped without an X display: on other systems a test's thread may not open one.</summary>
public sealed class WindowTests : WorldTest
{
    private const int Size = 160;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);
    private static readonly Colour Red = new(0xFF0000);

    /// <summary>
    /// The process id keeps xdotool's search by name from finding the window of another test run.
    /// </summary>
    private readonly string _title = $"Window test {Environment.ProcessId}";
    /// <summary>
    /// Shader.Files is static and outlives the test, so its value is kept here from before the test
    /// changes it, and Dispose puts it back.
    /// </summary>
    private readonly Func<string, string?> _shaderFiles = Shader.Files;
    private readonly Pressable _button = new();
    private readonly Camera _camera = new();
    private readonly MeshRenderer _cube = new(new Mesh(Shapes.Cube()));
    private readonly Canvas _canvas = new();
    private Window? _window;

    public override void Dispose()
    {
        // Still null if the test was skipped before a window was opened.
        _window?.Dispose();
        Shader.Files = _shaderFiles;
        base.Dispose();
    }

    [Theory, InlineData("solid.frag", true), InlineData("GaussianBlur.frag", true), InlineData("canvas.frag", false)]
    public void A_broken_shader_is_logged_once_and_the_rest_is_drawn(string file, bool showsCanvas)
    {
        // Spoils one file and passes the other names on to the saved source. It has to come before
        // Open, which already draws.
        Shader.Files = name => name == file ? "no shader" : _shaderFiles(name);

        Open();

        // The red square belongs to the canvas. It survives a broken solid or blur shader, but not
        // a broken canvas.frag.
        Assert.Equal(showsCanvas, DrawnMiddle() == Red);
        Assert.Contains($"{file} is broken: SHADER", Assert.Single(TakeLog(), record => record.Severity == Severity.Error).Message);
    }

    // A cube before the lens: on the way to the subject, beyond it, and no scenery.
    [Theory, InlineData(12, Shadow.Still, false), InlineData(1, Shadow.Still, true), InlineData(12, Shadow.Moving, true)]
    public void Scenery_does_not_hide_the_cameras_subject(float subjectDistance, Shadow shadow, bool isDrawn)
    {
        Open();
        // The red square would otherwise cover the cube and make the middle red in every case.
        _canvas.SceneObject.IsActive = false;
        _cube.Shadow = shadow;
        _cube.Material = new Material().Set(MaterialProperty.Colour, Red).Set(MaterialProperty.Emission, Red);

        // The cube's centre is 3 away from the camera, so a subject at 12 has it in between and a
        // subject at 1 does not.
        _camera.Subject = new Vector3(0, 0, subjectDistance);

        var middle = DrawnMiddle().ToVector4();
        // Light may change the shade of the cube, so a lead of red over blue by more than 0.3
        // counts as drawn, instead of one exact colour.
        Assert.Equal(isDrawn, middle.X > middle.Z + 0.3f);
    }

    // A cube at a distance of about 2.5 m. Everything of a part that is nearer than its cut is left out.
    [Theory, InlineData(300, 6, false), InlineData(300, 1, true), InlineData(299, 6, true)]
    public void A_cut_leaves_out_what_lies_behind_it_of_one_part(short part, float distance, bool isDrawn)
    {
        var mesh = Shapes.Cube();
        // Puts the whole cube into part 300. A cut for 299 must therefore leave it untouched.
        mesh.Change(vertex => vertex with { Part = 300 });
        _cube.Mesh = new Mesh(mesh);
        _cube.Material = new Material().Set(MaterialProperty.Colour, Red).Set(MaterialProperty.Emission, Red);
        Open();
        _canvas.SceneObject.IsActive = false;

        // The plane's value at depth z is z minus distance. The cube's front at 2.5 gives -3.5 for
        // a distance of 6 and is left out, but 1.5 for a distance of 1 and stays.
        _camera.Cuts = [new Cut(part, new Plane(Vector3.UnitZ, -distance))];

        var middle = DrawnMiddle().ToVector4();
        Assert.Equal(isDrawn, middle.X > middle.Z + 0.3f);
    }

    // The shadow map is fitted to its casters, so one far away moves and stretches it.
    [Theory, InlineData(0), InlineData(12), InlineData(-12)]
    public void A_still_object_casts_its_shadow_wherever_others_stand(float distanceOfOther)
    {
        Open();
        _canvas.SceneObject.IsActive = false;
        // Measured before the casters are added, as the brightness that the shaded cube is
        // compared with.
        float sunlit = DrawnMiddle().ToVector4().X;

        // The middle pixel shows the cube's front at a depth of 2.5. A caster four units from
        // there towards the sun throws its shadow on just that spot.
        AddStillCube(new Vector3(0, 0, 2.5f) + Look.Daylight.TowardsSun * 4);
        // Stands behind the camera, so it can affect the picture only through the shadow map.
        AddStillCube(new Vector3(distanceOfOther, 0, -9));

        Assert.InRange(DrawnMiddle().ToVector4().X, 0, sunlit * 0.8f);

        void AddStillCube(Vector3 position) => World.Add(new SceneObject
        {
            At = position,
            Components = [new MeshRenderer(new Mesh(Shapes.Cube())) { Shadow = Shadow.Still }],
        });
    }

    [Fact]
    public void A_window_that_was_shrunk_to_nothing_draws_again()
    {
        var window = Open();

        // A size of nothing arrives as 1 by 1. Waiting for that proves that the window really was
        // that small before it grows back.
        window.Resize(0, 0);
        RunUntil(() => World.Application.ScreenSize == (1, 1));
        window.Resize(Size, Size);
        // The size is compared first, so no picture is taken until the window has its full size
        // again.
        RunUntil(() => World.Application.ScreenSize == (Size, Size) && DrawnMiddle() == Red);
    }

    [Fact]
    public void A_minimised_window_pauses_until_it_is_back() => RunManaged(() =>
    {
        // The request is repeated between the frames until it works, since the manager may not be
        // ready for the first one.
        RunUntil(() => World.Application.IsPaused, Raylib.MinimizeWindow);
        RunUntil(() => !World.Application.IsPaused, Raylib.RestoreWindow);
        RunUntil(() => DrawnMiddle() == Red);
    });

    [Fact]
    public void Alt_and_Enter_fill_the_screen_and_do_not_press_Enter() => RunManaged(() =>
    {
        bool pressesEnter = false;
        // Enter may be down for a single frame, so the frames are added up instead of asking once
        // at the end.
        World.Drawing += () => pressesEnter |= World.Input.IsHeld(Key.Enter);

        // A manager that is still starting takes the focus away. An active window alone may be what a killed manager left behind.
        RunUntil(
            () => UseXdotool("search", "--name", _title, "get_desktop_for_window", "%1", "getactivewindow") && World.Application.HasFocus,
            () => UseXdotool("search", "--name", _title, "windowactivate", "%1"));

        UseXdotool("key", "--delay", "50", "alt+Return");
        RunUntil(() => World.Application.ScreenSize == (Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0)));

        // The same keys switch back, and the window must return to the size it had before.
        UseXdotool("key", "--delay", "50", "alt+Return");
        RunUntil(() => World.Application.ScreenSize == (Size, Size));
        Assert.False(pressesEnter);
    });

    [Fact]
    public void A_click_that_is_over_within_a_frame_counts_once()
    {
        int clicks = 0;
        _button.Clicked = () => clicks++;
        Open();

        // Press and release are both sent before the next frame runs, because frames run on this
        // thread. The click must be recognised although no frame saw the button held.
        UseMouse("click", at: Size / 2);
        RunUntil(() => clicks > 0);
        // Gives a second, false click the time to appear before the count is checked.
        RunFrames();

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_button_that_was_held_past_the_capture_and_let_go_outside_clicks_again()
    {
        int clicks = 0;
        _button.Clicked = () => clicks++;
        Open();
        UseMouse("mousedown", at: Size / 2);
        // The press must have reached the input before the capture starts, or the button would not
        // be held past it.
        RunUntil(() => World.Input.IsHeld(Key.MouseLeft));
        World.Input.CapturesMouse = true;
        RunFrames();
        World.Input.CapturesMouse = false;
        RunFrames();

        // At 200 pixels the pointer is outside the window of 160. The button has to forget the old
        // press although it was let go elsewhere.
        UseMouse("mouseup", at: Size + 40);
        RunFrames();
        UseMouse("click", at: Size / 2);
        RunUntil(() => clicks > 0);
        RunFrames();

        // Only the complete click counts. The press that ended outside must add none.
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_pointer_over_a_window_without_the_focus_does_not_turn_the_view()
    {
        const string Nothing = "0";
        var turned = Vector2.Zero;
        World.Drawing += () => turned += World.Input.Mouse.Delta;
        Open();
        World.Input.CapturesMouse = true;
        // The window first gets the focus for certain, so that the wait for its loss below sees a
        // real change.
        UseXdotool("search", "--name", _title, "windowfocus", "%1");
        RunUntil(() => World.Application.HasFocus);
        UseXdotool("windowfocus", Nothing);
        RunUntil(() => !World.Application.HasFocus);
        // Forgets the movement up to here, so that only the pointer move that follows is judged.
        turned = Vector2.Zero;

        UseXdotool("search", "--name", _title, "mousemove", "--window", "%1", "60", "60");
        RunFrames();

        Assert.Equal(Vector2.Zero, turned);
    }

    /// <summary>
    /// A program that is not installed shows as a Win32Exception and skips the test instead of
    /// failing it. Assert.Skip throws by itself; the throw after it satisfies the compiler, which
    /// wants every path to return or throw.
    /// </summary>
    private static Process Start(string program, params string[] arguments)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
        }
        catch (Win32Exception)
        {
            Assert.Skip($"It takes {program}.");
            throw;
        }
    }

    /// <summary>Returns whether it succeeded.</summary>
    private static bool UseXdotool(params string[] arguments)
    {
        // Waits for the end of xdotool, so its events are sent before the caller runs frames. In
        // the arguments, %1 is the first window that the search found. A search without a result
        // gives a failing exit code, which RunUntil can use as "not yet".
        using var hand = Start("xdotool", arguments);
        hand.WaitForExit();
        return hand.ExitCode == 0;
    }

    /// <summary>Opens the window and runs the test under a window manager.</summary>
    private void RunManaged(Action test)
    {
        // Only after the window: one that opens while its manager starts may never be shown. A second manager ends at once.
        Open();
        using var manager = Start("openbox");
        try
        {
            test();
        }
        finally
        {
            // Also runs when the test fails, since a manager left running would handle the windows
            // of later tests. The wait makes sure that it is gone before the next one starts.
            manager.Kill();
            manager.WaitForExit();
        }
    }

    /// <summary>A cube, blurred behind a red square.</summary>
    private Window Open()
    {
        // Throws to skip the test, so it comes before anything is added or opened.
        Assert.SkipUnless(OperatingSystem.IsLinux() && Desktop.HasDisplay, "It takes an X display.");
        World.Stage.Quality = Quality.Low with { StillShadowSize = 64 };
        World.Add(_camera);
        World.Add(new SceneObject { At = new(0, 0, 3), Components = [_cube] });
        // The square is far larger than the window, so the middle is red whenever the canvas is
        // drawn.
        _canvas.Children = [new Backdrop(), new Image { Colour = Red, Width = 800, Height = 800 }, _button];
        World.Add(_canvas);
        _window = Window.Open(World, _title, Size, Size, waitsForDisplay: false)!;
        RunFrames();
        return _window;
    }

    /// <param name="at">Pixels right of and below the window's corner.</param>
    private void UseMouse(string action, int at) =>
        UseXdotool("search", "--name", _title, "mousemove", "--window", "%1", $"{at}", $"{at}", action, "1");

    private void RunFrames()
    {
        for (int i = 0; i < 4; i++)
            _window!.Frame();
    }

    /// <summary>
    /// Asks isDone first, so nothing runs if it already holds. After each failed check the request
    /// is made again and four frames pass, until Patience runs out and the test fails. The
    /// condition may run frames of its own, as DrawnMiddle does.
    /// </summary>
    private void RunUntil(Func<bool> isDone, Action? request = null)
    {
        for (long start = Stopwatch.GetTimestamp(); !isDone(); RunFrames())
        {
            Assert.True(Stopwatch.GetElapsedTime(start) < Patience, "It has not happened.");
            request?.Invoke();
        }
    }

    /// <summary>
    /// TakePicture only places the order; the file is there after the next frame. Each reading
    /// therefore moves the world on by one frame, and it needs an open window.
    /// </summary>
    private Colour DrawnMiddle()
    {
        using var folder = new TemporaryFolder();
        _window!.TakePicture(folder.File("frame.png"));
        _window.Frame();
        using var picture = SkiaSharp.SKBitmap.Decode(folder.File("frame.png"));
        return new Colour((uint)picture.GetPixel(picture.Width / 2, picture.Height / 2));
    }
}
