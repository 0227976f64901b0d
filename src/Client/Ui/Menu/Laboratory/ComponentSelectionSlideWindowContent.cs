/*
 * Lets the player choose what fills one jar of the merging panel. Setup takes candidates and
 * callbacks from a SetupData, refills the three lists and preselects the first owned item. A click
 * on an owned card shows it in the details area, with a button that uses it or unequips it first;
 * a click on a shop or shard card opens a menu of actions instead. The class changes no jar
 * itself: a choice goes back through a SetupData callback, so Setup must run before a card is
 * clicked.
 */
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu.Inventory;

namespace QV.UI.Menu.Merging;

/// <summary>The sliding content of a jar: the player's own instances of its item, and the shop and shard ways to get one.</summary>
public sealed class ComponentSelectionSlideWindowContent : DependentSlidePanelContentBase, IHeaderController, IPointerClick
{
    public const string ContentName = "ItemSelect";

    private const float CardWidth = 348, CardHeight = 184, DetailsHeight = 296;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;

    private readonly InventoryItemScrollView _InventoryItemsList, _ShopItemList, _WorkshopItemsList;
    private readonly ScrollPane _ContentRect;
    private readonly SelectedItemWidget _SelectedItem;
    private readonly Element _noneOwned;
    private readonly ItemActionMenus _menus;
    /// <summary>
    /// Replaced by each Setup. The button and menu actions read it when they run, not when they are
    /// created.
    /// </summary>
    private SetupData _SetupData = null!;

    public ComponentSelectionSlideWindowContent()
    {
        // One card with a margin on both sides. The shop and shard sections stand in a row whose
        // gap is minus one margin, so their facing margins overlap and count as one.
        const float HalfWidth = CardWidth + 2 * ScrollPane.Margin;

        ItemSection owned = new("garage", "Menu/VehicleManagement/Owned", CreateOwnedHost, hasSmallCards: false);
        ItemSection shop = new("offer", LocalizationKeys.ShopLabelNameKey, CreateShopHost, hasSmallCards: false) { Width = HalfWidth };
        ItemSection shards = new("shard", "Menu/VehicleManagement/FromShards", CreateShardHost, hasSmallCards: false) { Width = HalfWidth };
        var lists = new Column
        {
            Children =
            [
                _noneOwned = new Column
                {
                    Padding = new Edges(ScrollPane.Margin, 0, ScrollPane.Margin, Space.Panel),
                    Children = [new Body("Laboratory/ItemSelect/NoneOwned") { Colour = Hue.Fog }],
                },
                owned,
                new Row { Gap = -ScrollPane.Margin, Children = [shop, shards] },
            ],
        };

        Name = ContentName;
        Children =
        [
            _ContentRect = new ScrollPane(lists, Hue.Slate) { Inset = new Edges(ScrollPane.Margin, 0, 4, DetailsHeight + Space.Panel) },
            _SelectedItem = new SelectedItemWidget { Left = 24, Right = 24, Bottom = 24 },
            _menus = new ItemActionMenus(),
        ];
        _InventoryItemsList = owned.List;
        _ShopItemList = shop.List;
        _WorkshopItemsList = shards.List;
        // Subscribed here and not in Setup, which may run again for another jar and would then add
        // the handlers a second time.
        _InventoryItemsList.OnHostClicked += OnInventoryItemClicked;
        _ShopItemList.OnHostClicked += ShowActions;
        _WorkshopItemsList.OnHostClicked += ShowActions;
    }

    public override void Setup(SetupDataContainer setupData)
    {
        base.Setup(setupData);
        _SetupData = setupData.Get<SetupData>() ?? throw new ArgumentException("The component selection needs its setup data.");
        // Comes before the lists are refilled, since an open menu belongs to a card of the
        // previous content.
        _menus.DropInteractionInstantly();
        _InventoryItemsList.SetViewedItems(_SetupData.InventoryItems.Select(CreateData));
        // Has to follow SetViewedItems, because it marks the hosts according to the items they now
        // show.
        _InventoryItemsList.IterateHosts((host, item) => host.IsEquipped = !_ItemsService.IsSpare(item.Descriptor));
        _ShopItemList.SetViewedItems(_SetupData.ShopItems.Select(CreateData));
        _WorkshopItemsList.SetViewedItems(_SetupData.WorkshopItems.Select(CreateData));
        _ContentRect.View.MoveTo(0);

        bool ownsAny = _SetupData.InventoryItems.Count > 0;
        _SelectedItem.IsActive = ownsAny;
        _noneOwned.IsActive = !ownsAny;
        // MergingPanel sorts the owned items by equipped, tier and upgrade level, so index 0 is
        // the one least missed: a spare of tier 2 comes before an equipped one of tier 1. The
        // guard matters because an empty list has no first host.
        if (ownsAny)
            OnInventoryItemClicked(_InventoryItemsList.Hosts[0], _InventoryItemsList.ViewedItems[0]);
    }

    /// <summary>
    /// Reads the item from the container it is given, so it does not need _SetupData to be set.
    /// Without an item the header is left alone.
    /// </summary>
    public void OnHeaderConcealed(SetupDataContainer setupData)
    {
        if (setupData.Get<SetupData>()?.Item is { } item)
            Owner.SetHeader(LocalizationKeys.GetItemNameKey(item), ItemKind.Of(item).Icon, Hue.Rarity(item.Rarity).Main);
    }

    void IPointerClick.OnPointerClick(Pointer pointer) => _menus.DropInteraction();

    private static InventoryItemWidgetData CreateData(InventoryItemDescriptor item) => new(item, showInfo: false, fullRP: false);

    private static InventoryItemHost CreateOwnedHost() => new(InventoryItemWidgetType.Big) { Width = CardWidth, Height = 200 };

    /// <summary>
    /// The footer's height is added to the host's, so the part above the price keeps CardHeight,
    /// 184. The shard host does the same with its own footer.
    /// </summary>
    private static InventoryItemHost CreateShopHost() => new(InventoryItemWidgetType.Big, PriceItemHostAttachment.FooterHeight)
    {
        Width = CardWidth, Height = CardHeight + PriceItemHostAttachment.FooterHeight, Attachments = [new PriceItemHostAttachment()],
    };

    private static ShardItemHost CreateShardHost() =>
        new(InventoryItemWidgetType.Big) { Width = CardWidth, Height = CardHeight + ShardProgressItemHostAttachment.FooterHeight };

    /// <summary>
    /// Selects a card and fills the details area. Setup calls it as well, so the preselected item
    /// goes through the same steps as a clicked one. A host without data changes nothing.
    /// </summary>
    private void OnInventoryItemClicked(InventoryItemHost inspected, InventoryItemWidgetData? data)
    {
        if (data?.Descriptor is not { } item)
            return;

        _menus.DropInteraction();
        // Goes through all hosts, not just the clicked one, so that the earlier selection is
        // cleared.
        _InventoryItemsList.IterateHosts((host, _) => host.IsSelected = host == inspected);
        var details = new ButtonSetup(() => ShowDetails(item, inspected));
        string owner = EquippedStateContainer.GetOwnerName(item);
        // An empty owner name means that the item is free and can be used at once. Otherwise the
        // owner is shown, and the main button unequips first.
        if (owner == "")
            _SelectedItem.UpdateContentAvailableComponent(data, MainButton("Laboratory/ItemSelect/Use", Use), details);
        else
            _SelectedItem.UpdateContentUsedComponent(data, owner, MainButton("Menu/UI/Interaction/Unequip", UnequipAndUse), details);

        // Passes the owned id, by which MergingPanel finds the instance among those that are in no
        // jar yet.
        void Use() => _SetupData.ItemSelectedCallback(item.Id);

        // Use travels along as the continuation, so the jar is filled only when the callback runs
        // it.
        void UnequipAndUse() => _SetupData.ItemUnequipCallback(item, Use);
    }

    private ButtonSetup MainButton(string key, Action action) => new(action, _Localization.Get(key), Role.Main);

    /// <summary>
    /// Serves both the shop and the shard list: the descriptor's type decides whether the menu
    /// starts with buying or assembling. The details action is added in either case.
    /// </summary>
    private void ShowActions(InventoryItemHost host, InventoryItemWidgetData? data)
    {
        if (data == null)
            return;

        _menus.Show(host, menu =>
        {
            if (data.Descriptor is PurchasableInventoryItemDescriptor product)
                menu.SetupAction(() => Obtain(_SetupData.ItemPurchasedCallback, product), data, "Purchase");
            else if (data.Descriptor is AssemblableInventoryItemDescriptor shards)
                menu.SetupAction(() => Obtain(_SetupData.ItemAssembledCallback, shards), data, "Workshop");
            menu.SetupAction(() => ShowDetails(data.Descriptor, host), data, "SeeDetail");
        });
    }

    /// <summary>
    /// Closes the menu before the callback starts the purchase or assembly. The type parameter
    /// keeps the descriptor's own type, so one helper fits both callbacks.
    /// </summary>
    private void Obtain<T>(Action<T> callback, T source)
    {
        _menus.DropInteraction();
        callback(source);
    }

    private void ShowDetails(InventoryItemDescriptor item, Element origin) =>
        _UIWindowsService.OpenItemInfoWindow(item.StripState(), origin);

    /// <summary>The candidates for one jar, and what choosing each of them does.</summary>
    public sealed class SetupData
    {
        public required ItemDef Item { get; init; }

        /// <summary>The player's instances that are in no jar yet.</summary>
        public required IReadOnlyList<InventoryItemDescriptor> InventoryItems { get; init; }

        /// <summary>
        /// May be empty, like the other two lists; only an empty InventoryItems changes the layout.
        /// </summary>
        public required IReadOnlyList<PurchasableInventoryItemDescriptor> ShopItems { get; init; }

        public required IReadOnlyList<AssemblableInventoryItemDescriptor> WorkshopItems { get; init; }

        /// <summary>Receives the owned id.</summary>
        public required Action<string> ItemSelectedCallback { get; init; }

        /// <summary>
        /// Only starts the purchase. MergingPanel remembers the slot and fills the jar when
        /// ItemAddedSignal reports the matching item.
        /// </summary>
        public required Action<PurchasableInventoryItemDescriptor> ItemPurchasedCallback { get; init; }

        public required Action<AssemblableInventoryItemDescriptor> ItemAssembledCallback { get; init; }

        /// <summary>Receives an item that is in use, and what to do once it has been taken off.</summary>
        public required Action<InventoryItemDescriptor, Action> ItemUnequipCallback { get; init; }
    }
}
