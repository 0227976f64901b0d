/*
 * Fills the information window with an item's preview and description. Setup reads the descriptor,
 * resolves a shard to its item and hands the result to SetupDescriptor, which subclasses can
 * override to show more.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>An item's picture and description. A shard is shown as the item it assembles into.</summary>
public class SimpleInfoWindowContent : InfoWindowContentBase
{
    [Dependency] protected readonly ShardsService _ShardsService = null!;
    [Dependency] protected readonly ILocalization _Localization = null!;

    private readonly ItemPreviewWidget _ItemPreviewWidget;

    public SimpleInfoWindowContent()
    {
        Picture = _ItemPreviewWidget = new ItemPreviewWidget { Inset = new Edges(Space.Panel, 48, Space.Panel, 24) };
        Children = [DescriptionText = new Body()];
    }

    protected Body DescriptionText { get; }

    public override void Setup(SetupDataContainer container)
    {
        // Without a descriptor in the container, the preview and text are left as they were.
        if (container.Get<InventoryItemDescriptor>() is { } descriptor)
            SetupDescriptor(_ShardsService.ResolveShard(descriptor));
    }

    /// <summary>
    /// Receives the resolved descriptor, so an override sees the assembled item and not the shard.
    /// </summary>
    protected virtual void SetupDescriptor(InventoryItemDescriptor descriptor)
    {
        _ItemPreviewWidget.Setup(descriptor);
        DescriptionText.Value = descriptor.ItemDef.ItemType == ItemType.BattlePass
            ? DescribeBattlePass()
            : _Localization.Get(LocalizationKeys.GetItemDescription(descriptor.ItemDef));
    }

    private string DescribeBattlePass()
    {
        // Each perk starts with its own line break. Together with the one after the description,
        // two perks give the description, a blank line and then two bullet lines.
        var perks = BattlePassService.GetPurchasePerkKeys.Select(key => $"\n• <b>{_Localization.Get(key)}</b>");
        return $"{_Localization.Get("Menu/UI/BattlePass/PurchaseConfirmed/Description")}\n{string.Concat(perks)}";
    }
}
