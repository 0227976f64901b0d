namespace MorvelLib.SharedLogic.Modules;

/// <summary>The workshop's benches, and the boosts that watching an advertisement can give.</summary>
[Record]
public sealed class WorkshopModuleState
{
    /// <summary>Only the slots that a command has touched.</summary>
    [Key(0)] public List<WorkshopSlotState> SlotStates { get; init; } = [];

    [Key(1)] public long AdBoostChargeGainTick { get; set; }
    [Key(2)] public int AdBoostChargeAvailable { get; set; }
}

/// <summary>One bench and its current or last run.</summary>
[Record]
public sealed class WorkshopSlotState
{
    [Key(0)] public string Id { get; init; } = "";
    [Key(1)] public bool IsUnlocked { get; set; }

    /// <summary>Kept after the shards were collected, so that the run can be repeated.</summary>
    [Key(2)] public string? RecipeId { get; set; } = "";

    [Key(3)] public long ProductionFinishTick { get; set; }
    [Key(4)] public int AdBoostCount { get; set; }
    [Key(5)] public long AdBoostCooldownTick { get; set; }

    /// <summary>Also true when there is no run.</summary>
    [Key(6)] public bool ItemCollected { get; set; } = true;

    /// <summary>What the run cost. Older profiles lack it; it is filled in when they are loaded.</summary>
    [Key(7)] public InventoryItemData? Cost { get; set; }
}
