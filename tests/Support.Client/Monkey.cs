namespace Brakmoor.Testing;

/// <summary>
/// A random player that presses keys and buttons, often twice, drags, types and resizes the window.
/// It does half of that at even frames and half at uneven ones.
/// </summary>
public sealed class Monkey
{
    private const int ActionsAtOnePace = 50;
    private const float LongestFrame = 0.12f;

    private static readonly Key[] TappedKeys =
    [
        Key.Enter, Key.Enter, Key.Tab, Key.Space, Key.Left, Key.Right, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Q, Key.E, Key.F,
    ];

    private static readonly Key[] HeldKeys = [Key.W, Key.W, Key.A, Key.S, Key.D, Key.MouseLeft, Key.MouseRight];
    private static readonly string[] Words = ["MOORLAND", "Morag", " ", "<color=red>", "{1", "Привет", "霧", "😀", "../'\"\\", new('W', 200)];

    private static readonly (int, int)[] WindowSizes =
        [(1280, 720), (1280, 720), (1920, 1080), (1920, 1080), (2560, 1080), (800, 600), (400, 900), (64, 48), (1, 1)];

    private readonly RunningGame _game;
    private readonly RandomSource _chance;
    private readonly Func<float> _evenFrames = FrameLengths.Even(30), _unevenFrames;
    private readonly (float Share, Action Do)[] _inBattle, _inMenu;
    private readonly Dictionary<string, int> _clicksByPath = [];

    public Monkey(RunningGame game, int seed)
    {
        _game = game;
        _chance = new RandomSource(seed);
        _unevenFrames = FrameLengths.Uneven(seed, LongestFrame);
        (float, Action)[] everywhere =
        [
            (0.005f, () => Feed.Click(AnyPoint())),
            (0.005f, () => Feed.TurnWheel(_chance.Range(-5f, 5f))),
            (0.003f, Resize),
            (0.002f, () => World.Application.SetFocus(!World.Application.HasFocus)),
            (0.002f, () => World.Application.SetPaused(!World.Application.IsPaused)),
        ];
        _inBattle =
        [
            (0.2f, () => Feed.MoveMouseBy(new Vector2(_chance.Range(-300f, 300f), _chance.Range(-100f, 100f)))),
            (0.05f, () => Feed.Press(_chance.Pick(HeldKeys))),
            (0.05f, () => Feed.Release(_chance.Pick(HeldKeys))),
            (0.04f, () => Hammer(() => Feed.Tap(_chance.Pick(TappedKeys)))),
            (0.004f, () => Hammer(() => Feed.Tap(Key.Escape))),
            (0.02f, ClickAnyControl),
            .. everywhere,
        ];
        _inMenu =
        [
            (0.25f, ClickAnyControl),
            (0.02f, () => Hammer(() => Feed.Tap(_chance.Pick(TappedKeys)))),
            (0.008f, () => Hammer(() => Feed.Tap(Key.Escape))),
            (0.02f, Drag),
            (0.02f, () => Feed.Type(_chance.Pick(Words))),
            .. everywhere,
        ];
    }

    /// <summary>How many things it has done.</summary>
    public int Actions { get; private set; }

    private World World => _game.World;
    private InputFeed Feed => World.Input.Feed;

    /// <summary>Does something, or nothing, and runs a frame. The game keeps the pace until the next step.</summary>
    public void Step(bool isInBattle)
    {
        _game.FrameLength = Actions / ActionsAtOnePace % 2 == 0 ? _evenFrames : _unevenFrames;
        foreach (var (share, act) in isInBattle ? _inBattle : _inMenu)
        {
            if (_chance.Range(0f, 1f) >= share)
                continue;

            act();
            Actions++;
        }

        do
            _game.Step();
        while (!isInBattle && !Feed.IsEmpty);
    }

    /// <summary>Lets go of everything and returns to a window in which a person can play.</summary>
    public void CalmDown()
    {
        foreach (var key in HeldKeys)
            _game.Hold(key, isHeld: false);
        World.Application.SetPaused(false);
        World.Application.SetFocus(true);
        World.Application.Resize(1280, 720);
        _game.Step();
    }

    private void Hammer(Action hit)
    {
        for (int left = Math.Max(1, _chance.Range(-2, 4)); left > 0; left--)
            hit();
    }

    // Of a few controls it takes the one that it has clicked least, which leads it into the far corners of the menu.
    private void ClickAnyControl()
    {
        var player = new UiDriver(World);
        if (World.FindAll<Control>().Where(control => player.CanReach(control)).ToArray() is not [_, ..] controls)
            return;

        var chosen = Enumerable.Range(0, 5).Select(_ => _chance.Pick(controls)).MinBy(ClicksOn)!;
        _clicksByPath[chosen.SceneObject.Path] = ClicksOn(chosen) + 1;
        var middle = chosen.Box.ScreenRect.Centre;
        Hammer(() => Feed.Click(middle));

        int ClicksOn(Control control) => _clicksByPath.GetValueOrDefault(control.SceneObject.Path);
    }

    private void Drag()
    {
        Feed.MoveMouse(AnyPoint());
        Feed.Press(Key.MouseLeft);
        for (int left = _chance.Range(1, 4); left > 0; left--)
        {
            _game.Step();
            Feed.MoveMouse(AnyPoint());
        }

        _game.Step();
        Feed.Release(Key.MouseLeft);
    }

    private Vector2 AnyPoint()
    {
        var (width, height) = World.Application.ScreenSize;
        return new Vector2(_chance.Range(0f, width), _chance.Range(0f, height));
    }

    private void Resize()
    {
        var (width, height) = _chance.Pick(WindowSizes);
        _game.Window?.Resize(width, height);
        World.Application.Resize(width, height);
    }
}
