/*
 * Fills the bar when the host hands over a shard, and again from a per-frame check while one is
 * shown. Both ways go through UpdateData, which subclasses extend to keep their own controls in
 * step.
 */
namespace QV.UI.Menu.Inventory;

/// <summary>The progress bar below a shard's card. It keeps bar and card up to date as shards are collected.</summary>
public class ShardProgressItemHostAttachment : SubclassBasedItemHostAttachment<AssemblableInventoryItemDescriptor>
{
    public const float FooterHeight = 36;

    private readonly ShardProgress _progress;
    private int _LastFrameAmount;

    public ShardProgressItemHostAttachment() : this(new ShardProgress { Left = 0, Right = 0, Bottom = 0 }) { }

    protected ShardProgressItemHostAttachment(ShardProgress progress) => Children = [_progress = progress];

    protected override void HandleDescriptor(AssemblableInventoryItemDescriptor item)
    {
        _LastFrameAmount = item.Count;
        UpdateData(item);
    }

    protected virtual void UpdateData(AssemblableInventoryItemDescriptor shard) =>
        _progress.Show(shard.Count, shard.RequiredAmount, shard.AssembledItemDef.Rarity);

    protected override void OnUpdate()
    {
        if (Descriptor is not { } shard || shard.CurrencShardCount == _LastFrameAmount)
            return;

        _LastFrameAmount = shard.Count;
        UpdateData(shard);
        // The host answers by setting up only its card, not its attachments, so the bar has to be
        // updated here as well.
        FireRedrawCall();
    }
}
