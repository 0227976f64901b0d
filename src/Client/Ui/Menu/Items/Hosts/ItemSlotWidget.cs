using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>One slot of a vehicle's loadout: the part in it, or an empty card that says what it takes.</summary>
public sealed class ItemSlotWidget : Row
{
    private readonly EmptyCard _empty;

    public ItemSlotWidget(string emptyIcon = "plus")
    {
        _empty = new EmptyCard(icon: emptyIcon);
        Children = [InventoryItemHost = new InventoryItemHost(InventoryItemWidgetType.Small) { EmptyContent = _empty }];
        InventoryItemHost.Clicked += () => OnClick?.Invoke(this);
    }

    public event Action<ItemSlotWidget>? OnClick;

    public InventoryItemHost InventoryItemHost { get; }

    public ItemType RelevantItemType { get; private set; }

    public WeaponSlotType WeaponType { get; private set; }

    /// <summary>Set by the garage for the sliding panel; the slot itself does not read it.</summary>
    public ISlotContentSelectionData? ContentSelectSetupData { get; set; }

    public void SetSelected(bool selected) => InventoryItemHost.IsSelected = selected;

    public void SetRelevantType(ItemType slotType)
    {
        RelevantItemType = slotType;
        SetWeaponRestriction(WeaponType);
    }

    public void SetWeaponRestriction(WeaponSlotType slotType)
    {
        WeaponType = slotType;
        _empty.WeaponClass.Setup(slotType);
        _empty.Caption.SetLocalized(
            RelevantItemType == ItemType.None ? "" : LocalizationKeys.GetItemGroupNameKey(RelevantItemType, WeaponType));
    }

    /// <param name="item">Null empties the slot.</param>
    public void SetItem(InventoryItemWidgetData? item)
    {
        if (item == null)
            InventoryItemHost.SetHostEmpty();
        else
            InventoryItemHost.SetHostData(item);
    }
}
