namespace Brakmoor.ContentTool;

/// <summary>Every id refers to something, and whatever is given away can be stored.</summary>
internal static class ItemRules
{
    private static readonly ItemType[] WithoutStorage =
        [ItemType.None, ItemType.Bonus, ItemType.Deck, ItemType.PassiveAbility, ItemType.BoostStatEffect, ItemType.BoostWeaponStatEffect];

    public static void Check(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        foreach (var item in pages.ItemDefs)
        {
            findings.Expect(!WithoutStorage.Contains(item.ItemType), $"Items: nobody can own {item.Id}");
            findings.Expect(item.Rarity is >= 1 and <= 5, $"Items: {item.Id} has no colour for rarity {item.Rarity}");
        }

        Match(ItemType.Chassis, pages.ChassisDefs.Select(row => row.Id));
        Match(ItemType.Weapon, pages.WeaponDefs.Select(row => row.Id));
        Match(ItemType.Suspension, pages.SuspensionDefs.Select(row => row.Id));
        Match(ItemType.Ability, pages.AbilityDefs.Select(row => row.Id));
        Match(ItemType.Currency, pages.CurrencyDefs.Select(row => row.Id));
        Match(ItemType.Chest, pages.ChestDefs.Select(row => row.Id));
        Match(ItemType.Shard, pages.ShardDefs.Select(row => row.Id));
        Match(ItemType.WorkshopSlot, pages.WorkshopSlotDefs.Select(row => row.Id));
        Match(ItemType.Perk, pages.PerkDefs.Select(row => row.Id));

        Known("Products", pages.ProductDefs.Select(row => row.ItemId));
        Known("ProductPrices", pages.ProductPriceDefs.Select(row => row.CurrencyId));
        Known("LootPoolItems", pages.LootPoolItemDefs.Select(row => row.ItemId));
        Known("LevelRewards", pages.LevelRewardDefs.Select(row => row.ItemId));
        Known("DailyRewards", pages.DailyRewardDefs.Select(row => row.RewardItemId));
        Known("BattlePassRewards", pages.BattlePassRewardDefs.Select(row => row.ItemId));
        Known("BattlePassDailyChallenges", pages.BattlePassDailyChallenges.Select(row => row.RewardItemId));
        Known("BattlePassEpicChallenges", pages.BattlePassEpicChallenges.Select(row => row.RewardItemId));
        Known("HolidayRewards", pages.HolidayRewardDefs.Select(row => row.ItemId));
        Known("HolidayEvent", pages.HolidayEventDefs.Select(row => row.CurrencyId));
        Known("ItemDisassemblePrices",
            pages.ItemDisassemblePriceDefs.SelectMany(row => new[] { row.ItemId, row.FirstRewardItemId, row.SecondRewardItemId }));
        Known("MergeRecipeProducts", pages.MergingRecipeDefs.Select(row => row.MergedItemId));
        Known("MergeRecipeComponents", pages.MergingRecipeComponentDefs.Select(row => row.ComponentItemId));
        Known("Shards", pages.ShardDefs.Select(row => row.AssembledItemId));
        Known("WorkshopReciepies", pages.WorkshopRecipeDefs.SelectMany(row => new[] { row.ShardId, row.ProductionCostCurrencyId }));
        Known("ProductsPopUpInfo", pages.ItemSourceDefs.Skip(1).Select(row => row.Id));

        void Known(string page, IEnumerable<string?> ids) => findings.ExpectKnown(page, ids, pages.ItemDefDict.Keys);

        void Match(ItemType type, IEnumerable<string> rows)
        {
            string[] ids = [.. rows], typed = [.. pages.ItemDefs.Where(row => row.ItemType == type).Select(row => row.Id)];
            findings.ExpectKnown($"items of type {type}", ids, typed);
            findings.ExpectKnown($"rows of type {type}", typed, ids);
        }
    }
}
