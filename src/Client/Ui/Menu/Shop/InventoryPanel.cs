/*
 * Lists the shop's items of one type and fades the list out and in when the type changes. The
 * selected type lives in ShopPanelInfoService, which the tab buttons reach through a signal; its
 * event calls StartRedraw. That fades the list out and hands over to FinishRedraw, which collects,
 * sorts and shows the items and fades them in. Setup takes a shorter way for a new container: it
 * resets the type and calls FinishRedraw directly.
 */
using Assets.Scripts.UI.Menu;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu.Inventory;

namespace QV.UI.Menu;

/// <summary>The shop: every vehicle and part that can be bought for game currency or assembled from shards, one type at a time.</summary>
public sealed class InventoryPanel : MenuRegisteredPanel
{
    private const float ListTop = 88, FadeSeconds = .1f;

    private static readonly ItemType[] Types = [ItemType.Chassis, ItemType.Weapon, ItemType.Suspension, ItemType.Ability];

    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly ShopPanelInfoService _ShopPanelInfoService = null!;

    private readonly TabGroup _tabs;
    private readonly UIInterpolatorDriver _ItemVisivilityDriver;
    /// <summary>
    /// The container of the last full setup, compared in Setup to tell a return to the panel from a
    /// new opening.
    /// </summary>
    private SetupDataContainer? _LastSetupData;

    public InventoryPanel()
    {
        ItemList = new InventoryItemScrollView(CreateHost, ItemListLayout.Grid, Hue.Ink);
        var fade = new Entrance(FadeSeconds) { Inset = new Edges(0, ListTop, Space.Inner, -Space.Edge), Children = [ItemList] };
        _ItemVisivilityDriver = fade.Driver;
        Name = nameof(InventoryPanel);
        Children =
        [
            new MenuPage(LocalizationKeys.ShopLabelNameKey)
            {
                Backdrop = [new ScreenGround(), new LargeImage(ShopPictures.Market)],
                Content =
                [
                    _tabs = new TabGroup
                    {
                        Left = 0, Top = 0,
                        TabMappings = [.. Types.Select(type => new TabMapping(new InventoryPanelItemTypeSelectButton(type)))],
                    },
                    fade,
                ],
            },
        ];
    }

    public InventoryItemScrollView ItemList { get; }

    public ItemType CurrentItemType => _ShopPanelInfoService.CurrentSelectedType;

    public override void Setup(SetupDataContainer container)
    {
        // Coming back from another panel brings the same container, and keeps the tab and the scroll position.
        if (container == _LastSetupData)
        {
            _ItemVisivilityDriver.SnapToTarget();
            return;
        }

        _LastSetupData = container;
        // Raises the change event only if another type was selected, so FinishRedraw is called
        // directly below to fill the list when Chassis already was.
        _ShopPanelInfoService.SetCurrentType(ItemType.Chassis);
        FinishRedraw();
        _ItemVisivilityDriver.SnapToTarget();
    }

    protected override void OnInitializing() => _ShopPanelInfoService.OnCurrentSelectedTypeChanged += StartRedraw;

    /// <summary>
    /// The service field is null until injection, hence the null check for a panel destroyed before
    /// that.
    /// </summary>
    protected override void OnDestroyed() => _ShopPanelInfoService?.OnCurrentSelectedTypeChanged -= StartRedraw;

    private static InventoryItemHost CreateHost()
    {
        // One attachment serves both the host and the badge, so the badge follows the shards of
        // the item in that host.
        var shards = new ShardInteractionItemHostAttachment();
        var host = new InventoryItemHost(InventoryItemWidgetType.Big, PurchaseInteractionItemHostAttachment.FooterHeight)
        {
            Attachments = [new PurchaseInteractionItemHostAttachment(), shards],
        };
        shards.SceneObject.AddChild(new ConfigurableBadgeNotificationWidget(BadgePaths.Shop, shards));
        return host;
    }

    private void StartRedraw()
    {
        // IndexOf gives -1 for a type without a tab, and Max turns that into 0, the Chassis tab.
        _tabs.SetSelectedTab(Math.Max(0, Array.IndexOf(Types, CurrentItemType)));
        // The items are swapped at the end of the fade-out. FinishRedraw reads the current type
        // itself, so it lists the latest choice even if the type changed during the fade.
        _ItemVisivilityDriver.SetTargetFraction(0, FinishRedraw);
    }

    private void FinishRedraw()
    {
        // Purchasable items and shards go through one sort: rarity first, then battle force.
        // OrderBy is stable, so the grouping by resolved item id survives wherever both are equal.
        InventoryItemDescriptor[] items =
            [.. _PurchaseService.GetPurchasableItems(CurrentItemType), .. _ShardsService.GetShardDescriptors(CurrentItemType)];

        // Grouping keeps an item's shards next to it among items of equal strength.
        ItemList.SetViewedItems(items
            .GroupBy(item => _ShardsService.ResolveShard(item).ItemDef.Id)
            .SelectMany(forms => forms)
            .OrderBy(item => item.ItemDef.Rarity)
            .ThenBy(item => _StatsService.CreateStatsController(item.GetStats()).GetBattleForce())
            .Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false)));
        _ItemVisivilityDriver.SetTargetFraction(1);
    }
}
