using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Disassembling;

/// <summary>The recycler's sliding content: everything that the player owns, and the inspected item with its one action.</summary>
public sealed class DisassemblingSlidingPanelContent : DependentSlidePanelContentBase, IHeaderController
{
    public const string ContentName = "DisassemblingItemsContent";

    private const float DetailsHeight = 296;

    private static readonly ItemType[] ListedTypes = [ItemType.Chassis, ItemType.Weapon, ItemType.Suspension, ItemType.Ability];

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly Dictionary<ItemType, InventoryItemScrollView> _lists = [];
    private readonly ScrollPane _ScrollRect;
    private readonly SelectedItemWidget _SelectedItemWidget;
    private DisassemblingPanel.IInteractions _PanelInteractions = null!;
    private InventoryItemWidgetData? _SelectedItem;

    public DisassemblingSlidingPanelContent()
    {
        Name = ContentName;
        Children =
        [
            _ScrollRect = new ScrollPane(new Column { Children = [.. ListedTypes.Select(CreateSection)] }, Hue.Slate)
            {
                Inset = new Edges(ScrollPane.Margin, 0, 4, DetailsHeight + Space.Panel),
            },
            _SelectedItemWidget = new SelectedItemWidget { Left = 24, Right = 24, Bottom = 24 },
        ];
    }

    private IEnumerable<InventoryItemHost> Cards => _lists.Values.SelectMany(list => list.Hosts.Take(list.ViewedItems.Count));

    public override void Setup(SetupDataContainer setupData)
    {
        base.Setup(setupData);
        _PanelInteractions?.OnRefreshRequired -= DoUpdate;
        _PanelInteractions = setupData.Get<DisassemblingPanel.IInteractions>()
            ?? throw new ArgumentException("The lists need their panel.");
        _PanelInteractions.OnRefreshRequired += DoUpdate;
        UpdateAllContents();
    }

    public void OnHeaderConcealed(SetupDataContainer setupData) => Owner.SetHeader("Recycler/ChooseItems");

    /// <summary>Opens the garage's screen for the inspected item.</summary>
    public void ManageSelected()
    {
        if (_SelectedItem != null)
            ManageItem(_SelectedItem.Descriptor);
    }

    public void ManageItem(InventoryItemDescriptor descriptor)
    {
        var type = descriptor.ItemDef.ItemType;
        string panelName = type == ItemType.Chassis ? VehicleManagementPanel.PanelName : ItemManagementPanel.PanelNameOf(type);
        _SignalBus.FireSignal(new RequestChangePanelSignal(panelName, new SetupDataContainer().Set(descriptor)));
    }

    private ItemSection CreateSection(ItemType type)
    {
        var section = new ItemSection(
            MenuIcons.OfItemType(type), LocalizationKeys.GetItemTypeManyNameKey(type),
            () => new InventoryItemHost(InventoryItemWidgetType.Small));
        section.List.OnHostClicked += (_, data) => SelectItem(data);
        _lists.Add(type, section.List);
        return section;
    }

    private void DoUpdate(DisassemblingPanel.UpdateReason reason)
    {
        switch (reason)
        {
            case DisassemblingPanel.UpdateReason.Full:
                UpdateAllContents();
                break;
            case DisassemblingPanel.UpdateReason.SelectedItem:
                FindSelected(_PanelInteractions.GetActiveSlotItem());
                break;
            default:
                UpdateGrayItems();
                UpdateSelected();
                break;
        }
    }

    private void UpdateAllContents()
    {
        foreach (var (type, list) in _lists)
        {
            list.SetViewedItems(_ItemsService.GetItemStates(type)
                .Select(state => new InventoryItemWidgetData(_ItemsService.GetItemDescriptor(state), showInfo: false, fullRP: false)));
        }

        _ScrollRect.View.MoveTo(0);
        UpdateGrayItems();
        FindSelected(_PanelInteractions.GetActiveSlotItem());
    }

    private void UpdateGrayItems()
    {
        foreach (var list in _lists.Values)
        {
            list.IterateHosts((host, item) =>
            {
                host.IsGreyed = _PanelInteractions.CheckItemInSlot(item.Descriptor.Id);
                host.IsEquipped = !_ItemsService.IsSpare(item.Descriptor);
            });
        }
    }

    private void FindSelected(string? ownedId)
    {
        var card = Cards.FirstOrDefault(host => host.CurrentData?.Descriptor.Id == ownedId);
        SelectItem(card?.CurrentData);
        if (card != null)
            ScrollTo(card);
    }

    private void ScrollTo(Element card)
    {
        var view = _ScrollRect.View;
        float belowTop = (view.Box.ScreenRect.Top - card.Box.ScreenRect.Top) / World.Screen.Scale;
        view.GlideTo(view.Offset + belowTop - Space.Edge);
    }

    private void SelectItem(InventoryItemWidgetData? data)
    {
        _SelectedItem = data;
        foreach (var card in Cards)
            card.IsSelected = card.CurrentData == data;
        UpdateSelected();
    }

    private void UpdateSelected()
    {
        var item = _SelectedItem?.Descriptor;
        string owner = item == null ? "" : EquippedStateContainer.GetOwnerName(item);
        _SelectedItemWidget.NoItemText.SetLocalized(_PanelInteractions.SlotSelected ? "Recycler/Hint/Choose" : "Recycler/Hint/Full");
        _SelectedItemWidget.UpdateContent(
            _SelectedItem, item == null ? null : GetAction(item, isEquipped: owner != ""), new ButtonSetup(ShowInfo),
            weaponType: null, upgradeMode: false, equipStateMode: true, owner);
        _SignalBus.FireSignal(new SelectedItemUpdatedSignal(_SelectedItem));
    }

    private ButtonSetup GetAction(InventoryItemDescriptor item, bool isEquipped)
    {
        if (_PanelInteractions.CheckItemInSlot(item.Id))
            return new ButtonSetup(() => _PanelInteractions.RemoveItemFromSlot(item.Id), _Localization.Get("Recycler/TakeBack"));

        Action action = isEquipped ? () => _UIWindowsService.AskToUnequip(item, Insert) : Insert;
        string label = _Localization.Get(isEquipped ? "Menu/UI/Interaction/Unequip" : "Recycler/Insert");
        return new ButtonSetup(_PanelInteractions.SlotSelected ? action : null, label, Role.Main);

        void Insert() => _PanelInteractions.AddItemToSlot(item);
    }

    private void ShowInfo()
    {
        if (_SelectedItem != null)
            _UIWindowsService.OpenItemInfoWindow(_SelectedItem.Descriptor.StripState(), _SelectedItemWidget);
    }
}
