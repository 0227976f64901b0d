namespace Brakmoor.ContentTool;

/// <summary>Shop, chests, workshop, laboratory and recycler: everything has a fair price and nothing makes money out of nothing.</summary>
internal static class ShopRules
{
    private const string Soft = ItemsConstants.CurrencySoft;

    public static void Check(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        CheckProducts(pages, findings);
        CheckRecycler(pages, findings);
        CheckChests(pages, findings);
        CheckWorkshop(pages, findings);
        CheckLaboratory(pages, findings);
    }

    private static void CheckProducts(Definitions pages, Findings findings)
    {
        var prices = pages.ProductPriceDefs.ToLookup(row => row.ProductId);
        findings.Expect(pages.ProductPriceDefs.All(row => row.Count > 0) && pages.ProductDefs.All(row => row.Count > 0),
            "Products: counts and prices must be above 0");
        foreach (var product in pages.ProductDefs.GroupBy(row => row.ProductId))
        {
            bool forMoney = product.Sum(row => row.RealPoints) > 0;
            findings.Expect(forMoney != prices.Contains(product.Key), $"{product.Key}: needs either a price in the game or one in money");
        }
        foreach (var price in prices)
            findings.ExpectUnique(price.Key + " price", price.Select(row => row.CurrencyId));

        for (int slot = 2; slot <= 5; slot++)
            findings.Expect(pages.ProductDefs.Any(row => row.ProductId == $"deck_1_slot_{slot}" && row.ItemId == row.ProductId),
                $"deck_1_slot_{slot}: must give an item of its own name, or another slot opens");
        findings.Expect(prices["admission_battle_rating"].Select(row => row.CurrencyId).SequenceEqual([ItemsConstants.TicketId]),
            "admission_battle_rating: must cost a ticket, for nothing else can be given back");
        findings.Expect(pages.ProductDefs.Any(row => row.ProductId == "ticket_battle_rating"),
            "ticket_battle_rating: adverts refill nothing without it");
    }

    private static void CheckRecycler(Definitions pages, Findings findings)
    {
        var back = pages.ItemDisassemblePriceDefs.ToDictionary(row => row.ItemId,
            row => row.FirstRewardItemId == Soft ? row.FirstRewardItemCount : row.SecondRewardItemCount);
        foreach (var price in pages.ProductPriceDefs.Where(row => row.CurrencyId == Soft && back.ContainsKey(row.ProductId)))
            findings.Expect(Returned(price.ProductId) < price.Count / 2, $"{price.ProductId}: recycling returns too much of its price");

        foreach (var run in pages.WorkshopRecipeDefs.Where(row => row is { ProductionCostCurrencyId: Soft, ProducedCount: > 0 }))
        {
            var shard = pages.ShardDefDict[run.ShardId];
            int cost = shard.AmountRequired * run.ProductionCostCurrencyAmount / run.ProducedCount;
            int returned = Returned(shard.AssembledItemId);
            findings.Expect(returned < cost,
                $"{shard.AssembledItemId}: recycling returns {returned} {Soft}, but the workshop makes it for {cost}");
        }

        // A vehicle is recycled with everything that it came with.
        int Returned(string part)
        {
            var chassis = pages.ChassisDefs.Find(row => row.Id == part);
            int wheels = chassis == null ? 0 : back[chassis.DefaultSuspensionId];
            return back[part] + wheels + pages.WeaponSlotDefs.Where(row => row.ChassisId == part).Sum(row => back[row.DefaultWeaponId]);
        }
    }

    private static void CheckChests(Definitions pages, Findings findings)
    {
        foreach (var chest in pages.ChestDefs)
        {
            var pool = pages.LootPoolItemDefs.Where(row => row.PoolId == chest.LootPoolId).ToList();
            findings.Expect(pool.Count > 1 && pool.All(row => row is { LootChance: > 0, Count: > 0 }),
                $"{chest.Id}: its pool is empty or holds an impossible item");
            findings.ExpectUnique(chest.Id, pool.Select(row => (row.ItemId, row.Count)));
            var products = pages.ProductDefs.FindAll(row => row.ItemId == chest.Id);
            findings.Expect(products.Count == 1, $"{chest.Id}: needs one product that sells it");
            foreach (var price in pages.ProductPriceDefs.Where(row => products.Exists(product => product.ProductId == row.ProductId)))
            {
                int most = pool.Where(find => find.ItemId == price.CurrencyId).Select(find => find.Count).DefaultIfEmpty().Max();
                findings.Expect(most < price.Count, $"{chest.Id}: costs {price.Count} {price.CurrencyId}, and may pay {most}");
            }
        }
        findings.Expect(pages.ProductPriceDefs.First(row => row.ProductId == "product_chest_mega").CurrencyId == "currency_keys_mega",
            "product_chest_mega: costs mega points");
    }

    private static void CheckWorkshop(Definitions pages, Findings findings)
    {
        findings.ExpectKnown("recipes for shards", pages.ShardDefs.Select(row => row.Id),
            pages.WorkshopRecipeDefs.Select(row => row.ShardId));
        foreach (var run in pages.WorkshopRecipeDefs)
            findings.Expect(run is { ProducedCount: > 0, ProductionCostCurrencyAmount: > 0 } && run.AdBoostSeconds < run.DurationSeconds,
                $"{run.Id}: must take time, cost and yield something");
        foreach (var shard in pages.ShardDefs)
        {
            var sold = pages.ProductDefs.Single(row => row.ProductId == shard.BuyShardsProduct);
            findings.Expect(shard.AmountRequired > 0 && sold.Count == 1 && sold.ItemId == shard.Id,
                $"{shard.Id}: is sold piece by piece, or the missing ones get a wrong price");
        }
        foreach (var slot in pages.WorkshopSlotDefs)
        {
            bool sold = pages.ProductDefs.Any(row => row.ItemId == slot.Id), lent = pages.PerkDefs.Any(row => row.Parameter == slot.Id);
            findings.Expect(new[] { slot.IsAutoOpen, sold, lent }.Count(way => way) == 1, $"{slot.Id}: must open in exactly one way");
        }
    }

    private static void CheckLaboratory(Definitions pages, Findings findings)
    {
        var types = pages.ItemDefs.ToDictionary(row => row.Id, row => row.ItemType);
        var rarity = pages.ItemDefs.ToDictionary(row => row.Id, row => row.Rarity);
        var made = pages.MergingRecipeDefs.ToLookup(row => row.MergeRecipeId, row => row.MergedItemId);
        foreach (var recipe in pages.MergingRecipeComponentDefs.GroupBy(row => row.MergeRecipeId))
        {
            findings.Expect(made.Contains(recipe.Key), $"{recipe.Key}: makes nothing");
            findings.ExpectUnique(recipe.Key, recipe.Select(row => row.ComponentDisplayPosition));
            findings.Expect(recipe.All(row => made[recipe.Key].All(item => rarity[item] > rarity[row.ComponentItemId])),
                $"{recipe.Key}: its parts must be less rare than what it makes, or recipes run in circles");
        }
        findings.ExpectKnown("MergeRecipeProductGroups", pages.MergeRecipeGroupDefs.Select(row => row.PecipyProductId),
            pages.MergingRecipeComponentDefs.Select(row => row.MergeRecipeId));
        findings.ExpectKnown("weeks that offer recipes", made.Select(row => row.Key),
            pages.MergeRecipeGroupDefs.Select(row => row.PecipyProductId));
        foreach (var week in pages.MergeRecipeGroupDefs.GroupBy(row => row.GroupId))
        {
            var others = made.Select(row => row.Key).Except(week.Select(row => row.PecipyProductId))
                .Select(row => types[made[row].First()]).ToHashSet();
            findings.Expect(week.All(row => others.Contains(types[made[row.PecipyProductId].First()])),
                $"{week.Key}: no other week has a recipe to stand in");
        }
    }
}
