using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Offers to shorten a production for an advert, or to finish it for currency. It closes when the production ends.</summary>
[Window("SelectionWindow")]
public sealed class BoostProductionWindow : WindowBase<BoostProductionWindow.WindowResult>
{
    private const float ButtonHeight = 80;

    private readonly Countdown _TimerText;
    private readonly Label _AdSkipAmountText = new();
    private readonly Button _WatchAd, _BuyButton;
    private readonly TimerAlternative _AdBoostLabel;

    [Template("Prefabs/UI/Windows/SelectionWindow")]
    public BoostProductionWindow()
    {
        var nextAd = new Countdown(TextStyles.Label) { IsFree = true, Colour = Hue.Fog };
        _WatchAd = new Button("Workshop/BoostWindow/WatchAd") { Clicked = () => CloseWith(WindowResult.Ads) };
        _BuyButton = new Button("Workshop/BoostWindow/Finish") { Role = Role.Main, Clicked = () => CloseWith(WindowResult.Buy) };
        _WatchAd.SceneObject.AddChild(nextAd);
        nextAd.Timer.SetWrapper("Workshop/BoostWindow/NextAd");
        Components = [_AdBoostLabel = new TimerAlternative(nextAd, _WatchAd.Caption)];
        Content =
        [
            new Panel
            {
                Width = 904, Flow = Flow.Column, Padding = new Edges(Space.Panel, 24, Space.Panel, Space.Panel), Gap = Space.Part,
                Children =
                [
                    new Row
                    {
                        Children = [new Heading("Workshop/BoostWindow/Title") { Grow = 1 }, CloseButton = new IconButton("close", 48)],
                    },
                    _TimerText = new Countdown(TextStyles.Title) { Height = 80, Gap = 12, IconColour = Hue.Gorse },
                    new Row
                    {
                        Gap = Space.Part,
                        Children =
                        [
                            Choice("advert", _AdSkipAmountText, _WatchAd),
                            Choice("speed-boost", new Label("Workshop/BoostWindow/AtOnce"), _BuyButton),
                        ],
                    },
                ],
            },
        ];
    }

    public enum WindowResult { Ads = 0, Buy = 1, Cancel = 2 }

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } =
        [TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Hard];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var data = setupDataContainer.Get<SetupData>() ?? throw new ArgumentException("The boost window needs its setup data.");
        Result = WindowResult.Cancel;
        _TimerText.Start(data.TimeLeft, CloseWindow);
        _AdSkipAmountText.Value = data.AdDiscount;
        _BuyButton.ShowPrice(data.Price);
        _BuyButton.IsDisabled = data.Price == null;
        RefreshAd(data.AdCooldown);
    }

    protected override void OnUpdate()
    {
        if (IsEnterPressed)
            _BuyButton.Click();
    }

    protected override void OnWindowClose() => _TimerText.Stop();

    private static Plate Choice(string icon, Label text, Button button)
    {
        text.Inset = new Edges(Space.Part, 120, Space.Part, 120);
        text.Align = .5f;
        text.ForceCase = CapsMode.None;
        button.Left = button.Right = button.Bottom = Space.Part;
        button.Height = ButtonHeight;
        return new Plate(Hue.Peat) { Width = 412, Height = 280, Children = [new Icon(icon, 80) { Top = 28 }, text, button] };
    }

    private void RefreshAd(long? cooldown) =>
        _WatchAd.IsDisabled = !_AdBoostLabel.Setup(noTimer: cooldown == null, cooldown ?? 0, () => RefreshAd(cooldown));

    /// <param name="Price">Of finishing now; null if that cannot be bought.</param>
    /// <param name="AdDiscount">What an advert saves, already localized.</param>
    /// <param name="AdCooldown">The server tick until which no advert is offered.</param>
    public sealed record SetupData(List<InventoryItemData>? Price, Func<TimeSpan> TimeLeft, string AdDiscount, long? AdCooldown);
}
