namespace MorvelLib.SharedLogic.Modules;

// Shortening a run by an advertisement, and finishing it for hard currency.
public sealed partial class WorkshopModule
{
    public const int MaxAdBoost = 3;

    /// <summary>The seconds it takes to regain one charge.</summary>
    public const int AdRechargeDuration = 3600;

    private const long AdRechargeTicks = AdRechargeDuration * TimeSpan.TicksPerSecond;
    private const long AdCooldownTicks = 12 * TimeSpan.TicksPerHour;

    /// <summary>Finishing a whole run costs this share of what its shards cost in the shop.</summary>
    private const float BoostPriceShare = 0.8f;

    private const float LowestBoostPrice = 5;

    public int GetAvailableAdRechargeCount(long currentTick) => State.AdBoostChargeAvailable + ChargesGainedBy(currentTick);

    /// <summary>Whether the slot has a run to shorten and, while no charge is stored, when the next one comes.</summary>
    public (bool CanBoost, long NextChargeTick) AdBoostSummary(string slotId, long tick) =>
        _WorkshopSlotDefsDict.ContainsKey(slotId) && FindSlot(slotId) is { } slot && IsProducing(slot, tick)
            ? (true, State.AdBoostChargeAvailable < 1 ? State.AdBoostChargeGainTick : 0)
            : (false, 0);

    /// <summary>The price of finishing now; null when there is nothing to finish or the shard is not for sale.</summary>
    public List<InventoryItemData>? GetBoostPrice(string slotId, long currentTick)
    {
        if (FindSlot(slotId) is not { } slot || UncollectedRecipeOf(slot) is not { } recipe || currentTick >= slot.ProductionFinishTick)
            return null;

        float secondsLeft = (float)((double)(slot.ProductionFinishTick - currentTick) / TimeSpan.TicksPerSecond);
        float shareLeft = secondsLeft / Math.Max(recipe.DurationSeconds, 1);
        return GetFullHardPrice(recipe)?
            .Select(line => line with { Count = (int)Math.Max(LowestBoostPrice, shareLeft * line.Count * BoostPriceShare) })
            .ToList();
    }

    /// <summary>Spends a charge even on a slot without a run.</summary>
    [SharedCommand]
    private BoostResult BoostByAd(string slotId)
    {
        if (GetOrInitialize(slotId) is not { } slot)
            return BoostResult.IncorrectSlot;

        long now = CommandTimestamp.Ticks;
        if (!TrySpendCharge(now))
            return BoostResult.InsufficientCurrency;

        slot.AdBoostCount++;
        slot.AdBoostCooldownTick = now + AdCooldownTicks;
        slot.ProductionFinishTick -= (RecipeOf(slot)?.AdBoostSeconds ?? 0) * TimeSpan.TicksPerSecond;
        if (now >= slot.ProductionFinishTick)
            SlotStateChanged.Schedule(slotId);

        return BoostResult.Ok;
    }

    [SharedCommand]
    private BoostResult BoostByHard(string slotId)
    {
        if (GetOrInitialize(slotId) is not { } slot)
            return BoostResult.IncorrectSlot;

        if (UncollectedRecipeOf(slot) is not { } recipe)
            return BoostResult.NoProduction;

        // Only a run that has ended is finished for nothing, not one whose shards have no price.
        long now = CommandTimestamp.Ticks;
        var price = GetBoostPrice(slotId, now);
        if (price is null && now < slot.ProductionFinishTick)
            return BoostResult.InsufficientCurrency;

        bool paid = _PurchaseModule.PurchaseService("workshop_boost_production_" + recipe.Id, price, () =>
        {
            slot.ProductionFinishTick = now;
            SlotStateChanged.Schedule(slotId);
            return true;
        });
        return paid ? BoostResult.Ok : BoostResult.InsufficientCurrency;
    }

    private bool TrySpendCharge(long now)
    {
        int gained = ChargesGainedBy(now);
        State.AdBoostChargeAvailable += gained;
        State.AdBoostChargeGainTick += gained * AdRechargeTicks;
        if (State.AdBoostChargeAvailable < 1)
            return false;

        if (State.AdBoostChargeGainTick < now)
            State.AdBoostChargeGainTick = now + AdRechargeTicks;

        State.AdBoostChargeAvailable--;
        return true;
    }

    private int ChargesGainedBy(long tick)
    {
        if (tick < State.AdBoostChargeGainTick)
            return 0;

        int room = Math.Max(0, MaxAdBoost - State.AdBoostChargeAvailable);
        return (int)Math.Min((tick - State.AdBoostChargeGainTick) / AdRechargeTicks + 1, room);
    }

    /// <summary>What the shards of one run would cost in the shop; null when no product sells them.</summary>
    private IEnumerable<InventoryItemData>? GetFullHardPrice(WorkshopRecipeDef recipe)
    {
        if (_ShardDefs.GetValueOrDefault(recipe.ShardId)?.BuyShardsProduct is not { } productId || !_PurchaseModule.HasProduct(productId))
            return null;

        int shardsInProduct = _PurchaseModule.GetItems(productId).Where(item => item.ItemId == recipe.ShardId).Sum(item => item.Count);
        if (shardsInProduct < 1)
            return null;

        return _PurchaseModule.GetPrice(productId, recipe.ProducedCount)
            ?.Select(line => InventoryItemData.Multiply(line, 1f / shardsInProduct));
    }
}
