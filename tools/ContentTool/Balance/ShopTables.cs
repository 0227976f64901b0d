namespace Brakmoor.ContentTool;

/// <summary>Writes the pages that say how items are obtained and what becomes of them.</summary>
internal sealed class ShopTables(BalanceTables balance, Economy economy, Definitions pages)
{
    private const string MegaPool = "mega";
    private const int RecipesAWeek = 4;
    private const int AdvertsARun = 6;

    // Chances are spread this finely, so that many shards can share one.
    private const int ChanceScale = 100;

    private readonly List<Part> _parts =
    [
        .. balance.Chassis.Select(row => new Part(row.Id, ItemType.Chassis, row.Rarity, $"{row.Type}")),
        .. balance.Weapons.Select(row => new Part(row.Id, ItemType.Weapon, row.Rarity, $"{row.Class}")),
        .. balance.Suspensions.Select(row => new Part(row.Id, ItemType.Suspension, row.Rarity, "")),
        .. balance.Abilities.Select(row => new Part(row.Id, ItemType.Ability, row.Rarity, "")),
    ];

    public void Fill()
    {
        pages.ItemDefs.AddRange(_parts.Select(part => new ItemDef { Id = part.Id, ItemType = part.Type, Rarity = part.Rarity }));
        foreach (var part in _parts)
            AddPart(part, balance.Rarity(part.Rarity));
        pages.ItemDefs.AddRange(economy.Goods);
        foreach (var product in economy.Shop)
            AddProduct(product);
        foreach (var pool in economy.Loot.GroupBy(row => row.Pool))
            AddPool(pool.Key, pool);
        FillLaboratory();
    }

    /// <summary>Tells the player where an item comes from. Needs all other pages.</summary>
    public void FillItemSources()
    {
        pages.ItemSourceDefs.Add(new()
        {
            Id = ItemSourceDef.LocalizationKeysId,
            ShardWorkshop = "ItemSources/ShardWorkshop",
            ShardMega = "ItemSources/ShardMega",
            ShardContainer = "ItemSources/ShardContainer",
            Mega = "ItemSources/Mega",
            Lab = "ItemSources/Lab",
            Container = "ItemSources/Container",
            BPass = "ItemSources/BPass",
            OrBuy = "ItemSources/OrBuy",
            OnlyBuy = "ItemSources/OnlyBuy",
        });
        pages.ItemSourceDefs.AddRange(_parts.Select(SourcesOf));
    }

    private void AddPart(Part part, Rarity rarity)
    {
        pages.ItemDisassemblePriceDefs.Add(new()
        {
            ItemId = part.Id,
            FirstRewardItemId = ItemsConstants.CurrencySoft,
            FirstRewardItemCount = rarity.RecycledSoft,
            SecondRewardItemId = ItemsConstants.CurrencyGears,
            SecondRewardItemCount = rarity.RecycledGears,
        });
        if (rarity.Currency != "")
            SellOne(part.Id, part.Id, rarity.Currency, part.Type == ItemType.Chassis ? rarity.ChassisPrice : rarity.PartPrice);
        if (rarity.Pieces > 0)
            AddShard(part, rarity);
    }

    private void AddShard(Part part, Rarity rarity)
    {
        int pieces = part.Type == ItemType.Chassis ? rarity.Pieces * 2 : rarity.Pieces;
        int seconds = (int)TimeSpan.FromHours(rarity.RunHours).TotalSeconds;
        string product = $"buy_{part.ShardId}";
        pages.ItemDefs.Add(new() { Id = part.ShardId, ItemType = ItemType.Shard, Rarity = part.Rarity });
        pages.ShardDefs.Add(new()
        {
            Id = part.ShardId,
            AssembledItemId = part.Id,
            AssembledItemAmount = 1,
            MinAmountRequired = pieces / 2,
            AmountRequired = pieces,
            BuyShardsProduct = product,
            Available = true,
        });
        SellOne(product, part.ShardId, ItemsConstants.CurrencyHard, rarity.PieceHard);
        pages.WorkshopRecipeDefs.Add(new()
        {
            Id = $"recipe_{part.Id}",
            ShardId = part.ShardId,
            ProducedCount = rarity.Run,
            DurationSeconds = seconds,
            AdBoostSeconds = seconds / AdvertsARun,
            ProductionCostCurrencyId = ItemsConstants.CurrencySoft,
            ProductionCostCurrencyAmount = rarity.RunSoft,
        });
    }

    private void SellOne(string product, string item, string currency, int price) =>
        AddProduct(new ShopRow(product, new() { [item] = 1 }, new() { [currency] = price }));

    private void AddProduct(ShopRow row)
    {
        foreach (var (index, (item, count)) in row.Items.Index())
        {
            float dollars = index == 0 ? row.Dollars : 0;
            pages.ProductDefs.Add(new() { ProductId = row.Product, ItemId = item, Count = count, RealPoints = dollars });
        }
        foreach (var (currency, count) in row.Price)
            pages.ProductPriceDefs.Add(new() { ProductId = row.Product, CurrencyId = currency, Count = count });
    }

    /// <summary>A chest shows its rarest and largest finds first.</summary>
    private void AddPool(string pool, IEnumerable<LootRow> rows) => pages.LootPoolItemDefs.AddRange(rows
        .SelectMany(Finds)
        .OrderByDescending(find => pages.ItemDefs.Find(item => item.Id == find.ItemId)?.Rarity)
        .ThenByDescending(find => find.Count)
        .Select((find, index) => find with { PoolId = pool, ViewPriority = index + 1 }));

    private IEnumerable<LootPoolItemDef> Finds(LootRow row)
    {
        var shards = _parts.Where(part => part.Rarity == row.Shards).Select(part => part.ShardId);
        List<string> items = row.Shards == 0 ? [row.Item] : [.. shards];
        int chance = row.Chance * ChanceScale / items.Count;
        return items.Select(item => new LootPoolItemDef { ItemId = item, Count = row.Count, LootChance = chance });
    }

    private void FillLaboratory()
    {
        var products = _parts.FindAll(part => part.Rarity > (part.Type == ItemType.Ability ? 1 : 2));
        foreach (var (index, product) in products.Index())
            AddRecipe(product, index);

        int weeks = products.Count / RecipesAWeek;
        pages.MergeRecipeGroupDefs.AddRange(
            from entry in products.Index()
            let week = entry.Index % weeks + 1
            orderby week
            select new MergeRecipeGroupDef
            {
                GroupId = $"laboratory_{week}",
                PecipyProductId = entry.Item.RecipeId,
                RotationIndex = week,
                Available = "TRUE",
            });
    }

    /// <summary>A new item is made from items of the same kind, one rarity below, and of the same size where there are any.</summary>
    private void AddRecipe(Part product, int firstComponent)
    {
        var lower = _parts.FindAll(part => part.Type == product.Type && part.Rarity == product.Rarity - 1);
        var sameSize = lower.FindAll(part => part.Size == product.Size);
        var components = sameSize.Count > 0 ? sameSize : lower;
        pages.MergingRecipeDefs.Add(new() { MergeRecipeId = product.RecipeId, MergedItemId = product.Id, MergedItemCount = 1 });
        for (int position = 0; position < balance.Growth.MergeParts; position++)
        {
            pages.MergingRecipeComponentDefs.Add(new()
            {
                MergeRecipeId = product.RecipeId,
                ComponentItemId = components[(firstComponent + position) % components.Count].Id,
                ComponentDisplayPosition = position,
            });
        }
    }

    private ItemSourceDef SourcesOf(Part part)
    {
        ItemSourceDef earned = new()
        {
            Id = part.Id,
            ShardWorkshop = Flag(pages.WorkshopRecipeDefs.Exists(recipe => recipe.ShardId == part.ShardId)),
            ShardMega = InChest(part.ShardId, mega: true),
            ShardContainer = InChest(part.ShardId, mega: false),
            Mega = InChest(part.Id, mega: true),
            Lab = Flag(pages.MergingRecipeDefs.Exists(recipe => recipe.MergedItemId == part.Id)),
            Container = InChest(part.Id, mega: false),
            BPass = Flag(pages.BattlePassRewardDefs.Exists(reward => reward.ItemId == part.Id || reward.ItemId == part.ShardId)),
        };
        bool canBeEarned = earned != new ItemSourceDef { Id = part.Id };
        bool sold = pages.ProductDefs.Exists(product => product.ProductId == part.Id);
        return earned with { OrBuy = Flag(sold && canBeEarned), OnlyBuy = Flag(sold && !canBeEarned) };
    }

    private string InChest(string item, bool mega) =>
        Flag(pages.LootPoolItemDefs.Exists(find => find.ItemId == item && (find.PoolId == MegaPool) == mega));

    private static string Flag(bool set) => set ? "TRUE" : "";

    private sealed record Part(string Id, ItemType Type, int Rarity, string Size)
    {
        public string ShardId => $"shard_{Id}";
        public string RecipeId => $"merge_{Id}";
    }
}
