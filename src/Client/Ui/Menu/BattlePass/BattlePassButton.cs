/*
 * Builds the home tile for the pass and switches it between two looks by whether a season exists.
 * The widgets for icon, sale and season name listen to the season on their own, so Refresh handles
 * only what belongs to the tile: its disabled state, the locked column and the look of the
 * picture. A click first lets the service deal with an ended season and asks for the panel only if
 * there was nothing to deal with.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The home screen's pass button. If the season has ended, a click starts its end flow instead of opening the panel.</summary>
public sealed class BattlePassButton : Button
{
    private const float TextTop = 164;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    /// <summary>
    /// Attached to the season picture alone, so greying it out leaves the lock, the texts and the
    /// badge in full colour.
    /// </summary>
    private readonly CanvasGroup _pictureLook = new();
    private readonly Column _locked;

    public BattlePassButton()
    {
        Width = HomeTile.ColumnWidth;
        Height = 256;
        Clicked = Open;
        SceneObject.AddChild(new Element
        {
            IsFree = true, Inset = 0,
            Children =
            [
                new BattlePassSeasonIconWidget(HomeTile.ColumnWidth - 16, 152, iconSize: 136, iconTop: 8)
                {
                    Top = 8, Components = [_pictureLook],
                },
                new BattlePassSaleWidget(TextStyles.Note) { Left = Space.Part, Top = Space.Part },
                new BattlePassSeasonNameWidget { Left = Space.Inner, Right = Space.Inner, Top = TextTop },
                _locked = new Column
                {
                    Left = Space.Inner, Right = Space.Inner, Top = TextTop + 4,
                    Children =
                    [
                        new Label("Menu/UI/BattlePass/SeasonPass") { Align = .5f, Colour = Hue.Fog },
                        new Row { Flow = Flow.CentredRow, Gap = Space.Inner, Children = [new Icon("lock", 22), new BPLevelRequiredText()] },
                    ],
                },
                new DefaultBadgeNotificationWidget(BadgePaths.BattlePass),
            ],
        });
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassSeasonChangedSignal>(_ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        // Without a season the tile is disabled and the locked column takes the place of the
        // season name, whose widget hides its labels on the same condition. If the two conditions
        // differed, both texts would overlap near TextTop.
        IsDisabled = _locked.IsActive = !_BattlePassService.HasSeason;
        _pictureLook.Grey = IsDisabled ? 1 : 0;
        _pictureLook.Alpha = IsDisabled ? .5f : 1;
    }

    private void Open()
    {
        if (!_BattlePassService.CheckSeasonEnd())
            _SignalBus.FireSignal(new RequestChangePanelSignal(MenuPanelNames.BattlePass));
    }
}
