namespace MorvelLib.SharedLogic.Modules;

/// <summary>The player's balances, by currency id.</summary>
[Record]
public sealed class CurrencyModuleState
{
    [Key(0)] public SortedDictionary<string, CurrencyState> CurrencyStates { get; init; } = new(StringComparer.Ordinal);
}

/// <summary>The balance of one currency.</summary>
[Record]
public sealed class CurrencyState
{
    [Key(0)] public long Count { get; set; }

    /// <summary>The starting balance and everything added since.</summary>
    [Key(1)] public long TotalEarned { get; set; }
}
