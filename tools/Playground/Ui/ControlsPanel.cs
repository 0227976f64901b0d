/*
 * Lays out samples of the controls in one column, with a grid at the top that shows the same three
 * buttons in four states. Normal and disabled buttons need no input, but the hovered and pressed
 * ones are kept in fields, because a routine touches them with simulated pointers after the first
 * frame. Those fingers are lifted again when the panel is destroyed. The sliders and ability slots
 * react to real input.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Playground.Ui;

/// <summary>Every control of the kit, to look at and to try.</summary>
internal sealed class ControlsPanel : Panel
{
    /// <summary>
    /// Two separate sets, created before the constructor body runs, so that the grid can place the
    /// same instances that the simulated pointers touch later.
    /// </summary>
    private readonly Button[] _hovered = Buttons(), _pressed = Buttons();

    public ControlsPanel()
    {
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        Children =
        [
            States(),
            new Row
            {
                Height = 56, Gap = Space.Part,
                Children =
                [
                    new Toggle { IsOn = true }, new Toggle(), new Element { Grow = 1 },
                    new IconButton("sound", 56), new IconButton("music", 56), new IconButton("search", 56),
                ],
            },
            Volume("sound", .7f),
            Volume("music", .35f),
            new TabGroup
            {
                TabMappings = [new(new("Controls/All")), new(new("Controls/New") { News = "2" }), new(new("Controls/Owned"))],
            },
            new Dropdown("Controls/Rarity", "Controls/Level"),
            new Canvas   // the slots move all the time; on their own canvas they do not make the rest redraw
            {
                Height = 128,
                Children =
                [
                    new Plate(Hue.Steel)
                    {
                        Inset = 0, Flow = Flow.CentredRow, Gap = Space.Part,
                        Children = [Ability("shield"), Ability("speed-boost"), Ability("invisibility")],
                    },
                ],
            },
            new Bar(Hue.Gorse) { Height = 24, Value = .62f },
            new Bar(Hue.Ally) { Height = 16, Value = .5f, Was = .58f, Parts = 8 },
            new Row { Gap = Space.Inner, Children = [.. Enumerable.Range(1, 5).Select(Rarity)] },
            new Row
            {
                Height = 56, Gap = Space.Inner,
                Children =
                [
                    new KeyHint(Key.W) { IsHeld = true }, new KeyHint(Key.Escape), new KeyHint(Key.Space), new Stars(size: 32) { Count = 2 },
                    new Element { Grow = 1 }, new IconButton("mail", 56) { News = "" }, new IconButton("gift", 56) { News = "3" },
                ],
            },
        ];
    }

    protected override void OnStart() => StartRoutine(RestFingers());

    /// <summary>
    /// The fingers belong to the world's input and not to the panel, so without this they would
    /// stay down on whatever is shown next. The numbers must match those used to put them down.
    /// </summary>
    protected override void OnDestroyed()
    {
        for (int finger = 0; finger < _pressed.Length; finger++)
            World.Input.Feed.LiftFinger(finger);
    }

    // Simulated pointers rest on the buttons of one column, so that their states are seen side by side.
    private IEnumerator RestFingers()
    {
        yield return Wait.EndOfFrame;   // what was never drawn cannot be touched
        for (int finger = 0; finger < _pressed.Length; finger++)
            World.Input.Feed.PutFinger(finger, _pressed[finger].Box.ScreenRect.Centre);
        // One mouse cannot rest on three buttons at once, so each button is told directly that the
        // pointer has entered. Fingers would not do, as they press.
        foreach (IPointerHover button in _hovered)
            button.OnPointerEnter(new Pointer(Touch.MouseId));
    }

    /// <summary>
    /// The grid fills row by row, so the children must come in column order: four captions, then
    /// for each of the three button kinds its normal, hovered, pressed and disabled copy. The 3
    /// below has to equal the number of buttons that one set contains.
    /// </summary>
    private Grid States()
    {
        Button[] normal = Buttons(), disabled = Buttons();
        foreach (var button in disabled)
            button.IsDisabled = true;
        return new Grid(columns: 4)
        {
            Gap = Space.Inner,
            Children =
            [
                Caption("Normal"), Caption("Hover"), Caption("Pressed"), Caption("Disabled"),
                .. Enumerable.Range(0, 3).SelectMany(row => new[] { normal[row], _hovered[row], _pressed[row], disabled[row] }),
            ],
        };
    }

    private static Note Caption(string state) => new($"Controls/{state}") { Align = .5f, Colour = Hue.Fog };

    /// <summary>
    /// Each call makes new buttons, because every column needs its own. The order decides the grid
    /// row.
    /// </summary>
    private static Button[] Buttons() =>
    [
        new("Controls/Play") { Role = Role.Main, Height = 56 },
        new("Controls/Sort") { Height = 56 },
        new("Controls/Sell") { Role = Role.Risk, Height = 56 },
    ];

    private static Tag Rarity(int rarity) => new(Hue.Rarity(rarity).Main, $"Rarity/{rarity}");

    private static Row Volume(string icon, float value)
    {
        var number = new Label(Language.Amount, (int)(value * 100)) { Width = 64, Align = 1 };
        // Turns the slider's part of 1 into a whole percentage, rounded to the nearest: .357 is
        // shown as 36.
        void Show(float part) => number.SetLocalized(Language.Amount, (int)MathF.Round(part * 100));
        return new Row
        {
            Gap = Space.Part,
            Children = [new Icon(icon) { Colour = Hue.Fog }, new Slider { Grow = 1, Value = value, Changed = Show }, number],
        };
    }

    private Pressable Ability(string icon)
    {
        var slot = new Slot(icon);
        var button = new Pressable { Width = Slot.AbilitySize, Height = Slot.AbilitySize, Children = [slot] };
        // Set after the button exists, because the routine needs both the button and its slot.
        button.Clicked = () => StartRoutine(Use(button, slot));
        return button;
    }

    /// <summary>
    /// Plays a use of 3 seconds and then a recovery of 8. A quarter of the way through the use,
    /// Ready is .75 with 2.25 seconds left; a quarter of the way through the recovery, it is .25
    /// with 6 seconds left. The button stays disabled through both phases, so a second click cannot
    /// start another routine on the same slot.
    /// </summary>
    private IEnumerator Use(Pressable button, Slot slot)
    {
        const float Lasts = 3, Recovers = 8;
        slot.IsInUse = button.IsDisabled = true;
        yield return this.Run(Lasts, t => (slot.Ready, slot.Seconds) = (1 - t, (1 - t) * Lasts));
        slot.IsInUse = false;
        yield return this.Run(Recovers, t => (slot.Ready, slot.Seconds) = (t, (1 - t) * Recovers));
        button.IsDisabled = false;
    }
}
