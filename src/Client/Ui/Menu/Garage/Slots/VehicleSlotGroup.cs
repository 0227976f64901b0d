using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>A vehicle's slots of one type, under a heading. Hidden if the vehicle has none.</summary>
internal abstract class VehicleSlotGroup : Column
{
    [Dependency] protected readonly VehicleManagementService _VehicleManagementService = null!;

    private const float SlotGap = 12;

    private readonly Action<ItemSlotWidget> _onSlotClick;
    private readonly Row _heading, _row;
    private readonly int _minSlotsWide;
    private readonly List<ItemSlotWidget> _slots = [];

    /// <param name="beside">Shown beside the heading, for which the group is at least two slots wide.</param>
    protected VehicleSlotGroup(string titleKey, Action<ItemSlotWidget> onSlotClick, Element? beside = null)
    {
        _onSlotClick = onSlotClick;
        _minSlotsWide = beside == null ? 1 : 2;
        Gap = Space.Inner;
        Children =
        [
            _heading = new Row { Height = 48, Gap = Space.Part, Children = [new Label(titleKey) { Style = TextStyles.Callout }] },
            _row = new Row { Gap = SlotGap },
        ];
        if (beside != null)
            _heading.SceneObject.AddChild(beside);
    }

    public void Setup(VehicleDescriptor vehicle)
    {
        if (_VehicleManagementService == null)
            this.Inject();

        var setups = GetSlots(vehicle.State);
        _slots.ShowEach(setups, AddSlot, Show);
        IsActive = setups.Count > 0;
        _heading.Width = Math.Max(setups.Count, _minSlotsWide) * (InventoryItemHost.SmallSize.X + SlotGap) - SlotGap;
    }

    protected abstract List<ISlotContentSelectionData> GetSlots(VehicleState vehicle);

    private ItemSlotWidget AddSlot()
    {
        var slot = _row.SceneObject.AddChild(new ItemSlotWidget());
        slot.OnClick += _onSlotClick;
        return slot;
    }

    private static void Show(ItemSlotWidget slot, ISlotContentSelectionData setup)
    {
        var item = setup.GetEquippedItem(showInfo: false);
        item?.SetCanBeEquipedInfo(true);
        slot.ContentSelectSetupData = setup;
        slot.SetRelevantType(setup.Type);
        slot.SetWeaponRestriction(setup.WeaponType);
        slot.SetItem(item);
    }
}
