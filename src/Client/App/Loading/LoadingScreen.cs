using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>Covers the game while it starts or changes its scene, and shows the progress or the failure.</summary>
public sealed class LoadingScreen : Element
{
    private const float FadeSeconds = 0.5f;

    /// <summary>
    /// A scene's first frames can take a second or more, while its meshes and textures go to the graphics card. It stays opaque until they
    /// are done.
    /// </summary>
    private const int FirstFrames = 3;

    private const int AboveAll = 10_000;

    private readonly CanvasGroup _group = new();
    private readonly LoadingStatus _status;
    private Element? _failure;

    [Template(Path.LoadingScreen)]
    public LoadingScreen()
    {
        CatchesPointer = true;
        Components = [new Canvas { Order = AboveAll }, _group];
        Children =
        [
            new Poster(),
            new Wordmark { Left = 2 * Space.Edge, Top = 3 * Space.Edge },
            _status = new LoadingStatus { Left = 2 * Space.Edge, Right = 2 * Space.Edge, Bottom = Space.Panel },
        ];
    }

    /// <summary>From 0 to 1.</summary>
    public float Progress => _status.Progress;

    public bool IsLeaving { get; private set; }

    /// <summary>Reuses the screen if it is already shown, so that start-up blends into the first scene.</summary>
    public static LoadingScreen Show(World world)
    {
        var screen = OnlyInstance<LoadingScreen>.Value ??= Open(world);
        screen.ClearFailure();
        return screen;
    }

    /// <summary>Fades the screen out, if it is shown, once the first frames of what it covers are done.</summary>
    public static void Hide()
    {
        if (OnlyInstance<LoadingScreen>.Value is not { } screen)
            return;

        OnlyInstance<LoadingScreen>.Value = null;
        screen.IsLeaving = true;
        screen._status.Progress = 1;
        screen.StartRoutine(screen.Leave());
    }

    /// <summary>Divides the rest of the bar among the tasks. Returns the callback to invoke after each of them.</summary>
    public Action<Task> Follow(int taskCount, float upTo = 1)
    {
        float step = (upTo - Progress) / taskCount;
        return _ => _status.Progress += step;
    }

    public void ShowFailure(LoadingText title, Task? task, Exception exception, WayOut wayOut)
    {
        _status.Progress = 0;
        _status.IsActive = false;
        var panel = new FailurePanel(World, title, task, exception, wayOut);
        _failure = SceneObject.AddChild(new Element { Children = [new Image { Colour = Hue.Dusk }, panel] });
        World.Input.CapturesMouse = false;
    }

    /// <summary>Not loaded by path: the screen is shown before the resources are registered, and also when that fails.</summary>
    private static LoadingScreen Open(World world)
    {
        var screen = new LoadingScreen();
        world.Scenes.Lasting.Add(screen);
        return screen;
    }

    private IEnumerator Leave()
    {
        for (int frame = 0; frame < FirstFrames; frame++)
            yield return null;

        _group.FadeAndKill(FadeSeconds);
    }

    private void ClearFailure()
    {
        _failure?.SceneObject.Destroy();
        _failure = null;
        _status.IsActive = true;
    }
}
