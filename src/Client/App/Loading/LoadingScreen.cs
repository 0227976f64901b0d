using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>Covers the game while it starts or changes its scene, and shows how far that has come, or that it has failed.</summary>
public sealed class LoadingScreen : Element
{
    private const float FadeSeconds = 0.5f;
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

    /// <summary>How far the work has come, from 0 to 1.</summary>
    public float Progress => _status.Progress;

    public bool IsLeaving { get; private set; }

    /// <summary>The screen that is up already goes on, so that the start runs into the first scene without a seam.</summary>
    public static LoadingScreen Show(World world)
    {
        var screen = OnlyInstance<LoadingScreen>.Value ??= Open(world);
        screen.ClearFailure();
        return screen;
    }

    /// <summary>Fades it out, if it is up.</summary>
    public static void Hide()
    {
        if (OnlyInstance<LoadingScreen>.Value is not { } screen)
            return;

        OnlyInstance<LoadingScreen>.Value = null;
        screen.IsLeaving = true;
        screen._status.Progress = 1;
        screen._group.FadeAndKill(FadeSeconds);
    }

    /// <summary>Shares the bar from where it stands among so many tasks, and gives what is to be called after each.</summary>
    public Action<Task> Follow(int taskCount, float upTo = 1)
    {
        float step = (upTo - Progress) / taskCount;
        return _ => _status.Progress += step;
    }

    public void ShowFailure(LoadingWords title, Task? task, Exception exception, WayOut wayOut)
    {
        string cause = task == null ? exception.Message : $"{task}: {exception.Message}";
        _status.Progress = 0;
        _status.IsActive = false;
        var panel = new FailurePanel(World, title, cause, wayOut);
        _failure = SceneObject.AddChild(new Element { Children = [new Image { Colour = Hue.Dusk }, panel] });
        World.Input.CapturesMouse = false;
    }

    /// <summary>Not by its path: it is up before the world knows its resources, and also when it never will.</summary>
    private static LoadingScreen Open(World world)
    {
        var screen = new LoadingScreen();
        world.Scenes.Lasting.Add(screen);
        return screen;
    }

    private void ClearFailure()
    {
        _failure?.SceneObject.Destroy();
        _failure = null;
        _status.IsActive = true;
    }
}
