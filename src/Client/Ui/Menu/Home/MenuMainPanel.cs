/*
 * Composes the home screen from independent widgets and passes a few of them to each other. The
 * constructor builds the whole tree; afterwards the widgets look after themselves, and the panel
 * keeps only the battle button. Its one job at run time is to start preparing the map picture
 * after a scene has loaded, so that the work is under way before the player presses the battle
 * button.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;
using QV.UI.Menu.Hangar;
using QV.UI.Menu.Leagues;
using QV.UI.StrategicMap;
using UI.Menu.VehicleManagement;
using static Brakmoor.Client.Ui.Framework.TopBarVisibleElementKey;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The home screen: the hangar, the deck and the battle button.</summary>
public sealed class MenuMainPanel : MenuRegisteredPanel
{
    /// <summary>
    /// The order of building matters in two places: the links must exist before the slot
    /// controller, which takes their garage button, and the badge can be added only once the battle
    /// button has been created inside Children.
    /// </summary>
    public MenuMainPanel()
    {
        // Held in a local because it is used twice: as a child, and to receive the click area.
        // That assignment also yields the new element, so the 880 by 520 area becomes a child of
        // this panel as well.
        var input = HangarScreenInput.Create();
        // Held in a local so that its GarageButton can be handed to the slot controller as
        // EditButton.
        var links = new HomeLinks { Left = Space.Edge, Top = 152 };
        Name = nameof(MenuMainPanel);
        Children =
        [
            input,
            input.ScreenInputWidget.CenterClickArea = new Element { Width = 880, Height = 520 },
            Shades(),
            new Element
            {
                Width = 1120, Height = 64,
                Children =
                [
                    new ChangeObservedSlotButton(ChangeObservedSlotButton.MoveDirection.Previous) { Left = 0 },
                    new ChangeObservedSlotButton(ChangeObservedSlotButton.MoveDirection.Next) { Right = 0 },
                ],
            },
            links,
            new HangarSlotInteractionModeController
            {
                Left = Space.Edge, Bottom = 208, Width = DeckStrip.Length, Height = 128, EditButton = links.GarageButton,
            },
            new Column
            {
                Right = Space.Edge, Top = 152, Width = HomeTile.ColumnWidth, Gap = Space.Part,
                Children = [new BattlePassButton(), new HolidayButtonWidget(), new LeagueDisplayWidget()],
            },
            new DeckStrip { Left = Space.Edge, Bottom = Space.Edge },
            new Column
            {
                Right = Space.Edge, Bottom = Space.Edge, Width = 440, Gap = Space.Part,
                Children =
                [
                    new Row
                    {
                        // Both labels take fixed keys and no reference to them is kept, so this
                        // row doesn't change with the chosen mode.
                        Height = 48, Gap = Space.Inner,
                        Children =
                        [
                            new Icon("flag", 30),
                            new Label("Menu/UI/Battle/Mode") { Grow = 1 },
                            new Label("Menu/UI/Battle/Teams") { ForceCase = CapsMode.None, Colour = Hue.Fog },
                        ],
                    },
                    BattleButton = new ChangePanelButton("Menu/UI/Battle/Start")
                    {
                        PanelName = nameof(StrategicModePanel), Height = 144, Role = Role.Main, Style = TextStyles.Display,
                    },
                ],
            },
        ];
        // The badge hangs on the button itself, so it moves and hides with it.
        BattleButton.SceneObject.AddChild(new DefaultBadgeNotificationWidget(BadgePaths.Map));
    }

    /// <summary>Opens the map of game modes.</summary>
    public Button BattleButton { get; }

    public override bool SupportsEscapeExit => true;

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } = [AccountInfo, Keys, Hard, Soft];

    /// <summary>
    /// Subscribes once, at initialization, and starts the routine anew for each scene load that is
    /// signalled.
    /// </summary>
    protected override void OnInitializing() => this.Listen<SceneLoadEndSignal>(_ => StartRoutine(PrepareMap()));

    /// <summary>Darkens the room behind text.</summary>
    private static Element Shades() => new()
    {
        Children =
        [
            new Shade(Hue.Halo, Hue.Dusk) { Top = 0, Left = 0, Right = 0, Height = 90 },
            new Shade(Hue.Dusk, Hue.Ink.Fade(0)) { Top = 90, Left = 0, Right = 0, Height = 110 },
            new Shade(Hue.Ink.Fade(0), Hue.Dusk) { Bottom = 220, Left = 0, Right = 0, Height = 140 },
            new Shade(Hue.Dusk, Hue.Ink) { Bottom = 0, Left = 0, Right = 0, Height = 220 },
            new Shade(Hue.Ink.Fade(.6f), Hue.Ink.Fade(0), isAcross: true) { Left = 0, Top = 0, Bottom = 0, Width = 480 },
        ],
    };

    /// <summary>The map takes a second or more to paint, and the battle button leads there. The hangar's first picture comes before.</summary>
    private IEnumerator PrepareMap()
    {
        // Gives up one frame, so the hangar can be drawn before the costly painting begins.
        // Without it, the painting would be requested in the same step as the end of loading.
        yield return null;
        // Nothing waits for the result here. The call only asks for the picture ahead of its first
        // use.
        LargeImage.Prepare(World, MoorMap.Picture);
    }
}
