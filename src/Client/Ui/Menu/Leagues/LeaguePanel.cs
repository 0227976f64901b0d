/*
 * Shows the player's way from the current league to the next on a bar, with a card for every
 * league below it. OnInitializing groups the stage definitions into leagues and builds the cards
 * once. Each Setup then reads the rating anew and passes it to the cards and the bar.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Game.Leagues;

namespace QV.UI.Menu.Leagues;

/// <summary>All leagues side by side, below the player's rating bar.</summary>
public sealed class LeaguePanel : MenuRegisteredPanel
{
    private const float HeadHeight = 200, BadgeSize = 160, CaptionWidth = 260;

    [Dependency] private readonly LeagueService _LeagueService = null!;
    [Dependency] private readonly List<DivisionDef> _LeagueDefs = null!;

    private readonly MMRWidget _MMRWidget;
    private readonly Note _nextCaption;
    private readonly Row _DivisionsList;
    /// <summary>
    /// Empty until OnInitializing has built the cards, so an earlier rating update has none to
    /// change.
    /// </summary>
    private List<DivisionWidget> _Divisions = [];

    public LeaguePanel()
    {
        // Used from the left for the current league and from the right for the next, which keeps
        // the two ends symmetrical. The bar takes the space left between the captions.
        float captionInset = BadgeSize + 3 * Space.Part;
        float barInset = captionInset + CaptionWidth + Space.Panel;
        var current = new Game.Leagues.LeagueDisplayWidget(BadgeSize) { Left = Space.Panel };
        var next = new Game.Leagues.LeagueDisplayWidget(BadgeSize) { Right = Space.Panel };
        Name = nameof(LeaguePanel);
        IsActive = false;
        Children =
        [
            new MenuPage("Leagues/Title")
            {
                Backdrop = [new ScreenGround()],
                Content =
                [
                    new Plate(Hue.Slate)
                    {
                        Top = 0, Height = HeadHeight, Cut = 24,
                        Children =
                        [
                            current,
                            current.LeagueName = new Heading { Left = captionInset, Top = 56, Width = CaptionWidth },
                            new Note("Leagues/Yours") { Left = captionInset, Top = 108, Colour = Hue.Fog },
                            _MMRWidget = new MMRWidget(current, next, barHeight: 32) { Left = barInset, Right = barInset },
                            next.LeagueName = new Heading { Right = captionInset, Top = 56, Width = CaptionWidth, Align = 1 },
                            _nextCaption = new Note { Right = captionInset, Top = 108, Colour = Hue.Fog },
                            next,
                        ],
                    },
                    _DivisionsList = new Row { Left = 0, Right = 0, Top = HeadHeight + 24, Bottom = 0, Gap = Space.Part },
                ],
            },
        ];
    }

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } = [];

    public override void Setup(SetupDataContainer container) => UpdateRatingDisplay();

    public void UpdateRatingDisplay()
    {
        int rating = _LeagueService.CurrentRating;
        // The cards need only the rating, so they are updated before the return below, which skips
        // the bar if the current league has no definition.
        foreach (var card in _Divisions)
            card.UpdateStage(rating);

        if (_LeagueService.GetLeagueDef(_LeagueService.CurrentLeagueId) is not { } current)
            return;

        // Null in the highest league. The caption then says so, and the bar is set up without a
        // next league.
        var next = _LeagueService.GetNextLeagueDef(current);
        _nextCaption.SetLocalized(next == null ? "Leagues/Top" : "Leagues/Next");
        _MMRWidget.Setup(current, next);
        // Comes after Setup, which gives the bar the two leagues between which the rating is
        // placed.
        _MMRWidget.SetBarsPosition(_MMRWidget.EtimateRatingPos(rating), underBar: 0, markerAtUnderbar: false);
        _MMRWidget.SetMarkerRating(rating);
    }

    protected override void OnInitializing()
    {
        // Ranks leagues by their lowest stage, whatever the order of the definitions. A league
        // with stages at 0 and 100 gets rank 0, and one with stages at 200 and 300 gets rank 1.
        // The rank sets the card's place in the row and the size of its badge.
        var leagues = _LeagueDefs.GroupBy(division => division.LeagueId).OrderBy(league => league.Min(stage => stage.RequiredPoints));
        _Divisions = [.. leagues.Select((league, rank) => new DivisionWidget(DivisionInfoData.InfoData(league.Key, _LeagueService), rank))];
        _DivisionsList.Children = [.. _Divisions];
    }
}
