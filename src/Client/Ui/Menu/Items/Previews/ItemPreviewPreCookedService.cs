using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>Finds the ready-made picture of an item that has no model.</summary>
public sealed class ItemPreviewPreCookedService
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;

    public Sprite? GetPreview(InventoryItemDescriptor? descriptor) => descriptor?.ItemDef switch
    {
        null or { ItemType: ItemType.Chassis or ItemType.Weapon or ItemType.Suspension } => null,

        // The pass service is loaded after this one.
        { ItemType: ItemType.BattlePass } => new SeasonLook(ContainerHolder.Container.Require<BattlePassService>()).Icon,
        var item => Path.FindItemPreview(item.ItemType, item.Id) is { } path ? _ResourceLoaderService.LoadResource<Sprite>(path) : null,
    };
}
