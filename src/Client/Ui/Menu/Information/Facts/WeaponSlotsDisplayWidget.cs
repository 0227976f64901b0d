/*
 * Counts a chassis's weapon slots by type and shows one tile for each type found. The tiles are
 * kept in a list and filled again for the next vehicle.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.InfoDisplayWidgets;

/// <summary>How many weapon slots of each class a vehicle has.</summary>
public sealed class WeaponSlotsDisplayWidget : ItemInfoDisplayWidget
{
    [Dependency] private readonly List<WeaponSlotDef> _WeaponSlotDefs = null!;

    private readonly List<WeaponSlotTypeCountDisplayWidget> _rows = [];

    public WeaponSlotsDisplayWidget()
    {
        Flow = Flow.Grid(2);
        Gap = Space.Inner;
    }

    public override void DisplayInfo(InventoryItemDescriptor descriptor)
    {
        // Slots of types A, A and B give two entries, A with 2 and B with 1. A type without slots
        // has no entry and so no tile, and a chassis without slots gives an empty list.
        var counts = _WeaponSlotDefs.Where(slot => slot.ChassisId == descriptor.ItemDef.Id).CountBy(slot => slot.SlotType).ToList();
        _rows.ShowEach(
            counts, () => SceneObject.AddChild(new WeaponSlotTypeCountDisplayWidget()), (row, count) => row.Setup(count.Key, count.Value));
    }

    private sealed class WeaponSlotTypeCountDisplayWidget : FactTile
    {
        public void Setup(WeaponSlotType type, int count)
        {
            // Rows are created on demand and never injected, so the config is fetched from the
            // container directly.
            var info = ContainerHolder.Container.Require<WeaponTypeInfoConfig>().GetWeaponTypeInfo(type);
            SetIcon((info.Icon, info.Color));
            Value.Value = $"x{count}";
            Caption.SetLocalized(LocalizationKeys.GetItemGroupNameKey(ItemType.Weapon, type));
        }
    }
}
