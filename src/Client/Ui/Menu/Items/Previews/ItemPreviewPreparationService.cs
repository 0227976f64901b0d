using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>
/// While the player is in the menu, has the previews made that a new level's window, the shop's first page and the chests will need.
/// Elsewhere they would only take memory.
/// </summary>
public sealed class ItemPreviewPreparationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ChestsService _ChestsService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevelManagementService = null!;
    [Dependency] private readonly ItemPreviewService _ItemPreviewService = null!;

    public void Load()
    {
        if (_World.Application.HasWindow && _World.Resources.LoadsInBackground)
            _SignalBus.Subscribe<SceneLoadEndSignal>(_ => PrepareAll(), this);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _ItemPreviewService.ForgetPrepared();
    }

    /// <summary>From now on, what the chests hold comes first: their strip moves too fast for previews that are made on demand.</summary>
    public void PrepareChests() => Prepare(_ChestsService.Chests.Values.SelectMany(chest => chest.GetLoot()));

    private void PrepareAll()
    {
        PrepareChests();
        Prepare([.. _PurchaseService.GetPurchasableItems(ItemType.Chassis), .. _ShardsService.GetShardDescriptors(ItemType.Chassis)]);
        Prepare(_PlayerLevelManagementService.RewardsToAnnounce);
    }

    private void Prepare(IEnumerable<InventoryItemDescriptor> items) => _ItemPreviewService.Prepare(items
        .Select(_ShardsService.ResolveShard)
        .DistinctBy(item => item.ItemDef.Id)
        .Where(item => item.ItemDef.ItemType is ItemType.Chassis or ItemType.Weapon or ItemType.Suspension));
}
