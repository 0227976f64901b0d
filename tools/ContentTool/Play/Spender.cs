namespace Brakmoor.ContentTool;

/// <summary>Simulates how an average player spends their earnings.</summary>
internal sealed class Spender(Definitions pages, Player player)
{
    // While they save for something, this share of their money still goes into upgrades.
    private const float SpendableShare = 0.3f;
    private const int RarityWorthKeeping = 3;

    private static readonly string[] ChestsByValue =
        [ItemsConstants.MegaChestId, "product_chest_strongbox", "product_chest_crate", "product_chest_tin"];

    private readonly Garage _garage = new(pages, player);
    private readonly PurchaseModule _shop = player.Get<PurchaseModule>();
    private readonly List<string> _wishes =
        ["deck_1_slot_2", "vehicle_cobra", "deck_1_slot_3", "vehicle_buffalo", "deck_1_slot_4", "deck_1_slot_5", "workshop_slot_3"];

    /// <returns>How many improvements it brought: one for new parts, and one for each upgrade.</returns>
    public int Spend()
    {
        int partsBefore = player.Parts.Count();
        Shop();
        OpenChests();
        foreach (var shard in pages.ShardDefs.Where(shard => player[shard.Id] >= shard.AmountRequired))
            player.Do(new ShardsModule_TryAssembleShards { shardId = shard.Id });
        int gains = player.Parts.Count() > partsBefore ? 1 : 0;

        _garage.Arrange();
        Recycle();
        gains += Improve(ItemsConstants.CurrencyGears, 1);
        return gains + Improve(ItemsConstants.CurrencySoft, _wishes.Count > 0 ? SpendableShare : 1);
    }

    /// <summary>Every bench works on the new part that lacks the fewest shards.</summary>
    public void RunWorkshop()
    {
        foreach (var bench in pages.WorkshopSlotDefs.Where(bench => player[bench.Id] > 0))
        {
            player.Do(new WorkshopModule_CollectProduct { slotId = bench.Id });
            var wanted = pages.ShardDefs
                .Where(shard => !player.Knows(shard.AssembledItemId))
                .MinBy(shard => shard.AmountRequired - player[shard.Id]);
            if (pages.WorkshopRecipeDefs.Find(recipe => recipe.ShardId == wanted?.Id) is { } next)
                player.Do(new WorkshopModule_StartProduction { slotId = bench.Id, recipeId = next.Id });
        }
    }

    private void Shop()
    {
        while (BuyNext(ItemsConstants.CurrencySoft) || BuyNext(ItemsConstants.CurrencyHard))
        {
        }
    }

    /// <summary>First the wishes in their order, then whatever new part costs least.</summary>
    private bool BuyNext(string currency)
    {
        var prices = pages.ProductPriceDefs.FindAll(price => price.CurrencyId == currency);
        string? product = _wishes.Find(wish => prices.Exists(price => price.ProductId == wish))
            ?? prices.Where(price => IsNewPart(price.ProductId)).MinBy(price => price.Count)?.ProductId;
        if (product == null || !player.Knows(product) && !player.Buy(product))
            return false;

        _wishes.Remove(product);
        return true;
    }

    private bool IsNewPart(string product) =>
        !player.Knows(product)
        && pages.ItemDefDict.GetValueOrDefault(product)?.ItemType
            is ItemType.Chassis or ItemType.Weapon or ItemType.Suspension or ItemType.Ability;

    private void OpenChests()
    {
        while (ChestsByValue.Where(CanAfford).FirstOrDefault(player.Buy) is { } product)
            player.Do(new ChestModule_OpenAllChests { chestId = _shop.GetItems(product)[0].ItemId });
    }

    private bool CanAfford(string chest) => chest == ItemsConstants.MegaChestId
        ? player.Get<ChestModule>().IsAvailableMegaChest(player.Now)
        : _shop.CheckCurrencies(_shop.GetPrice(chest));

    /// <summary>Common spare parts are recycled when a new tier needs gears.</summary>
    private void Recycle()
    {
        if (!_garage.InUse.Keys.Any(part => player.NextPrice(part)?.ItemId == ItemsConstants.CurrencyGears))
            return;

        foreach (var part in player.Parts.Where(IsScrap))
        {
            player.Do(new DisassembleModule_DisassembleItems
            {
                itemIds = [part.ItemId],
                transactionDataContainer = new TransactionDataContainer().Add(part.ItemId, new OwnedItemIdData(part.Id)),
            });
        }
    }

    private bool IsScrap(IInventoryState part) =>
        part is { ItemType: not ItemType.Chassis, UpgradeLevel: 1 }
        && player.Rarity(part) < RarityWorthKeeping
        && !_garage.InUse.ContainsKey(part);

    /// <summary>Cheap steps first, but the best vehicle gets more than the others.</summary>
    private int Improve(string currency, float share)
    {
        for (int steps = 0; ; steps++)
        {
            var choices =
                from used in _garage.InUse
                let price = player.NextPrice(used.Key)
                where price?.ItemId == currency
                orderby price.Count * (1 + 3 * used.Value)
                select (Part: used.Key, Price: price.Count);
            var (part, cost) = choices.FirstOrDefault();
            if (part == null || cost > player[currency] * share)
                return steps;

            player.Do(new UpgradeModule_UpgradeItem { ownedId = part.Id });
        }
    }
}
