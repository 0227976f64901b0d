using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Sells the premium pass: the season's vehicle, the perks, the other rewards and the price.</summary>
[Window("BattlePassBuyBassWindow")]
public sealed class BPBuyPassWindow : BattlePassWindowBase<bool>
{
    private const float ShowcaseWidth = 752, ShowcaseHeight = 816, TextLeft = 800;

    [Dependency] private readonly InappService _InappService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    private readonly LargeImage _sky;
    private readonly Element _topCar;
    private readonly ItemPreviewWidget _topCarPicture;
    private readonly Text _topCarName, _TopCarLevelLabel, _seasonName;
    private readonly BattlePassPrevelegeCard _perks, _rewards;
    private readonly Column _OldPriceRoot;
    private readonly FormerPrice _OldPrice;
    private readonly Ribbon _discount;
    private readonly Button _BuyButton;
    private InventoryItemDescriptor? _topCarItem;
    private OfferDef? _offer;

    [Template("Prefabs/UI/Windows/BattlePassBuyBassWindow")]
    public BPBuyPassWindow() => Content =
    [
        new Panel
        {
            Width = 1504, Height = 848,
            Children =
            [
                _sky = new LargeImage { Left = Space.Part, Width = ShowcaseWidth, Height = ShowcaseHeight },
                _topCar = new Element
                {
                    Left = Space.Part, Width = ShowcaseWidth, Height = ShowcaseHeight,
                    Children =
                    [
                        _topCarPicture = new ItemPreviewWidget { Top = 56, Width = 640, Height = 640 },
                        _topCarName = new Title { Left = Space.Panel, Right = 104, Bottom = 64 },
                        _TopCarLevelLabel = new Label { Left = Space.Panel, Bottom = 24, Colour = Hue.Brass },
                        new IconButton("info", 56) { Right = Space.Panel, Bottom = Space.Panel, Clicked = OpenTopCarInfo },
                    ],
                },
                new Image(PerkPictures.Pass) { Left = TextLeft - 4, Top = 24, Width = 120, Height = 120 },
                new Title("Menu/UI/BattlePass/SeasonPass") { Left = 924, Right = 88, Top = 24, Height = 80 },
                _seasonName = new Body { Left = 930, Right = Space.Panel, Top = 100 },
                CloseButton = new IconButton("close", 48) { Right = Space.Panel, Top = Space.Panel },
                new Column
                {
                    Left = TextLeft, Right = Space.Panel, Top = 168, Gap = Space.Part,
                    Children =
                    [
                        _perks = new BattlePassPrevelegeCard("Menu/UI/BattlePass/Buy/Perks", "Menu/UI/BattlePass/Tab/Perks"),
                        _rewards = new BattlePassPrevelegeCard("Menu/UI/BattlePass/Buy/Rewards", "Menu/UI/BattlePass/Tab/Rewards"),
                        new Body("Menu/UI/BattlePass/Buy/Hint") { Colour = Hue.Fog, Lines = 1 },
                    ],
                },
                new Row
                {
                    Left = TextLeft, Right = Space.Panel, Bottom = Space.Panel, Height = ButtonHeight, Gap = 24,
                    Children =
                    [
                        _OldPriceRoot = new Column
                        {
                            Flow = Flow.CentredColumn, Children = [_discount = new(TextStyles.Label), _OldPrice = new()],
                        },
                        _BuyButton = new Button { Grow = 1, Height = ButtonHeight, Role = Role.Main, Clicked = OnBuyClicked },
                    ],
                },
            ],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        var season = new SeasonLook(_BattlePassService);
        string number = _Localization.Format(LocalizationKeys.BattlePassSeasonNumber(), season.Number);
        _seasonName.Value = $"{_Localization.Get(season.NameKey)} · {number}";
        _seasonName.Colour = season.Colour;
        ShowPrices();
        ShowRewards();
    }

    private void ShowPrices()
    {
        _offer = _BattlePassService.PassOffer;
        string? regularPrice = _BattlePassService.GetPassPurchasePrice(onSeasonEnd: false);
        int? discount = _offer == null ? null : _BattlePassService.GetDiscount(_offer.PurchaseId);
        _OldPriceRoot.IsActive = discount != null;
        _OldPrice.Value = regularPrice ?? "";
        _discount.Value = $"−{discount}%";
        ShowPrice(_BuyButton, _offer == null ? regularPrice : _InappService.GetTextPrice(_offer.PurchaseId));
    }

    private void ShowRewards()
    {
        var car = _BattlePassService.BestRewardExamples().Find(reward => _BattlePassService.GetRewardType(reward) == ItemType.Chassis);
        var items = _BattlePassService.AllCurrentSeasonRewards
            .Where(reward => reward.IsPremium && reward.ItemId != car?.ItemId)
            .OrderByDescending(reward => reward.Level)
            .Select(reward => _BattlePassService.MakeWidgetData(reward).Descriptor)
            .ToLookup(item => item.ItemDef.ItemType == ItemType.Perk);
        _perks.Setup([.. items[true]]);
        _rewards.Setup([.. items[false]]);

        _topCarItem = car == null ? null : _BattlePassService.MakeWidgetData(car).Descriptor;
        var (main, deep) = Hue.Rarity(_topCarItem?.ItemDef.Rarity ?? 1);
        var sky = new Skyline(deep.Darker(.7f), Colour.Mix(deep, main, .6f), deep.Darker(.5f), Horizon: .34f) { Cut = 16 };
        _sky.Sprite = sky.Sized(ShowcaseWidth, ShowcaseHeight);
        _topCar.IsActive = car != null;
        if (car == null || _topCarItem == null)
            return;

        _topCarPicture.Setup(_topCarItem);
        _topCarName.SetLocalized(LocalizationKeys.GetItemNameKey(_topCarItem.ItemDef));
        _TopCarLevelLabel.SetLocalized("Menu/UI/BattlePass/Buy/TopCar", car.Level);
    }

    private void OpenTopCarInfo() => _UIWindowsService.OpenItemInfoWindow(_topCarItem!, _topCarPicture);

    private void OnBuyClicked() => _BattlePassService.WhenTimeIsKnown(_BuyButton, Buy);

    private void Buy()
    {
        if (_BattlePassService.CheckSeasonEnd())
        {
            CloseWindow();
            return;
        }

        // An offer has begun or ended since the window opened, so the player has not seen this price yet.
        if (_offer != _BattlePassService.PassOffer)
        {
            ShowPrices();
            return;
        }

        CloseWith(true);
        if (_offer == null)
            _BattlePassService.InitiateBattleBassPurchase(onSeasonEnd: false);
        else
            _BattlePassService.InitiateOfferPurchase(_offer);
    }
}
