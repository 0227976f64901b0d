using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>Says where an item is in use.</summary>
public static class InventoryItemDescriptorExtensions
{
    /// <summary>Returns whether the item is a vehicle in the deck or a part on a vehicle, and a text that names the place.</summary>
    /// <param name="localizationKey">Of a text with "{0}" for the slot or vehicle.</param>
    /// <param name="hangarOwnerToken">If not null, it is the whole text for a vehicle in the deck.</param>
    public static bool EquipedSomeWhere(
        this InventoryItemDescriptor descriptor, VehicleManagementService vehicles, ILocalization localization, out string equipedText,
        string localizationKey, string? insertColor, string? hangarOwnerToken)
    {
        equipedText = "";
        if (descriptor.ItemDef.ItemType == ItemType.Chassis)
        {
            int slot = vehicles.VehicleDeckState.VehiclesSlots.FindIndex(slot => slot.OwnedVehicleId == descriptor.Id);
            if (slot < 0 || descriptor.Id == "")
                return false;

            equipedText = hangarOwnerToken ?? Describe($" {slot}{localization.Get(LocalizationKeys.Slot)}");
            return true;
        }

        if (vehicles.GetItemOwnerVehicleId(descriptor) is not { Length: > 0 } owner)
            return false;

        equipedText = Describe(" " + localization.Get(LocalizationKeys.GetChassisNameKey(vehicles.GetChassisId(owner))));
        return true;

        // The place starts with a space, so the text has none in front of "{0}".
        string Describe(string place) => localization.GetFormat(localizationKey, WrapColor(place, insertColor)).Trim();
    }

    public static void UnequipItem(this InventoryItemDescriptor descriptor, VehicleManagementService vehicles) =>
        vehicles.UnEquipItem(descriptor);

    public static string WrapColor(string text, string? color) => string.IsNullOrEmpty(color) ? text : $"<color={color}>{text}</color>";
}
