/*
 * Checks that a resting image is reused until something visible changes, and that it is then drawn
 * anew. Open builds the room and its window and runs frames until the image has settled; it has to
 * come before anything that steps, takes a picture or asks WasDrawn. Tests then change something,
 * compare pictures byte by byte, and read from the draw calls whether the last frame was really
 * drawn.
 */
using System.Diagnostics;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

/// <summary>A lit room in a real window, which is drawn only when something in it changes. Skipped without an X display.</summary>
public sealed class StillSceneTests : WorldTest
{
    private const int Size = 120;

    /// <summary>More than it takes a still image to be drawn at full size.</summary>
    private const int FramesToRest = 20;

    private static readonly Quality Fast = Quality.Low with { Scale = 1, StillShadowSize = 64 };
    private static readonly Mesh Cube = new(Shapes.Cube()), LargeCube = new(Shapes.Cube(1.5f));

    /// <summary>
    /// Each key is both the name of a test case and the way to find its change, so a new entry
    /// becomes a new case by itself. The actions get the test instance because a static table can't
    /// reach its fields, and they run after Open.
    /// </summary>
    private static readonly Dictionary<string, Action<StillSceneTests>> All = new()
    {
        ["the camera moves"] = room => room._camera.Transform.Position += Vector3.UnitX / 4,
        ["the camera zooms"] = room => room._camera.FieldOfView = 40,
        ["another camera takes over"] = room => room.World.Add(new Camera { FieldOfView = 40 }),
        ["a model turns"] = room => room._model.Transform.Rotate(new(0, 30, 0)),
        ["a model is repainted"] = room => room._model.Material.Set(MaterialProperty.Colour, new Colour(0xff0000)),
        ["a model gets another material"] = room => room._model.Material = new Material().Set(MaterialProperty.Colour, Colour.Black),
        ["a model gets another mesh"] = room => room._model.Mesh = LargeCube,
        ["a model is hidden"] = room => room._model.SceneObject.IsActive = false,
        ["a model is added"] = room => room.World.Add(new SceneObject { At = new(1, 0, 3), Components = [new MeshRenderer(Cube)] }),
        ["a spark flies"] = room => room._sparks.Emit(1),
        ["a lamp is dimmed"] = room => room._lamp.Light /= 4,
        ["a lamp moves"] = room => room._lamp.Transform.Position += Vector3.UnitX,
        ["the light has another look"] = room => room._light.Look = Look.Daylight with { Sun = Vector3.One },
        ["the graphics level changes"] = room => room.World.Stage.Quality = Fast with { Scale = 0.5f, FullHeightAtRest = 0 },
        ["the window is resized"] = room => room.Shrink(),
    };

    private readonly Camera _camera = new();
    private readonly MeshRenderer _model = new(Cube);
    private readonly Lamp _lamp = new();
    private readonly SceneLight _light = new() { IsIndoors = true };
    /// <summary>
    /// Sparks that played by themselves would keep the room from ever coming to rest. The short
    /// lifetime lets an emitted spark vanish within one Rest.
    /// </summary>
    private readonly ParticleSystem _sparks = new() { PlaysWhenEnabled = false, StartSize = 0.1f, StartLifetime = 0.1f };
    private Window? _window;

    public static TheoryData<string> Changes => [.. All.Keys];

    /// <summary>
    /// Tells about the latest frame, so it means something only after a Step.
    /// </summary>
    private bool WasDrawn => World.Stage.Painter!.Count.Calls > 0;

    public override void Dispose()
    {
        // The window is still null when the test was skipped in Open. It goes before the base
        // class cleans up, as it shows that world.
        _window?.Dispose();
        base.Dispose();
    }

    [Theory, MemberData(nameof(Changes))]
    public void A_still_image_is_drawn_anew_when(string change)
    {
        Open();
        byte[] before = TakePicture();
        // TakePicture runs a frame of its own, so this says that the pictured frame reused the
        // image.
        Assert.False(WasDrawn);

        All[change](this);

        // No Rest comes before this picture, so the change has to show before the image settles
        // again.
        Assert.NotEqual(before, TakePicture());
        Rest();
        byte[] still = TakePicture();
        Assert.False(WasDrawn);

        // An equal quality, but not the same.
        World.Stage.Quality = World.Stage.Quality with { };
        // Only the bytes are compared here, so a redraw would pass too if it gave the same image.
        Assert.Equal(TakePicture(), still);
    }

    [Theory, InlineData(Shading.Shell), InlineData(Shading.Burnt), InlineData(Shading.Foliage), InlineData(Shading.Water)]
    public void What_moves_by_itself_is_drawn_in_every_frame(Shading shading)
    {
        _model.Material = new Material(shading);

        Open();

        // Nothing has changed since the frames run by Open, so the drawing can only come from the
        // shading itself.
        Assert.True(WasDrawn);
    }

    [Fact]
    public void A_still_image_outlasts_a_portrait_with_shadows_of_its_own()
    {
        Open();
        // Being disabled, this camera does not take over the window, and it draws only when told
        // to. Its shadows use the same shader map name as the room's, which is where the two could
        // get mixed up.
        var portrait = new Camera { IsEnabled = false, Portrait = Look.Daylight, Target = new(Size, Size) };
        portrait.SceneObject.AddComponent(new Shadows());
        World.Add(portrait);

        portrait.Draw();
        Step();

        Assert.False(WasDrawn);
    }

    [Fact]
    public void A_still_image_is_drawn_at_full_size()
    {
        Open();
        byte[] full = TakePicture();

        // The image is drawn at half scale while it is unsettled, but at rest it may have the
        // window's full height of 120. So it first differs from the full picture and equals it
        // after Rest.
        World.Stage.Quality = Fast with { Scale = 0.5f, FullHeightAtRest = Size };
        Step();
        Assert.NotEqual(full, TakePicture());

        Rest();
        Assert.Equal(full, TakePicture());
    }

    private void Open()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && Desktop.HasDisplay, "It takes an X display.");
        World.Stage.Quality = Fast;
        World.Add(new SceneObject { Components = [_light] });
        World.Add(new SceneObject { Components = [_camera] });
        World.Add(new SceneObject { At = new(0, 0, 3), Components = [_model] });
        World.Add(new SceneObject { At = new(1, 1, 1), Components = [_lamp] });
        World.Add(new SceneObject { At = new(0, 0.4f, 2), Components = [_sparks] });
        _window = Window.Open(World, "Still scene test", Size, Size, waitsForDisplay: false)!;
        Rest();
    }

    private void Rest() => Step(FramesToRest);

    /// <summary>
    /// Hides the inherited Step, so that frames go through the window and are drawn there.
    /// </summary>
    private new void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            _window!.Frame(Clock.Step);
    }

    private void Shrink()
    {
        _window!.Resize(Size, Size / 2);
        // The new size may arrive some frames after the request, so frames run until the height is
        // no longer 120. After 20 seconds the loop gives up without failing, and the picture
        // comparison decides.
        for (var patience = Stopwatch.StartNew(); World.Application.ScreenSize.Height == Size && patience.Elapsed.TotalSeconds < 20;)
            Step();
    }

    private byte[] TakePicture()
    {
        using var folder = new TemporaryFolder();
        _window!.TakePicture(folder.File("frame.png"));
        // The picture is written during a frame, so this has to come between the request and the
        // reading, while the folder still exists.
        Step();
        return File.ReadAllBytes(folder.File("frame.png"));
    }

    private sealed class Shadows : BufferGenerator
    {
        public override string ShaderMapName => Camera.ShadowsBuffer;
        public override TargetFormat Format => TargetFormat.Depth;
    }
}
