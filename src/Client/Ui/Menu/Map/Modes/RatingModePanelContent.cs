/*
 * Adds leagues, rewards and tickets to the shared mode panel. SetupData stores the ticket and
 * product ids and fills everything for the current league, while a ticket signal later refreshes
 * just the ticket part. SetupTicketCount decides between the battle button and a countdown, which
 * share one place at the bottom. The same ids go into the admission mode when the battle starts,
 * so SetupData has to run before any of the buttons is used.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using QV.UI.Game.Leagues;
using QV.UI.Menu;

namespace QV.UI.StrategicMap;

/// <summary>The rating mode: the player's league and the next one, the most that a win pays, and the tickets.</summary>
public sealed class RatingModePanelContent : BasicModePanelContent
{
    public const string RatingPath = $"{Folder}/RatingMode";

    private const float LeaguesHeight = 232;

    [Dependency] private readonly TicketsService _TicketsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly LeagueDisplayWidget _CurrentLeagueWidget = new(128), _NextLeagueWidget = new(128);
    private readonly Note _nextCaption = new();
    private readonly Row _CurrencyWidget = new() { Height = 96, Gap = Space.Part };
    private readonly Plate _tickets, _waiting;
    private readonly Heading _TicketCount;
    private readonly Button _GetMoreButton;
    private readonly Countdown _nextTicket;
    /// <summary>
    /// Null until the first SetupData, and replaced each time the content is set up.
    /// </summary>
    private RatingModePanelSetupData? _ActiveData;

    [Template(RatingPath)]
    public RatingModePanelContent()
    {
        Details.Children =
        [
            new Element
            {
                Height = LeaguesHeight,
                Children =
                [
                    _CurrentLeagueWidget.DivisionBackground = new Image { Width = ContentWidth, Height = LeaguesHeight, KeepsAspect = false },
                    new Row
                    {
                        Inset = Space.Part,
                        Children =
                        [
                            League(_CurrentLeagueWidget, new Note("Leagues/Yours")),
                            new Icon("arrow", 48),
                            League(_NextLeagueWidget, _nextCaption),
                        ],
                    },
                ],
            },
            CreateGainsSection(_CurrencyWidget),
            _tickets = new Plate(Hue.Iron)
            {
                Height = 80, Flow = Flow.Row, Gap = 12, Padding = (Space.Part, 0),
                Children =
                [
                    new Icon("ticket", 44) { Colour = Hue.Ember },
                    _TicketCount = new Heading { Grow = 1 },
                    new IconButton("info", 48) { Clicked = OpenInfoWindow },
                    _GetMoreButton = new Button("Menu/UI/Map/GetMore", "plus") { Height = 56, Clicked = GetMoreTickets },
                ],
            },
        ];
        StartBattleTransform.Price = ("ticket", 1);
        // Covers the same place and height as the battle button. SetupTicketCount shows exactly
        // one of the two.
        _waiting = SceneObject.AddChild(new Plate(Hue.Iron)
        {
            Left = 0, Right = 0, Bottom = 0, Height = ButtonHeight, Cut = 24, Flow = Flow.CentredRow, Gap = Space.Part,
            Children = [new Label("Menu/UI/Map/NextTicket") { Colour = Hue.Fog }, _nextTicket = new Countdown(TextStyles.Label)],
        });
    }

    /// <summary>
    /// Tickets can change while the panel is open, by a refill for instance. The leagues and
    /// rewards stay as SetupData left them.
    /// </summary>
    protected override void OnCreated() => this.Listen<TicketUpdatedSignal>(_ => SetupTicketCount());

    protected override void SetupData(SetupDataContainer setupData)
    {
        // Null if the player is in the top league. The second badge then repeats the current
        // league, and its caption says that this is the top.
        var next = _LeagueSevice.GetNextLeagueDef(CurrentDivision);
        // Has to be stored before SetupTicketCount runs, which returns at once without it.
        _ActiveData = setupData.Get<RatingModePanelSetupData>();
        _CurrentLeagueWidget.Setup(CurrentDivision);
        _NextLeagueWidget.Setup(next ?? CurrentDivision);
        _nextCaption.SetLocalized(next == null ? "Leagues/Top" : "Leagues/Next");
        // One plate for each reward. Assigning the whole list replaces the plates of an earlier
        // setup.
        _CurrencyWidget.Children = [.. _LeagueSevice.GetLeagueRatingReward(CurrentDivision).Select(CreateGain)];
        SetupTicketCount();
    }

    /// <summary>
    /// The product states what the battle costs and the ticket id which item is meant. Both come
    /// from the setup data of the clicked marker.
    /// </summary>
    protected override BattleInitiationService.IAdmissionModeSetup GetAdmissionMode() =>
        new RatingPurchasedMode(_BattleRewardService, _TicketsService, _ActiveData!.ProductId, _ActiveData.TicketId);

    /// <summary>
    /// Also hands the new name label to the badge, so it must run before the badge's Setup, as it
    /// does from the constructor. The name starts at 132, just below the badge of size 128, and the
    /// caption at 170.
    /// </summary>
    private static Element League(LeagueDisplayWidget badge, Note caption)
    {
        badge.Top = 0;
        caption.Top = 170;
        caption.Colour = Hue.Fog;
        return new Element { Grow = 1, Children = [badge, badge.LeagueName = new Label { Top = 132 }, caption] };
    }

    private void SetupTicketCount()
    {
        // The pattern does not match null, so a ticket signal that comes before the first setup
        // ends here.
        if (_ActiveData is not var (ticketId, productId))
            return;

        var (current, max) = _TicketsService.GetTicketCountSummary(ticketId);
        // Asked by product, not worked out from the count, so the service decides what a battle
        // costs. The count above it is for display: 2 of 5 tickets reads "2 / 5".
        bool canAfford = _TicketsService.CanAfford(productId);
        _TicketCount.Value = $"{current} / {max}";
        _tickets.Colour = canAfford ? Hue.Iron : Hue.EmberDeep;
        // When tickets run short, the main role passes to this button, as the battle button is
        // hidden then.
        _GetMoreButton.Role = canAfford ? Role.Plain : Role.Main;
        StartBattleTransform.IsActive = canAfford;
        _waiting.IsActive = !canAfford;
        // The countdown is started only while it is visible. The refill time is a number of ticks,
        // which is how this constructor reads it.
        if (!canAfford)
            _nextTicket.StartUntil(new DateTime(_TicketsService.GetLongestRefillTime(productId)));
    }

    private void OpenInfoWindow() => _UIWindowsService.OpenInfoWindow<TicketInfoWindowLayout>(_tickets);

    /// <summary>
    /// Needs the ticket id from SetupData. A later ticket signal brings the new count on screen.
    /// </summary>
    private void GetMoreTickets() => _TicketsService.GetMoreTickets(_ActiveData!.TicketId);
}
