/*
 * Derives a chest's name, colours and loot from its product data, so that the chest widgets and
 * windows present it alike. Nothing is stored: each access computes the value again, and GetLoot
 * builds a new list sorted by ascending ViewPriority.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using QV.UI;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>How the screens present a chest.</summary>
public static class ChestExtensions
{
    extension(ChestProductData chest)
    {
        public bool IsMega => chest.Product.ProductId == ItemsConstants.MegaChestId;

        public string NameKey => LocalizationKeys.GetChestNameKey(chest.Product.ProductId);

        // The colours follow the definition's id, while the name and IsMega follow the product's
        // id.
        public (Colour Main, Colour Deep) Colours => Hue.Rarity(ChestPictures.RarityOf(chest.Def.Id));

        /// <summary>Returns what the chest can hold, the best finds first.</summary>
        public List<InventoryItemDescriptor> GetLoot() =>
        [
            .. chest.LootItems.OrderBy(loot => loot.LootPoolItemDef.ViewPriority)
                .Select(loot => new InventoryItemDescriptor(loot.ItemDef, loot.LootPoolItemDef.Count, null)),
        ];
    }

    /// <summary>Opens the plain list of a chest's possible finds.</summary>
    public static void OpenChestInfoWindow(this UIWindowsService windows, ChestProductData chest, bool isMegaChest, Element? origin)
    {
        // The caller's flag picks the description; the chest's own IsMega is not consulted.
        var description = isMegaChest ? ItemListWindowDescriptionType.MegaContainer : ItemListWindowDescriptionType.SimpleContainer;
        windows.OpenItemListWindow(
            new ItemsListWindowData(chest.GetLoot(), chest.NameKey, "Menu/UI/Chests/Info/LineText", description), origin);
    }
}
