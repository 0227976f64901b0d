namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Items": one thing that a player can own or earn.</summary>
public sealed record ItemDef
{
    public string Id { get; init; } = "";
    public ItemType ItemType { get; init; }
    public int Rarity { get; init; }
}

/// <summary>A row of "ProductsPopUpInfo": a column holds "TRUE" when the item can come from that source.</summary>
public sealed record ItemSourceDef
{
    /// <summary>The id of the one row that holds the text keys of the sources' names instead.</summary>
    public const string LocalizationKeysId = "_!_localizationKeys";

    public string Id { get; init; } = "";
    public string ShardWorkshop { get; init; } = "";
    public string ShardMega { get; init; } = "";
    public string ShardContainer { get; init; } = "";
    public string Mega { get; init; } = "";
    public string Lab { get; init; } = "";
    public string Container { get; init; } = "";
    public string BPass { get; init; } = "";
    public string OrBuy { get; init; } = "";
    public string OnlyBuy { get; init; } = "";
}
