namespace Brakmoor.Testing;

/// <summary>A random player that presses keys and buttons, often twice, and resizes the window.</summary>
public sealed class Monkey
{
    private static readonly Key[] TappedKeys =
        [Key.Enter, Key.Enter, Key.Tab, Key.Space, Key.Left, Key.Right, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4];

    private static readonly Key[] HeldKeys = [Key.W, Key.W, Key.A, Key.S, Key.D, Key.MouseLeft, Key.MouseRight];
    private static readonly (int, int)[] WindowSizes = [(1280, 720), (1920, 1080), (2560, 1080), (800, 600), (400, 900), (64, 48), (1, 1)];

    private readonly RunningGame _game;
    private readonly RandomSource _chance;
    private readonly (float Share, Action Do)[] _habits;

    public Monkey(RunningGame game, int seed)
    {
        _game = game;
        _chance = new RandomSource(seed);
        _habits =
        [
            (0.2f, () => Feed.MoveMouseBy(new Vector2(_chance.Range(-300f, 300f), _chance.Range(-100f, 100f)))),
            (0.05f, () => Feed.Press(_chance.Pick(HeldKeys))),
            (0.05f, () => Feed.Release(_chance.Pick(HeldKeys))),
            (0.04f, () => Hammer(() => Feed.Tap(_chance.Pick(TappedKeys)))),
            (0.004f, () => Hammer(() => Feed.Tap(Key.Escape))),
            (0.02f, ClickAnyControl),
            (0.005f, ClickAnywhere),
            (0.005f, () => Feed.TurnWheel(_chance.Range(-5f, 5f))),
            (0.003f, Resize),
            (0.002f, () => World.Application.SetFocus(!World.Application.HasFocus)),
            (0.002f, () => World.Application.SetPaused(!World.Application.IsPaused)),
            (0.0005f, () => game.Time.Skip(TimeSpan.FromSeconds(_chance.Range(1f, 90f)))),
        ];
    }

    private World World => _game.World;
    private InputFeed Feed => World.Input.Feed;

    /// <summary>Does something, or nothing, and runs a frame of any length.</summary>
    public void Step()
    {
        foreach (var (share, act) in _habits)
        {
            if (_chance.Range(0f, 1f) < share)
                act();
        }

        _game.Frame(_chance.Range(0.005f, 0.1f));
    }

    private void Hammer(Action hit)
    {
        for (int left = _chance.Range(1, 4); left > 0; left--)
            hit();
    }

    private void ClickAnyControl()
    {
        if (World.FindAll<Control>().ToArray() is not [_, ..] controls)
            return;

        var middle = _chance.Pick(controls).Box.ScreenRect.Centre;
        Hammer(() => Feed.Click(middle));
    }

    private void ClickAnywhere()
    {
        var (width, height) = World.Application.ScreenSize;
        Feed.Click(new Vector2(_chance.Range(0f, width), _chance.Range(0f, height)));
    }

    private void Resize()
    {
        var (width, height) = _chance.Pick(WindowSizes);
        _game.Window?.Resize(width, height);
        World.Application.Resize(width, height);
    }
}
