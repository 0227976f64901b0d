/*
 * Holds a list of pending refunds in the state, from the moment a purchase is scheduled as
 * undoable until it is dropped, executed or expired. ScheduleRefund returns an id that the caller
 * must keep, because DropRefund and ExecuteRefund find the entry by it. Load removes expired
 * entries unless KeepExpiredRefunds is registered; ExecuteRefund itself does not look at the
 * expiration.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Keeps purchases that can still be undone. It has no commands: other modules use it inside theirs.</summary>
public sealed class RefundModule : SharedLogicModule<RefundModuleState>, ILoadableModule
{
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;
    [Dependency] private readonly List<ProductPriceDef> _ProductPriceDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    public void Load()
    {
        if (!Container.IsRegistred<KeepExpiredRefunds>())
            DropExpiredRefunds();
    }

    /// <returns>The id of the refund.</returns>
    public string ScheduleRefund(string productId, TimeSpan lifetime, int count)
    {
        // Invariant formatting gives the same id under any culture, so a stored id still matches
        // when it is looked up later.
        string id = FormattableString.Invariant($"{productId}_{CommandTimestamp.Ticks}");
        State.PeningRefunds.Add(new RefundState
        {
            Id = id,
            RelatedProductId = productId,
            PurchaseCount = count,
            ExpirationTick = (CommandTimestamp + lifetime).Ticks,
        });
        return id;
    }

    /// <summary>
    /// Rounding to whole milliseconds removes float noise: 0.1f minutes is slightly more than 6000
    /// ms as a double and becomes exactly 6000 ms.
    /// </summary>
    public string ScheduleRefund(string productId, float minutes, int count) =>
        ScheduleRefund(productId, TimeSpan.FromMilliseconds(Math.Round(minutes * (double)TimeSpan.MillisecondsPerMinute)), count);

    public void DropRefund(string refundId) => State.PeningRefunds.RemoveAll(refund => refund.Id == refundId);

    /// <summary>Takes back what is left of the product and pays its price, once.</summary>
    public void ExecuteRefund(string refundId)
    {
        // An id that was already executed, dropped or expired finds nothing, and the call ends
        // without effect.
        if (State.PeningRefunds.Find(pending => pending.Id == refundId) is not { } refund)
            return;

        // The result of RemoveItem is ignored, so the price is paid even when an item can no
        // longer be taken back.
        foreach (var row in _ProductDefs.Where(row => row.ProductId == refund.RelatedProductId))
            _ItemRoutingModule.RemoveItem(new InventoryItemData(row.ItemId, row.Count), null);

        var price = _ProductPriceDefs
            .FindAll(row => row.ProductId == refund.RelatedProductId)
            .ConvertAll(row => new InventoryItemData(row.CurrencyId, row.Count));
        _ItemRoutingModule.AddItems(price, new TransactionDataContainer().Append(price, _ => new ItemRefundedFlag()));
        State.PeningRefunds.Remove(refund);
    }

    private void DropExpiredRefunds()
    {
        // Before the first command there is no command time.
        long now = CommandTimestamp.Ticks != 0 ? CommandTimestamp.Ticks : _TimeProvider.GetUtcNow().UtcTicks;
        // The bound is inclusive: a refund whose expiration equals the current tick is already
        // gone.
        State.PeningRefunds.RemoveAll(refund => refund.ExpirationTick <= now);
    }
}
