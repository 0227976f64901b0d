/*
 * Builds the content of the controls tutorial: five pages, each with a title, a text, the HUD
 * element it is about and two or three cards. Create takes the subjects from the live HUD, and
 * Card gives the pictures a common layout. ControlsPanel moves a page's text and cards into itself
 * and destroys them when it turns to the next page, so one array serves one run.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Tutorials;

/// <summary>One page about the controls.</summary>
/// <param name="Subject">The part of the HUD that is left undimmed, or null.</param>
public sealed record ControlsPage(string TitleKey, Body Text, Element? Subject, params Element[] Cards)
{
    /// <summary>The plate stands aside, because its subject is in the middle of the screen.</summary>
    public bool IsAside { get; init; }
}

/// <summary>The five pages about the controls.</summary>
internal static class ControlsPages
{
    private const string Keys = "Tutorial/Controls";
    private const float PictureHeight = 224;

    /// <summary>
    /// Looks the subjects up once, at the time of the call, so a joystick or ability button that
    /// becomes active later changes no page. The aim page adds an empty element of 200 by 184 under
    /// the crosshair as its subject, which gives the hole a size of its own. Without an active
    /// ability button the abilities page has no subject, and the whole screen is dimmed.
    /// </summary>
    public static ControlsPage[] Create(GameHUD hud, int pointsLimit)
    {
        var input = hud.GameInput;
        // Must exist by now, because its buttons are searched below.
        var abilities = input.AbilitiesWidget!;
        return
        [
            new(
                "Game/UI/Drive",
                new Body($"{Keys}/Drive/Text"),
                input.ActiveMovementJoystick?.MovementJoystickWidget,
                Card(new DriveGesture(), new Body("Game/UI/Drive"), rarity: 2),
                Card(new LookGesture(way: 1), new Body($"{Keys}/Look"), rarity: 3)),
            new(
                "Game/UI/AimAndFire",
                new Body($"{Keys}/Aim/Text"),
                hud.Crosshair.SceneObject.AddChild(new Element { Width = 200, Height = 184 }),
                Card(OnTarget(), new Body($"{Keys}/Aim"), rarity: 3),
                Card(new HoldGesture(), new Body("Game/UI/Fire"), rarity: 5)) { IsAside = true },
            new(
                $"{Keys}/Weapons/Title",
                new Body($"{Keys}/Weapons/Text"),
                input.WeaponsWidget,
                Card(Symbol("bullet"), new Body($"{Keys}/Weapon", 1), rarity: 3, key: Key.Digit1),
                Card(Symbol("rocket"), new Body($"{Keys}/Weapon", 2), rarity: 3, key: Key.Digit2),
                Card(Symbol("reload"), new Body("Game/UI/Reload"), rarity: 1, key: Key.R)),
            new(
                $"{Keys}/Abilities/Title",
                new Body($"{Keys}/Abilities/Text"),
                abilities.AbilitiesButtons.Any(button => button.IsActive) ? abilities : null,
                Card(Symbol("shield"), new Body($"{Keys}/Slot", 1), rarity: 4, key: Key.Q),
                Card(Symbol("speed-boost"), new Body($"{Keys}/Slot", 2), rarity: 4, key: Key.E),
                Card(Symbol("invisibility"), new Body($"{Keys}/Slot", 3), rarity: 4, key: Key.F)),
            new(
                "Game/UI/Goal/Title",
                new Body("Game/UI/Goal/Hint", pointsLimit),
                hud.CheckpointsWidget,
                Card(Point("A", Hue.Neutral, taken: 0), new Body($"{Keys}/Point/Free"), rarity: 1),
                Card(Point("B", Hue.Ally, taken: 1), new Body($"{Keys}/Point/Ours"), rarity: 3),
                Card(Point("C", Hue.Enemy, taken: 1), new Body($"{Keys}/Point/Theirs"), rarity: 5)),
        ];
    }

    private static Icon Symbol(string name) => new(name, 128) { Halo = Hue.Halo };

    private static Element OnTarget() =>
        new() { Children = [new TargetFrame { Side = 150, WillHit = true }, new Sight { WillHit = true }] };

    /// <summary>
    /// Enlarges the finished mark by its scale, which keeps its inner proportions.
    /// </summary>
    private static PointMark Point(string letter, Colour team, float taken)
    {
        var mark = new PointMark { Letter = letter, Team = team, Taken = taken };
        mark.Box.LocalScale = new Vector3(1.75f);
        return mark;
    }

    /// <param name="rarity">Picks the colours of the ground.</param>
    private static Plate Card(Element picture, Body caption, int rarity, Key key = Key.None)
    {
        // Changes the caption that was passed in, so each card needs a Body of its own.
        caption.Lines = 1;
        var (main, deep) = Hue.Rarity(rarity);
        // The ground is 504 wide whatever the width of the card, and 252 puts the sun at half of
        // that.
        var ground = new MoorGround(new(504, PictureHeight), sun: new(252, 116), radius: 88, horizon: 176)
        {
            Colours = (Colour.Mix(main, deep, .5f), deep),
        };
        // Growing from width 0, the cards of a row share its width evenly, so two come out wider
        // than three. The height of 336 holds the picture of 224, the row of 88 and the 12 below
        // it, which leaves 12 between picture and row.
        return new Plate(Hue.Iron)
        {
            Width = 0, Height = 336, Grow = 1,
            Children =
            [
                new Element { Left = 0, Right = 0, Top = 0, Height = PictureHeight, Children = [ground, picture] },
                new Row { Bottom = 12, Height = 88, Gap = Space.Part, Children = key == Key.None ? [caption] : [new BigKey(key), caption] },
            ],
        };
    }
}
