namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "Currencies": a currency and the balance that a player starts with.</summary>
public sealed record CurrencyDef
{
    public string Id { get; init; } = "";
    public int DefaultCount { get; init; }
}

/// <summary>A row of "CurrencyCodes": the symbol shown beside store prices for a code such as "USD".</summary>
public sealed record CurrencyCodeDef
{
    public string Id { get; init; } = "";
    public string UnicodeArialSymbol { get; init; } = "";
}
