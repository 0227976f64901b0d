/*
 * Shows twelve small components in titled tiles and replays their animations on demand. Show first
 * creates the pieces that need a handle later, then starts the interface with a page holding them,
 * and lastly schedules Play. Play is a local function that works on those same captured objects;
 * it runs once after a short delay and again on each press of the button. Tile frames a sample
 * under its type's name, and FadingCell builds the cells for the border fade.
 */
using Brakmoor.Client.Toolbox;
using Brakmoor.Engine.Graphics;
using MorvelLib.UI;

namespace Brakmoor.Playground.Ui;

/// <summary>The interface components that no screen of the game uses.</summary>
internal static class ToolboxPage
{
    private static readonly Curve Rise = Curve.EaseInOut((0, 0), (0.8f, 1));
    private static readonly Curve Punch = Curve.EaseInOut((0, 3), (0.3f, 1));
    private static readonly Curve Pulse = Curve.EaseInOut((0, 0), (0.2f, 0.3f), (0.6f, 0));

    [Page("ui-toolbox", "Small components from the toolbox. The button plays the animations again.", Seconds = 2.5f)]
    private static void Show(World world)
    {
        // The colour depends on x + y alone, which makes the stripes diagonal. A sum of .3 gives
        // 1.2, cut to 1, which is odd and so Peat; a sum of .5 gives 2, which is even and so
        // Gorse.
        var stripes = Texture.Paint(64, (x, y) => ((int)((x + y) * 4) % 2 == 0 ? Hue.Gorse : Hue.Peat).ToVector4());
        // Registered before the interface starts, so that the texture is there when the image
        // loader's tile asks for it.
        world.Resources.AddAsset("stripes", () => new FileAsset(stripes.ToPng()));

        var slapped = new Title();
        var slap = new PowerSlapDisplay(slapped, Rise, Punch, Rise);
        // The display is built around the title and then attached to it, which takes two steps
        // because each refers to the other.
        slapped.Components = [slap];
        var counted = new Title();
        var caption = new CanvasGroup();
        var flight = new FadeInCaption(0.4f, 0.4f, 0.4f);
        var original = new Heading { Value = "A copy" };
        var overlay = new Canvas();
        var lamp = new Icon("check", 64) { Colour = Hue.Success };
        var lever = new ActiveDependent(lamp);
        // Hidden by default, so nothing shows in this tile until Play makes the group visible.
        var fade = new FadeGroup { FadeDamping = 2, VisibleByDefault = false };
        var faded = new Element { Components = [fade], Children = [new Icon("star", 80) { Components = [new CanvasGroup()] }] };
        var state = new Note { Bottom = Space.Inner };
        // Play becomes a delegate here, so every local it captures must already be assigned above
        // this line or the code will not compile.
        var button = new ButtonElement { Width = 200, Clicked = Play };
        button.Caption.Value = "Again";
        button.OnStateTransition += (now, _) => state.Value = $"{now}";
        // The icons are set on a slant. For x of -96, 0 and 96, Left is 64, 160 and 256, and Top
        // is 56, 80 and 104.
        Icon[] slots = [.. new[] { -96, 0, 96 }.Select(x => new Icon("gear", 80) { Left = 160 + x, Top = 80 + x / 4, Colour = Hue.Fog })];
        // Takes the boxes of the three gears, and is attached further down to an element with two
        // icons of its own, so one slot stays without an item.
        var aligner = new SlotItemAligner([.. slots.Select(slot => slot.Box)]);

        UiServices.Start(world, new MenuPage("Toolbox")
        {
            Components = [flight],
            Content =
            [
                new Element
                {
                    Inset = 0, Flow = Flow.Grid(4), Gap = Space.Panel,
                    Children =
                    [
                        Tile<PowerSlapDisplay>(slapped),
                        Tile<UITextAnimation>(counted),
                        Tile<FadeInCaption>(new Heading { Value = "Victory", Width = 200, Height = 56, Align = 0.5f, Components = [caption] }),
                        Tile<Jiggle>(new Icon("warning", 80) { Colour = Hue.Warning, Components = [new Jiggle(Pulse, Pulse)] }),
                        Tile<RawImageLoader>(new RawImage { Width = 128, Height = 128, Components = [new RawImageLoader("stripes.png")] }),
                        Tile<TextClone>(new Element { Components = [new TextClone(original) { TextCanvas = overlay }], Children = [original] }),
                        Tile<SlotItemAligner>([.. slots, new Element { Components = [aligner], Children = [new Icon("star"), new Icon("key")] }]),
                        Tile<PanelWidthScaler>(new Plate(Hue.Gorse) { Width = 800, Height = 120, Components = [new PanelWidthScaler(880)] }),
                        Tile<ActiveDependent>(lamp, new Element { Components = [lever] }),
                        Tile<ButtonElement>(button, state),
                        Tile<FadeGroup>(faded),
                        Tile<BorderFadeGroup>(new Row { Components = [new BorderFadeGroup(48)], Children = [FadingCell(), FadingCell()] }),
                    ],
                },
                overlay,
            ],
        });
        // Called after the start, because the flight component must be part of the running page
        // for its timer to count.
        flight.CallLater(0.5f, Play);

        void Play()
        {
            // Hidden at once and then shown gradually, so that a replay fades in from nothing even
            // when the group is already visible.
            fade.SetVisibility(false, immediate: true);
            fade.SetVisibility(true, immediate: false);
            slap.Prepare(250);
            slap.Display();
            new UITextAnimation(Hue.Gorse, Rise, Punch, Rise).RunAnimation(flight, counted, null, delay: 0, amount: 12_500);
            ((Box)caption.Transform).AnchoredPosition = new Vector2(0, -64);
            // Together with the offset above, this is the caption's starting pose. It is set on
            // every run, before Process, because the last run may have left the caption elsewhere.
            caption.Transform.LocalScale = new Vector3(2);
            // The callback flips the lever each time, so the lamp that depends on it changes state
            // from one replay to the next.
            flight.Process(caption, () => lever.IsEnabled = !lever.IsEnabled);
        }
    }

    private static Element FadingCell()
    {
        var left = new Shade(Hue.Gorse.Fade(0), Hue.Gorse, isAcross: true) { Left = 0, Top = 0, Bottom = 0 };
        var middle = new Shade(Hue.Gorse, Hue.Gorse) { Inset = 0 };
        var right = new Shade(Hue.Gorse, Hue.Gorse.Fade(0), isAcross: true) { Right = 0, Top = 0, Bottom = 0 };
        // The three shades are handed to the fade and also added as children below; the fade needs
        // them to steer, the element to show them.
        var fades = new BorderFadeElement(left, middle, right);
        return new() { Width = 140, Height = 64, Components = [fades], Children = [left, middle, right] };
    }

    /// <summary>
    /// T serves just for the title. Nothing ties it to the content, so the caller must name the
    /// component that the tile really holds.
    /// </summary>
    private static Panel Tile<T>(params SceneObject[] content) =>
        new() { Height = 264, Children = [new Label { Value = typeof(T).Name, Top = Space.Part }, .. content] };
}
