using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One kind of daily reward with its claim button. During the cooldown it is grey and counts down.</summary>
public sealed class DailyRewardWidget : Plate
{
    private const float StageHeight = 456, Margin = 24, WaitingAlpha = .6f;

    /// <summary>Wide enough for the widest card; a narrower one shows the middle.</summary>
    private const float GroundWidth = 1280;

    [Dependency] private readonly DailyRewardsService _DailyRewardsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly CanvasGroup _Desaturable = new();
    private readonly MoorGround _ground;
    private readonly LargeImage _picture;
    private readonly OfferLayout _Layout;
    private readonly Label _Title;
    private readonly Plate _wait;
    private readonly Countdown _timer;
    private readonly Button _BuyButton;
    private readonly CullStateChecker _CullStateChecker;
    private string? _RewardKey;

    public DailyRewardWidget() : base(Hue.Slate)
    {
        Height = OfferWidget.CardHeight;
        Cut = 24;
        Children =
        [
            new Element
            {
                Components = [_Desaturable],
                Children =
                [
                    _ground = new MoorGround(new Vector2(GroundWidth, StageHeight), new Vector2(GroundWidth / 2, 252), 176, 336, round: 0)
                    {
                        Top = 0, Height = StageHeight,
                    },
                    _picture = new LargeImage { Top = Space.Part, Width = PackPictures.Size.X, Height = PackPictures.Size.Y },
                    _Layout = new OfferLayout(172) { Left = Margin, Right = Margin, Top = StageHeight + Space.Part },
                ],
            },
            _Title = new Label { Left = Margin, Right = Margin, Top = Space.Part },
            _wait = new Plate(Hue.Ink)
            {
                Top = 368, Height = 64, Flow = Flow.Row, Padding = (Margin, 0), Gap = 12,
                Children = [new Body("Menu/Offers/AgainIn") { Lines = 1 }, _timer = new Countdown(TextStyles.Amount)],
            },
            _BuyButton = new Button
            {
                Left = Margin, Right = Margin, Bottom = Margin, Height = 96, Clicked = () => _DailyRewardsService.ClaimReward(_RewardKey),
            },
            _CullStateChecker = new CullStateChecker(),
        ];
        _CullStateChecker.OnInitialized += ReportVisibility;
        _CullStateChecker.OnCullStateChanged += _ => ReportVisibility();
    }

    /// <summary>The claim button.</summary>
    public SceneObject BuyButtonRoot => _BuyButton;

    /// <param name="key">The type of reward; empty for the free one.</param>
    public void Setup(string key)
    {
        if (_RewardKey == null)
            this.Inject();

        bool isFree = key == "";
        _RewardKey = key;
        _ground.Colours = Hue.Rarity(isFree ? 3 : 2);
        _picture.Sprite = isFree ? PackPictures.Ration : PackPictures.SecondHelping;
        _BuyButton.Text = LocalizationKeys.GetDailyReward(isFree ? "Free" : key);
        _BuyButton.Icon = key == BasicDailyRewardValidators.AdsKey ? "advert" : "";
        _BuyButton.Role = isFree ? Role.Main : Role.Plain;
        RebuildRewardList();
    }

    public void RebuildRewardList()
    {
        _Title.SetLocalized(LocalizationKeys.GetDailyReward(_DailyRewardsService.CurrentExtraReward(_RewardKey)));
        _Layout.Setup(_DailyRewardsService.CurrentExtraRewardItems(_RewardKey));

        bool isAvailable = _DailyRewardsService.ExtraRewardAvailable(_RewardKey);
        _BuyButton.IsDisabled = !isAvailable;
        _Desaturable.Grey = isAvailable ? 0 : 1;
        _Desaturable.Alpha = isAvailable ? 1 : WaitingAlpha;
        _wait.IsActive = !isAvailable;
        if (isAvailable)
            return;

        var cooldownEnd = _DailyRewardsService.LastExtraRewardReceived(_RewardKey) + _DailyRewardsService.RewardCooldown;
        _timer.StartUntil(cooldownEnd.AddSeconds(OfferBaseWidget.SafetySeconds), RebuildRewardList);
    }

    private void ReportVisibility() => _SignalBus.FireSignal(new DailyRewardIsVisibleSignal(!_CullStateChecker.CullState));
}
