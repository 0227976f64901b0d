using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>Covers the game while it starts or changes its scene, and shows how far that has come, or that it has failed.</summary>
public sealed class LoadingScreen : Element
{
    private const float FadeSeconds = 0.5f;
    private const int AboveAll = 10_000;

    private readonly CanvasGroup _group = new();
    private readonly Element _progress;
    private readonly Bar _bar;
    private Element? _failure;
    private float _reached;

    [Template(Path.LoadingScreen)]
    public LoadingScreen()
    {
        CatchesPointer = true;
        Components = [new Canvas { Order = AboveAll }, _group];
        Children =
        [
            new Shade(Hue.Ink, Hue.Slate),
            _progress = new Element { Children = [_bar = new Bar(Hue.Gorse) { Left = Space.Edge, Right = Space.Edge, Bottom = Space.Edge, Height = 16 }] },
        ];
    }

    /// <summary>How far the work has come, from 0 to 1.</summary>
    public float Progress => _reached;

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
        screen.Reach(1);
        screen._group.FadeAndKill(FadeSeconds);
    }

    /// <summary>Shares the bar from where it stands among so many tasks, and gives what is to be called after each.</summary>
    public Action<Task> Follow(int taskCount, float upTo = 1)
    {
        float step = (upTo - _reached) / taskCount;
        return _ => Reach(_reached + step);
    }

    public void ShowFailure(LoadingWords title, Task? task, Exception exception, WayOut wayOut)
    {
        string cause = task == null ? exception.Message : $"{task}: {exception.Message}";
        _progress.IsActive = false;
        _bar.Value = _reached = 0;
        _failure = SceneObject.AddChild(new Element { Children = [new Image { Colour = Hue.Dusk }, new FailurePanel(World, title, cause, wayOut)] });
        World.Input.CapturesMouse = false;
    }

    private static LoadingScreen Open(World world)
    {
        var screen = world.Resources.Create<LoadingScreen>(Path.LoadingScreen) ?? throw new MissingResourceException(Path.LoadingScreen);
        world.Scenes.Lasting.Add(screen);
        return screen;
    }

    private void Reach(float progress) => _bar.GrowTo(_reached = progress);

    private void ClearFailure()
    {
        _failure?.SceneObject.Destroy();
        _failure = null;
        _progress.IsActive = true;
    }
}
