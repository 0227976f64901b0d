namespace MorvelLib.SharedLogic.Modules;

/// <summary>A row of "WorkshopSlots": a bench that opens by itself at a level, or has to be bought or granted.</summary>
public sealed record WorkshopSlotDef
{
    public string Id { get; init; } = "";
    public int LevelRequired { get; init; }
    public bool IsAutoOpen { get; init; }
    public string AdditionalLockReason { get; init; } = "";
}

/// <summary>A row of "WorkshopReciepies": what one run costs, how long it takes and how many shards it makes.</summary>
public sealed record WorkshopRecipeDef
{
    public string Id { get; init; } = "";
    public string ShardId { get; init; } = "";
    public int ProducedCount { get; init; }
    public int DurationSeconds { get; init; }
    public int AdBoostSeconds { get; init; }
    public string ProductionCostCurrencyId { get; init; } = "";
    public int ProductionCostCurrencyAmount { get; init; }
}
