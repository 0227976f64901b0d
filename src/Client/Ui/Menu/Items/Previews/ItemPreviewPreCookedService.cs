using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>Finds the ready-made picture of an item that has no model.</summary>
public sealed class ItemPreviewPreCookedService
{
    private static readonly ItemType[] PreCookedTypes =
        [ItemType.Ability, ItemType.Currency, ItemType.Experience, ItemType.Ticket, ItemType.Perk];

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    public Sprite? GetPreview(InventoryItemDescriptor? descriptor) =>
        descriptor?.ItemDef is { } item && PreCookedTypes.Contains(item.ItemType)
        && Path.FindItemPreview(item.ItemType, item.Id) is { } path
            ? _ResourceLoaderService.LoadResource<Sprite>(path)
            : null;
}
