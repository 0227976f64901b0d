using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Shows the battle tickets and offers two refills: one ticket for an advert, or all missing ones for currency.</summary>
[Window("BuyTicketsWindow")]
public sealed class BuyTicketsWindow : WindowBase<bool>
{
    private const float PanelWidth = 896, StageHeight = 384, StatusLeft = 416;

    [Dependency] private readonly TicketsService _TicketsService = null!;

    private readonly Display _TicketCount, _MissingCount = new();
    private readonly Row _TicketIcons;
    private readonly CaptionedCountdown _TicketGainTimer, _AdWatchTimer = new("Menu/Offers/AgainIn", "Menu/UI/Tickets/ForAdvert");
    private readonly Button _WatchAdButton, _BuyBunchButton, _InfoButton;
    private readonly LocalizadTicketInfoLocalizedText
        _Description1 = Description("Menu/UI/Tickets/{0}/Description1"),
        _Description2 = Description("Menu/UI/Tickets/{0}/Description2"),
        _Description3 = Description("Menu/UI/Tickets/{0}/Description3");
    private string _ticketId = "";

    [Template("Prefabs/UI/Windows/BuyTicketsWindow")]
    public BuyTicketsWindow()
    {
        _WatchAdButton = new Button("Menu/UI/Tickets/Watch", "advert") { Clicked = () => _TicketsService.TryAdBuy(_ticketId) };
        _BuyBunchButton = new Button("Menu/UI/Tickets/FillUp") { Role = Role.Main, Clicked = () => _TicketsService.FillUp(_ticketId) };
        Content =
        [
            new Panel
            {
                Width = PanelWidth, Height = 840, Box = { LocalPosition = new Vector3(0, -40, 0) },
                Children =
                [
                    new MoorGround(new Vector2(PanelWidth, StageHeight), new Vector2(200, 196), 150, 296)
                    {
                        Top = 0, Height = StageHeight, Colours = Hue.Rarity(3),
                    },
                    new LargeImage(PackPictures.Tickets) { Left = 20, Top = 44, Width = 364, Height = 341 },
                    new Row
                    {
                        Left = StatusLeft, Right = Space.Panel, Top = Space.Panel, Height = 48, Gap = Space.Part,
                        Children =
                        [
                            new Heading("Menu/UI/Tickets/Name") { Grow = 1 },
                            _InfoButton = new IconButton("info", 48) { Clicked = OpenInfo },
                            CloseButton = new IconButton("close", 48),
                        ],
                    },
                    new Plate(Hue.Ink.Fade(.9f))
                    {
                        Left = StatusLeft, Right = Space.Panel, Top = 112, Height = 240, Flow = Flow.CentredColumn, Gap = Space.Inner,
                        Children =
                        [
                            _TicketCount = new Display { Align = .5f, Height = 84 },
                            _TicketIcons = new Row { Flow = Flow.CentredRow, Gap = Space.Inner, Height = 52 },
                            _TicketGainTimer = new CaptionedCountdown("Menu/UI/Tickets/NextIn", "Menu/UI/Tickets/Full"),
                        ],
                    },
                    new Column
                    {
                        Left = Space.Panel, Right = Space.Panel, Top = StageHeight + 20,
                        Children =
                        [
                            _Description1,
                            new Row { Flow = Flow.CentredRow, Gap = Space.Inner, Children = [_Description2, _Description3] },
                        ],
                    },
                    new Row
                    {
                        Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Height = 304, Gap = Space.Part,
                        Children =
                        [
                            Refill(new Display { Value = "+1" }, _AdWatchTimer, _WatchAdButton),
                            Refill(
                                _MissingCount, new Body("Menu/UI/Tickets/AllMissing") { Colour = Hue.Fog, Align = .5f }, _BuyBunchButton),
                        ],
                    },
                ],
            },
        ];
    }

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride =>
        [TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Tickets];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        _ticketId = setupDataContainer.Get<BuyTicketsWindowSetupData>()?.TicketId ?? throw new ArgumentException("No ticket id is given.");
        base.Setup(setupDataContainer);
        _Description1.SetTicketId(_ticketId);
        _Description2.SetTicketId(_ticketId);
        _Description3.SetTicketId(_ticketId);
        _Description2.SetInsertValues(new TimeSpan(_TicketsService.TicksToGain).Hours);
        UpdateTicketCounts();
    }

    protected override void Initialize() => this.ListenWhileEnabled<TicketUpdatedSignal>(_ => UpdateTicketCounts());

    private static LocalizadTicketInfoLocalizedText Description(string keyTemplate) =>
        new(keyTemplate, TextStyles.Body) { Colour = Hue.Fog, Align = .5f };

    private static Plate Refill(Display amount, Element condition, Button button)
    {
        button.Height = 96;
        condition.Grow = 1;
        return new Plate(Hue.Peat)
        {
            Grow = 1, Flow = Flow.Column, Padding = Space.Part, Gap = Space.Inner,
            Children =
            [
                new Row { Flow = Flow.CentredRow, Gap = Space.Part, Children = [new Icon("ticket", 88) { Colour = Hue.Ember }, amount] },
                condition,
                button,
            ],
        };
    }

    private void UpdateTicketCounts()
    {
        var (current, max) = _TicketsService.GetTicketCountSummary(_ticketId);
        var (isFull, nextUptick) = _TicketsService.GetUptickInfo(_ticketId);
        var (canWatch, resetTick) = _TicketsService.GetAdBuySummary(_ticketId);
        _TicketCount.SetLocalized("{0} / {1}", current, max);
        _MissingCount.Value = $"+{Math.Max(0, max - current)}";
        _TicketGainTimer.Setup(noTimer: isFull, nextUptick);
        _AdWatchTimer.Setup(noTimer: canWatch, resetTick);
        _WatchAdButton.IsDisabled = isFull || !canWatch;
        _BuyBunchButton.IsDisabled = isFull;
        _BuyBunchButton.ShowPrice(isFull ? null : _TicketsService.GetFillUpPrice(_ticketId));
        _Description3.SetInsertValues(max);
        ShowIcons(current, max);
    }

    private void ShowIcons(int current, int max)
    {
        const float RowWidth = 416, MaxSize = 52;
        float size = Math.Min(MaxSize, MathF.Floor(RowWidth / Math.Max(1, max) - Space.Inner));
        _TicketIcons.Children =
        [
            .. Enumerable.Range(0, max)
                .Select(i => new Icon("ticket", size) { Colour = i < current ? Hue.Ember : Hue.Steel }.SceneObject),
        ];
    }

    private void OpenInfo() => _UIWindowsService.OpenInfoWindow<TicketInfoWindowLayout>(_InfoButton);
}
