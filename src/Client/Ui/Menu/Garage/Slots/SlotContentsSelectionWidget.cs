using Assets.Scripts.UI.Menu;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using Common.Core.Features.Stats;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu.Inventory;

namespace QV.UI.Menu;

/// <summary>
/// The sliding content of a loadout slot: the part in it, and what could replace it from the player's spares, the shop and shards.
/// A part that is bought or assembled here is fitted as soon as it arrives.
/// </summary>
public sealed class SlotContentsSelectionWidget : DependentSlidePanelContentBase, IHeaderController, IPointerClick
{
    public const string ContentName = "SlotSelection";

    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly EnergyService _EnergyService = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly WeaponTypeInfoConfig _WeaponTypeInfoConfig = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly SelectedItemWidget _SelectedItemWidget;
    private readonly ScrollPane _Scroll;
    private readonly InventoryItemScrollView _PurchasableItems, _WorkshopItems;
    private readonly ItemActionMenus _menus;
    private ISlotContentSelectionData? _SlotContentSelectionData;
    private string? _ExpectedItemId;

    public SlotContentsSelectionWidget()
    {
        ItemSection owned = new("garage", "Menu/VehicleManagement/Owned", () => new InventoryItemHost(InventoryItemWidgetType.Small));
        ItemSection shop = new("offer", LocalizationKeys.ShopLabelNameKey, CreateShopHost);
        ItemSection shards = new("shard", "Menu/VehicleManagement/FromShards", () => new ShardItemHost(InventoryItemWidgetType.Small));
        Name = ContentName;
        Children =
        [
            _SelectedItemWidget = new SelectedItemWidget { Left = 24, Right = 24, Top = 0 },
            _Scroll = new ScrollPane(new Column { Padding = (0, Space.Inner), Children = [owned, shop, shards] }, Hue.Slate)
            {
                Inset = new Edges(ScrollPane.Margin, 304, 4, 0),
            },
            _menus = new ItemActionMenus(),
        ];
        OwnedItems = owned.List;
        _PurchasableItems = shop.List;
        _WorkshopItems = shards.List;
        foreach (var list in (InventoryItemScrollView[])[OwnedItems, _PurchasableItems, _WorkshopItems])
            list.OnHostClicked += ShowActions;
    }

    public InventoryItemScrollView OwnedItems { get; }

    private ISlotContentSelectionData Slot => _SlotContentSelectionData ?? throw new InvalidOperationException("No slot is selected.");

    public override void Setup(SetupDataContainer setupData)
    {
        base.Setup(setupData);
        _SlotContentSelectionData = setupData.Get<ItemSlotWidget>()?.ContentSelectSetupData;
        _SelectedItemWidget.NoItemText.SetLocalized(LocalizationKeys.GetActiveItemHint(Slot.Type));
        _menus.DropInteractionInstantly();
        UpdateContents();
        _Scroll.View.MoveTo(0);
    }

    public void OnHeaderConcealed(SetupDataContainer setupData)
    {
        if (setupData.Get<ItemSlotWidget>()?.ContentSelectSetupData is not { } slot)
            return;

        var weaponClass = _WeaponTypeInfoConfig.GetWeaponTypeInfo(slot.WeaponType);
        string icon = slot.Type == ItemType.Weapon ? weaponClass.Icon : MenuIcons.OfItemType(slot.Type);
        Owner.SetHeader(LocalizationKeys.GetItemGroupNameKey(slot.Type, slot.WeaponType), icon, weaponClass.Color);
    }

    void IPointerClick.OnPointerClick(Pointer pointer) => _menus.DropInteraction();

    protected override void OnBuiltUp()
    {
        this.ListenWhileEnabled<ItemAddedSignal>(OnItemAdded);
        Owner.OnPanelClosing += ForceClear;
    }

    // A part may have been upgraded or taken off in its own panel meanwhile.
    protected override void OnEnabled() => UpdateContents();

    private static InventoryItemHost CreateShopHost() =>
        new(InventoryItemWidgetType.Small, PriceItemHostAttachment.FooterHeight) { Attachments = [new PriceItemHostAttachment()] };

    private void ForceClear()
    {
        _menus.DropInteractionInstantly();
        _SlotContentSelectionData = null;
    }

    private void UpdateContents()
    {
        if (_SlotContentSelectionData is not { } slot)
            return;

        var fitted = slot.GetEquippedItem(showInfo: true);
        var spares = _ItemsService.GetItemStates(slot.Type).Where(state => !_ItemsService.IsItemEquipped(state.ItemId, state.Id));
        _SelectedItemWidget.UpdateContent(fitted, slot.WeaponType, Unequip, () => ManageItem(fitted));
        OwnedItems.SetViewedItems(GetWidgetDatas(spares.Select(_ItemsService.GetItemDescriptor)));
        _PurchasableItems.SetViewedItems(GetWidgetDatas(_PurchaseService.GetPurchasableItems(slot.Type)).Reverse());
        _WorkshopItems.SetViewedItems(GetWidgetDatas(_ShardsService.GetShardDescriptors(slot.Type)).Reverse());
    }

    /// <summary>Keeps the items that the slot takes, strongest first, and marks whether there is energy for them.</summary>
    private IEnumerable<InventoryItemWidgetData> GetWidgetDatas(IEnumerable<InventoryItemDescriptor> items)
    {
        return items.Where(item => WeaponOf(item) is not { } weapon || weapon.WeaponType == Slot.WeaponType)
            .Select(CreateData)
            .DefaultSort(_StatsService);

        InventoryItemWidgetData CreateData(InventoryItemDescriptor item)
        {
            var data = new InventoryItemWidgetData(item, showInfo: false, fullRP: false);
            data.SetCanBeEquipedInfo(HasEnergyFor(item, out _));
            return data;
        }
    }

    private WeaponDef? WeaponOf(InventoryItemDescriptor item) => _ShardsService.ResolveShard(item).GetUpgradeableDef as WeaponDef;

    private bool HasEnergyFor(InventoryItemDescriptor item, out int energyLeft)
    {
        energyLeft = 0;
        return WeaponOf(item) is not { } weapon
            || _EnergyService.EnoughEnergyToEquip(Slot.VehicleOwnedId, Slot.SlotIndex, weapon.Id, out energyLeft);
    }

    private void ShowActions(InventoryItemHost host, InventoryItemWidgetData? item)
    {
        if (item == null || _SlotContentSelectionData == null)
            return;

        _menus.Show(host, menu =>
        {
            AddMainAction(menu, item);
            if (item.Descriptor.ItemState != null)
                menu.SetupAction(() => ManageItem(item), item, "Manage");
            else
                menu.SetupAction(() => _UIWindowsService.OpenItemInfoWindow(item.Descriptor, menu), item, "SeeDetail");
        });
    }

    private void AddMainAction(ItemInteractionWigetBase menu, InventoryItemWidgetData item)
    {
        if (!HasEnergyFor(item.Descriptor, out int energyLeft))
        {
            var energy = new SetupDataContainer().Set(new NotEnoughEnergyWidget.EnergyData(energyLeft));
            menu.SetupAction(() => _UIWindowsService.OpenInfoWindow<EnergyInfoWindowLayout>(menu), item, "NotEnoughEnergy", energy);
        }
        else if (item.Descriptor is PurchasableInventoryItemDescriptor product)
        {
            bool isHard = product.Price.Any(line => line.ItemId == ItemsConstants.CurrencyHard);
            menu.SetupAction(() => Purchase(product), item, isHard ? "Purchase" : "PurchaseSoft", "Purchase");
        }
        else if (item.Descriptor is AssemblableInventoryItemDescriptor shards)
        {
            menu.SetupAction(() => Assemble(shards), item, "Workshop");
        }
        else
        {
            menu.SetupAction(() => Equip(item.Descriptor.Id), item, "Equip");
        }
    }

    private void Equip(string ownedId)
    {
        _menus.DropInteraction();
        _SlotContentSelectionData?.Equip(ownedId);
        UpdateContents();
    }

    private void Unequip()
    {
        _menus.DropInteraction();
        _SlotContentSelectionData?.Unequip();
        UpdateContents();
    }

    private void ManageItem(InventoryItemWidgetData? item)
    {
        if (item != null && _SlotContentSelectionData is { } slot)
            _SignalBus.FireSignal(new RequestChangePanelSignal(slot.ManagePanelName, new SetupDataContainer().Set(item.Descriptor)));
    }

    private void Purchase(PurchasableInventoryItemDescriptor product)
    {
        _menus.DropInteraction();
        _ExpectedItemId = product.ItemDef.Id;
        product.Purchase(showWindow: false, _ => _ExpectedItemId = null);
    }

    private void Assemble(AssemblableInventoryItemDescriptor shards)
    {
        _menus.DropInteraction();
        _ExpectedItemId = shards.AssembledItemDef.Id;
        shards.GetItemWithNotice(() => _ExpectedItemId = null);
    }

    private void OnItemAdded(ItemAddedSignal signal)
    {
        if (signal.Id == _ExpectedItemId && signal.OwnedId is { Length: > 0 } ownedId)
            Equip(ownedId);
    }
}
