using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>Finds the ready-made picture of an item that has no model.</summary>
public sealed class ItemPreviewPreCookedService
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    public Sprite? GetPreview(InventoryItemDescriptor? descriptor) =>
        descriptor?.ItemDef is { ItemType: not (ItemType.Chassis or ItemType.Weapon or ItemType.Suspension) } item
        && Path.FindItemPreview(item.ItemType, item.Id) is { } path
            ? _ResourceLoaderService.LoadResource<Sprite>(path)
            : null;
}
