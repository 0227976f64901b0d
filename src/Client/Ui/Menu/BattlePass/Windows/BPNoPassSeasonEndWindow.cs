/*
 * Splits the ended season's unclaimed rewards between the inherited page of free ones and an offer
 * page that shows the premium ones behind locks. The base constructor builds the frame and the
 * first page before the offer is added to it, and the base Setup calls SetupLists, which picks the
 * page to open with. When there is something to offer, the OK button hands over the free rewards
 * and slides the offer in. A purchase leaves the window open until the premium signal closes it.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season's end without the pass: first the free rewards, then a last offer of the pass for the premium ones.</summary>
[Window("BattlePassSeasonEndWindowNopass")]
public sealed class BPNoPassSeasonEndWindow : BPSeasonEndWindow
{
    private readonly InventoryItemScrollView _MissingRewards;
    private readonly Element _offerPage;
    private readonly Column _sale;
    private readonly Ribbon _SaleText;
    private readonly FormerPrice _BattlePassPrice;
    private readonly Button _BuyButton;
    private bool _hasOffer;

    [Template("Prefabs/UI/Windows/BattlePassSeasonEndWindowNopass")]
    public BPNoPassSeasonEndWindow()
    {
        _MissingRewards = new InventoryItemScrollView(CreateLockedCell, ItemListLayout.Grid, Hue.Slate);
        _offerPage = CreatePage("Menu/UI/BattlePass/End/LastChance", _MissingRewards, new Row
        {
            Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Height = ButtonHeight, Gap = 24,
            Children =
            [
                _sale = new Column { Flow = Flow.CentredColumn, Children = [_SaleText = new(TextStyles.Label), _BattlePassPrice = new()] },
                _BuyButton = new Button { Grow = 1, Height = ButtonHeight, Role = Role.Main, Clicked = BuyBattlePassAndGiveRewards },
            ],
        });
        // Both pages lie in the same clipped frame, so a page moved sideways by the frame's width
        // is out of sight.
        Frame.SceneObject.AddChild(_offerPage);
        CloseButton = Frame.SceneObject.AddChild(new IconButton("close", 48) { Right = 24, Top = 24 });
    }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        int? discount = _BattlePassService.GetDiscount(ItemsConstants.BattlePassOnSeasonEndId);
        _sale.IsActive = discount != null;
        _SaleText.Value = discount == null ? "" : $"−{discount}%";
        // The price outside the season's end serves as the former price; the one for the season's
        // end goes on the button.
        _BattlePassPrice.Value = _BattlePassService.GetPassPurchasePrice(onSeasonEnd: false) ?? "";
        ShowPrice(_BuyButton, _BattlePassService.GetPassPurchasePrice(onSeasonEnd: true));
    }

    // The service grants the premium rewards once the window has closed and the player owns the pass.
    protected override void Initialize() => this.Listen<BattlePassPremiumReceivedSignal>(_ => CloseWith(true));

    protected override void SetupLists(List<BattlePassRewardDef> rewards)
    {
        var free = rewards.FindAll(reward => !reward.IsPremium);
        base.SetupLists(free);
        ShowRewards(_MissingRewards, rewards.Except(free));
        // With five rewards of which two are free, the second list gets three and 2 < 5 turns the
        // offer on.
        _hasOffer = free.Count < rewards.Count;
        // Without free rewards the window opens on the offer at once. The inherited EnterButton is
        // then null, so Enter cannot buy.
        RewardsPage.IsActive = free.Count > 0;
        _offerPage.IsActive = free.Count == 0;
    }

    protected override void OkButtonClicked()
    {
        if (!_hasOffer)
        {
            base.OkButtonClicked();
            return;
        }

        GiveFreeRewards();
        StartRoutine(ExchangePanels());
    }

    private IEnumerator ExchangePanels()
    {
        // The second click of a double click must not land on the buy button.
        OkButton.IsDisabled = _BuyButton.IsDisabled = _offerPage.IsActive = true;
        // Both pages follow one eased value and stay a width apart: at 0.5 they stand at -292 and
        // 292.
        yield return this.Run(Motion.Grow, t =>
        {
            RewardsPage.Box.LocalPosition = new Vector3(-NarrowWidth * Ease.Out(t), 0, 0);
            _offerPage.Box.LocalPosition = new Vector3(NarrowWidth * (1 - Ease.Out(t)), 0, 0);
        });
        RewardsPage.IsActive = _BuyButton.IsDisabled = false;
    }

    /// <summary>
    /// This starts the purchase and nothing more. The window closes on the signal from Initialize,
    /// so the offer stays up until then.
    /// </summary>
    private void BuyBattlePassAndGiveRewards() => _BattlePassService.InitiateBattleBassPurchase(onSeasonEnd: true);
}
