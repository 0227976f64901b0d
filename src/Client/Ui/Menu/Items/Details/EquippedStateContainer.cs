using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI;

namespace Assets.Scripts.UI.Menu.Inventory;

/// <summary>Says whether an item is on a vehicle, in the hangar or not in use.</summary>
public sealed class EquippedStateContainer : Row
{
    public const string HangarEquippedKey = "#HANGAR#";

    private readonly CheckMark _mark;
    private readonly Note _VehicleNameLabel;

    public EquippedStateContainer()
    {
        Gap = Space.Inner;
        Children = [_mark = new CheckMark(26), _VehicleNameLabel = new Note { Grow = 1, Colour = Hue.Fog }];
    }

    /// <summary>Returns the owner name of an owned item, as <see cref="SetOwnershipMode"/> takes it.</summary>
    public static string GetOwnerName(InventoryItemDescriptor item)
    {
        var vehicles = ContainerHolder.Container.Require<VehicleManagementService>();
        var localization = ContainerHolder.Container.Require<ILocalization>();
        item.EquipedSomeWhere(vehicles, localization, out string owner, "Menu/UI/EquippedStatus/Vehicle", "success", HangarEquippedKey);
        return owner;
    }

    /// <param name="ownerName">The text to show, <see cref="HangarEquippedKey"/>, or empty for an item that is not in use.</param>
    public void SetOwnershipMode(string? ownerName)
    {
        _mark.IsActive = !string.IsNullOrEmpty(ownerName);
        if (string.IsNullOrEmpty(ownerName))
            _VehicleNameLabel.SetLocalized("Menu/UI/EquippedStatus/None");
        else if (ownerName == HangarEquippedKey)
            _VehicleNameLabel.SetLocalized("Menu/UI/EquippedStatus/Hangar");
        else
            _VehicleNameLabel.Value = ownerName;
    }
}
