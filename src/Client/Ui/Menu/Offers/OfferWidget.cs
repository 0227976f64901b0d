/*
 * Builds an offer's card for the panel and runs it from sale to cooldown. Setup fills the hero
 * with the first item and the layout with the rest, applies the theme and subscribes to the offer
 * signals. OnUpdate then watches the end time and makes the outline and timer blink near the end.
 * Deactivate, reached from Setup or from a signal, greys the card and shows the seal, whose
 * IsActive doubles as the flag that the offer is over and stops the blinking.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>An offer's card in the panel. It blinks in its last seconds, and turns grey once it has expired or was bought.</summary>
public sealed class OfferWidget : OfferBaseWidget
{
    public const float CardHeight = 784;

    /// <summary>
    /// The alarm covers the last 50 seconds. A colour holds for half a second, so a full blink
    /// takes one second.
    /// </summary>
    private const float AlarmTimeInSeconds = 50, BlinkSeconds = .5f;
    private const float HeaderHeight = 72, FooterHeight = 120, ExtrasHeight = 168, CardCut = 24;

    private static readonly Colour _StartColor = Hue.Rust, _EndColor = Hue.Bone;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SharedTimeService SharedTimeService = null!;

    private readonly CanvasGroup _Desaturation = new();
    private readonly Plate _HeaderGraphic, _timerPlate;
    private readonly Element _BackgroundGraphic;
    private readonly LargeImage _Pattern, _HighlightGraphic;
    private readonly Image _SeparatorGraphic;
    private readonly Outline _OutlineGraphic;
    private readonly OfferHero _hero;
    private readonly OfferLayout _OfferLayout;
    private readonly OfferSeal _DeactivatedLabelRoot;
    private readonly CullStateChecker _CullStateChecker;
    private DateTime _EndTimeUTC;
    /// <summary>
    /// Seconds spent in the alarm so far, not the time left. It starts to grow when the alarm
    /// begins.
    /// </summary>
    private float _alarmTime;

    public OfferWidget() : base(TextStyles.Label, TextStyles.Label, TextStyles.Callout with { HasTabularDigits = true })
    {
        Height = CardHeight;
        _NameText.Grow = _BuyButton.Grow = 1;
        _holidayPoints.Left = 20;
        _holidayPoints.Top = HeaderHeight + 80;
        _BuyButton.Height = 80;
        _BuyButton.Style = TextStyles.Heading;
        Children =
        [
            _HeaderGraphic = new Plate(Hue.Slate)
            {
                Cut = CardCut, Components = [_Desaturation],
                Children =
                [
                    new Element
                    {
                        // The middle of the card, between header and footer: 784 − 72 − 120 leaves
                        // a height of 592. Clipping keeps the pattern and the rings inside it.
                        Inset = new Edges(0, HeaderHeight, 0, FooterHeight), Clips = true,
                        Children =
                        [
                            _BackgroundGraphic = new Element(),
                            _Pattern = new LargeImage { Top = 0, Width = 560, Height = 560 },
                            _HighlightGraphic = new LargeImage(MoorGrounds.Rings) { Width = 456, Height = 456 },
                            new Column
                            {
                                Inset = new Edges(24, 44, 24, Space.Part), Gap = 12,
                                Children =
                                [
                                    _hero = new OfferHero(TextStyles.Heading, heapScale: .75f) { Grow = 1 },
                                    _OfferLayout = new OfferLayout(ExtrasHeight),
                                ],
                            },
                            _SeparatorGraphic = new Image { Left = 0, Right = 0, Top = 0, Height = 4 },
                        ],
                    },
                    new Row { Left = 24, Right = 24, Top = 2, Height = HeaderHeight, Children = [_NameText] },
                    new Row { Left = 20, Top = HeaderHeight + 20, Children = [_DiscountText] },
                    _timerPlate = new Plate(Hue.OverBattle)
                    {
                        Right = 20, Top = HeaderHeight + 20, Height = 48, Cut = 12, Flow = Flow.Row, Padding = (12, 0), Children = [_Timer],
                    },
                    new Row { Left = 24, Right = 24, Bottom = 22, Height = 80, Gap = 20, Children = [_LastPriceText, _BuyButton] },
                    _holidayPoints,
                    _OutlineGraphic = new Outline(),
                ],
            },
            _DeactivatedLabelRoot = new OfferSeal { Cut = CardCut, IsActive = false },
            _CullStateChecker = new CullStateChecker(),
        ];
    }

    /// <summary>The colour of the outline and the timer.</summary>
    public Colour SignalColour => _OutlineGraphic.Colour;

    /// <summary>Call it once.</summary>
    public override void Setup(OfferWidgetSetupData data)
    {
        base.Setup(data);
        _EndTimeUTC = data.EndTimeUTC;
        // The hero takes the first item, so the wide card is for two or more extras.
        Width = Items.Count > 2 ? 560 : 488;
        _hero.Setup(Items[0]);
        _OfferLayout.Setup(Items[1..]);
        // Reads the IsActive that the layout's Setup has just set, so it must come after it. With
        // extras below, the hero has less height and the rings move up to stay behind it.
        _HighlightGraphic.Top = _OfferLayout.IsActive ? -36 : 40;
        ApplyTheme();
        // An offer that is already cooling down takes the same path as one that ends while the
        // card is on screen.
        if (!data.Active)
            Deactivate(data.CooldownStartTimeUTC);

        // The badge and the subscriptions below are added to what is there, so a second Setup
        // would stack another badge and report visibility twice.
        SceneObject.AddChild(new OfferBadgeNotificationWidget(this));
        // The first report waits until the checker is initialized; later ones follow a change of
        // its state.
        _CullStateChecker.OnInitialized += ReportVisibility;
        _CullStateChecker.OnCullStateChanged += _ => ReportVisibility();
        this.Listen<OfferDeactivatedSignal>(OnOfferDeactivated);
        this.Listen<OfferPurchasedSignal>(OnOfferPurchased);
    }

    protected override void OnUpdate()
    {
        // Time past the end also counts as below the limit, so the blinking goes on until
        // Deactivate shows the seal.
        if (_DeactivatedLabelRoot.IsActive || (_EndTimeUTC - SharedTimeService.UtcNow).TotalSeconds > AlarmTimeInSeconds)
            return;

        _alarmTime += Clock.Delta;
        // In the first half second the signal blends from the theme's colour to _StartColor. After
        // that odd halves show _StartColor and even ones _EndColor: at 0.25 s it is halfway
        // through the blend, at 0.6 s the half is 1 and shows _StartColor, at 1.2 s it is 2 and
        // shows _EndColor.
        int halfBlinks = (int)(_alarmTime / BlinkSeconds);
        var blink = halfBlinks % 2 == 1 ? _StartColor : _EndColor;
        ShowSignal(halfBlinks == 0 ? Colour.Mix(Theme.BaseColor, _StartColor, _alarmTime / BlinkSeconds) : blink, isAlarm: true);
    }

    private void ApplyTheme()
    {
        var theme = Theme;
        _HeaderGraphic.Colour = theme.AdditionalColor;
        _BackgroundGraphic.Children = [new Shade(theme.BackgroundColor, Colour.Mix(theme.BackgroundColor, Hue.Ink, .4f))];
        _SeparatorGraphic.Colour = theme.SeparatorColor;
        _HighlightGraphic.Colour = theme.HighlightColor;
        _Pattern.Sprite = theme.BackgroundPattern;
        _Pattern.Colour = theme.BaseColor.Fade(.22f);
        ShowSignal(theme.BaseColor, isAlarm: false);
    }

    private void ShowSignal(Colour colour, bool isAlarm)
    {
        _OutlineGraphic.Colour = _Timer.Colour = colour;
        _OutlineGraphic.Thickness = isAlarm ? 8 : 4;
    }

    private void ReportVisibility() => _SignalBus.FireSignal(new OfferIsVisibleSignal(!_CullStateChecker.CullState, CurrentOfferId));

    private void OnOfferDeactivated(OfferDeactivatedSignal signal)
    {
        // The signal names an offer, not a card, so a card has to compare the id with its own.
        if (signal.OfferId == CurrentOfferId)
            Deactivate(signal.CooldownStartTime);
    }

    private void OnOfferPurchased(OfferPurchasedSignal signal)
    {
        // This sets just the look of the seal. Deactivate shows it and leaves icon and reason
        // alone, so the two signals may come in either order.
        if (signal.OfferId == CurrentOfferId && signal.Success)
            _DeactivatedLabelRoot.ShowPurchased();
    }

    private void Deactivate(DateTime cooldownStart)
    {
        _Timer.Stop();
        _timerPlate.IsActive = false;
        // The canvas group sits on the header plate, and the seal is a sibling of that plate. The
        // card therefore turns grey and stops taking input while the seal keeps its colours.
        _Desaturation.Grey = 1;
        _Desaturation.IsInteractable = false;
        // OnUpdate no longer touches the signal once the seal is active, so a card caught in
        // mid-blink would keep the alarm colour and the thick outline without this reset.
        ShowSignal(Theme.BaseColor, isAlarm: false);
        _DeactivatedLabelRoot.IsActive = true;
        // A cooldown of two hours that began at 12:00 runs until 14:00 plus SafetySeconds, and
        // then the offers service is told that it has expired.
        _DeactivatedLabelRoot.CooldownTimer.StartUntil(
            (cooldownStart + CurrentOfferDef.CooldownParsed).AddSeconds(SafetySeconds),
            () => OffersService.OfferCooldownTimerExpired(CurrentOfferId));
    }

    private sealed class Outline : Graphic
    {
        public Colour Colour { get; set => Restyle(ref field, value); }
        public float Thickness { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen) => pen.Frame(pen.Area, Colour, Thickness, CardCut, -Thickness);
    }
}
