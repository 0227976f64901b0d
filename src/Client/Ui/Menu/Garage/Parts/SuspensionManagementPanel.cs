/*
 * Puts one plate with the suspension type's description in front of the shared hint, and names the
 * notice that keeps the player's last suspension from being sold.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using UI.Menu.VehicleManagement.Widgets;

namespace QV.UI.Menu;

/// <summary>The screen of a suspension. It adds what its type is good for.</summary>
public sealed class SuspensionManagementPanel()
    : ItemManagementPanel(ItemType.Suspension, new SuspensionPreviewWidget(), FactTileStyle.Wide)
{
    [Dependency] private readonly Dictionary<string, SuspensionDef> _SuspensionDefs = null!;

    protected override string LastItemKey => "Menu/UI/SellProvibited/Suspension";

    protected override IEnumerable<ItemAttributeDescriptor> GetAttributes(InventoryItemDescriptor item)
    {
        // The enum member's name becomes part of the localization key, so a new type needs a text
        // of its own. An id without a definition throws here.
        string description = LocalizationKeys.GetSuspensionTypeDescription($"{_SuspensionDefs[item.ItemDef.Id].SuspensionType}");
        return [new("suspension", LocalizationKeys.GetAttributeTitle("SuspensionType"), _Localization.Get(description))];
    }
}
