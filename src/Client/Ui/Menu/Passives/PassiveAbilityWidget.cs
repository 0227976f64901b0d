/*
 * Draws the card of one passive ability from data that is ready to show, so it looks up no texts
 * and knows nothing of the ability itself. The constructor builds the fixed layout, and Setup
 * writes whatever depends on the ability. Lists reuse these cards, so Setup has to overwrite all
 * that an earlier ability may have left.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>What the card of a passive ability shows. The texts are already localized.</summary>
public readonly record struct PassiveAbilityWidgetData(
    string TopRow, string BottomRow, string Icon, Colour IconPlaqueColor, bool ShowLock, Action? OnInfoButtonClicked);

/// <summary>The card of a passive ability: its icon on a plaque, two lines, and a lock and an info button where they apply.</summary>
public sealed class PassiveAbilityWidget : Plate
{
    private readonly Plate _underlay;
    private readonly Icon _icon = new(size: 40);
    /// <summary>
    /// The wrapper is what gets hidden, and the icon sits 5 down in it, next to the first line of
    /// the description.
    /// </summary>
    private readonly Element _lock;
    private readonly Text _title, _description;
    private readonly Button _infoButton;

    public PassiveAbilityWidget() : base(Hue.Iron)
    {
        Flow = Flow.Row;
        Gap = Space.Part;
        Padding = new Edges(Space.Inner, 4, Space.Part, 4);
        Children =
        [
            _underlay = new Plate(Hue.Steel) { Width = 56, Height = 56, Cut = 8, Children = [_icon] },
            new Column
            {
                Grow = 1,
                Children =
                [
                    _title = new Label { Style = TextStyles.Callout, Height = 34 },
                    new Row
                    {
                        Gap = 6,
                        Children =
                        [
                            _lock = new Element { Width = 20, Children = [new Icon("lock", 20) { Top = 5, Colour = Hue.Warning }] },
                            _description = new Note { Grow = 1, Lines = 3 },
                        ],
                    },
                ],
            },
            _infoButton = new IconButton("info", 40) { IconSize = 24 },
        ];
    }

    public void Setup(PassiveAbilityWidgetData data)
    {
        _icon.Image = data.Icon;
        _icon.Colour = data.ShowLock ? Hue.Fog : Hue.Ink;
        // The ability's own plaque colour shows when it is unlocked. A locked one gets steel with
        // a pale icon and title, whatever colour was passed.
        _underlay.Colour = data.ShowLock ? Hue.Steel : data.IconPlaqueColor;
        _title.Value = data.TopRow;
        _title.Colour = data.ShowLock ? Hue.Fog : Hue.Bone;
        _description.Value = data.BottomRow;
        _description.Colour = Hue.Fog;
        _lock.IsActive = data.ShowLock;
        // Assigned rather than added, so a reused card drops the action of its earlier ability.
        // Null both clears the action and hides the button.
        _infoButton.Clicked = data.OnInfoButtonClicked;
        _infoButton.IsActive = data.OnInfoButtonClicked != null;
    }
}
