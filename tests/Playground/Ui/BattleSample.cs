namespace Brakmoor.Playground.Ui;

/// <summary>The battle's parts in their places: status at the rim, what concerns the target at the target.</summary>
internal sealed class BattleSample : Element
{
    private const float Recovery = 12;

    private readonly Dictionary<Key, KeyHint> _keys = [];
    private readonly DamageNumber _hit, _critical;
    private readonly Slot _boost;

    public BattleSample() => Children =
    [
        new Shade(Hue.Ink.Fade(.55f), Hue.Ink.Fade(0)) { Top = 0, Left = 0, Right = 0, Height = 200 },
        new Shade(Hue.Ink.Fade(0), Hue.Ink.Fade(.6f)) { Bottom = 0, Left = 0, Right = 0, Height = 240 },
        new IconButton("exit") { Left = Space.Edge, Top = 32 },
        Score(),
        new Row { Top = 112, Gap = 24, Children = [Point("A", 1, Hue.Ally), Point("B", .6f, Hue.Ally), Point("C", 0, Hue.Neutral)] },
        new KillLine(("Wren Fenwick", Hue.Ally), "rocket", ("Harrow", Hue.Enemy)) { Right = Space.Edge, Top = 32 },
        new KillLine(("Sallow", Hue.Enemy), "laser-beam", ("Kit Marlow", Hue.Ally)) { Right = Space.Edge, Top = 80 },
        new NameMark(Hue.Ally) { Left = 322, Top = 280, Player = "Old Tam", MostHealth = 80_000, Health = { Value = .84f } },
        new NameMark(Hue.Enemy) { Top = 256, Player = "Nettle", MostHealth = 80_000, Health = { Value = .46f, Was = .58f } },
        new TargetFrame { Top = 320, Width = 260, Height = 200, WillHit = true },
        new Sight { Top = 336, WillHit = true, Ammunition = (4, 6), Reload = .65f },
        _hit = new DamageNumber { Left = 1100, Top = 290 },
        _critical = new DamageNumber { Left = 1116, Top = 218 },
        Hint(Key.W, 112, 104), Hint(Key.A, 56, 48), Hint(Key.S, 112, 48), Hint(Key.D, 168, 48),
        new Icon("mouse-left", 88) { Left = 236, Bottom = 56, Halo = Hue.Halo },
        new Column
        {
            Left = 680, Bottom = Space.Edge, Width = 480, Gap = Space.Inner,
            Children =
            [
                new Row
                {
                    Gap = Space.Inner,
                    Children =
                    [
                        new Icon("heart", 36) { Colour = Hue.Ally, Halo = Hue.Halo },
                        new Count { Number = 49_600, Grow = 1, Halo = Hue.Halo },
                        new Label { Number = 80_000, Colour = Hue.Fog, Halo = Hue.Halo },
                    ],
                },
                new Bar(Hue.Ally) { Height = 40, Value = .62f, Was = .68f, Reach = .8f, Parts = 3.2f },
            ],
        },
        new Slot("shield", "1") { Right = 592, Bottom = Space.Edge },
        _boost = new Slot("speed-boost", "2") { Right = 480, Bottom = Space.Edge },
        new Slot("invisibility", "3") { Right = 368, Bottom = Space.Edge, IsInUse = true, Ready = .7f, Seconds = 3 },
        new Slot("rocket", "mouse-left", Slot.WeaponSize) { Right = 200, Bottom = Space.Edge, Ammunition = (4, 6) },
        new Slot("bullet", "mouse-right", Slot.WeaponSize) { Right = Space.Edge, Bottom = Space.Edge, Ready = .65f, Seconds = 1.4f },
    ];

    protected override void OnStart() => Strike();

    protected override void OnUpdate()
    {
        foreach (var (key, hint) in _keys)
            hint.IsHeld = World.Input.IsHeld(key);
        if (World.Input.WasPressed(Key.MouseLeft))
            Strike();

        _boost.Ready = Math.Min(1, (_boost.Ready is 1 ? .5f : _boost.Ready) + Clock.Delta / Recovery);
        _boost.Seconds = (1 - _boost.Ready) * Recovery;
    }

    private static ScoreStrip Score()
    {
        var score = new ScoreStrip { Top = 32, Time = { Value = "4:32" } };
        score.Show(186, 123, toWin: 300);
        return score;
    }

    private static PointMark Point(string letter, float taken, Colour team) => new(letter) { Taken = taken, Team = team };

    private KeyHint Hint(Key key, float left, float bottom) => _keys[key] = new KeyHint($"{key}", 48) { Left = left, Bottom = bottom };

    private void Strike()
    {
        _hit.Show(1_240, isCritical: false);
        _critical.Show(3_600, isCritical: true);
    }
}
