namespace Brakmoor.ContentTool;

/// <summary>The files below stats/ that say what is sold and given away. The game reads only the pages made from them.</summary>
public sealed class Economy(string folder)
{
    public List<ItemDef> Goods { get; } = Read<ItemDef>(folder, "goods");
    public List<ShopRow> Shop { get; } = Read<ShopRow>(folder, "shop");
    public List<LootRow> Loot { get; } = Read<LootRow>(folder, "loot");
    public List<GiftRow> Gifts { get; } = Read<GiftRow>(folder, "gifts");
    public List<PassRow> Pass { get; } = Read<PassRow>(folder, "pass");
    public List<SeasonRow> Seasons { get; } = Read<SeasonRow>(folder, "seasons");

    private static List<T> Read<T>(string folder, string name) => JsonTable.Read<List<T>>(Path.Combine(folder, $"{name}.json"));
}

/// <summary>A product that is no part and no shard, with its price in the game or in money.</summary>
public sealed record ShopRow(string Product, Dictionary<string, int> Items, Dictionary<string, int> Price, float Dollars = 0);

/// <summary>A chance in a chest: either an item, or the shards of a whole rarity that share the chance.</summary>
public sealed record LootRow(string Pool, int Chance, int Count, string Item = "", int Shards = 0);

/// <summary>Given for completing one level, or with Every for each so many levels; More is added for each level already done.</summary>
public sealed record GiftRow(string Item, int Count, int Level = 0, int Every = 0, int More = 0);

/// <summary>A level of the pass, on both tracks.</summary>
public sealed record PassRow(int Level, string Free, int FreeCount, string Premium, int PremiumCount, bool Auto = false);

/// <summary>What a month's pass shows off: its premium track ends in the chassis and has the weapon half-way.</summary>
public sealed record SeasonRow(string Season, string Chassis, string Weapon);
