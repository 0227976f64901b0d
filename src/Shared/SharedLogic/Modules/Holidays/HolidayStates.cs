namespace MorvelLib.SharedLogic.Modules;

/// <summary>The current holiday and the player's progress in it.</summary>
[Record]
public sealed class HolidayModuleState
{
    [Key(0)] public string? CurrentHolidayId { get; set; }
    [Key(1)] public int HolidayProgress { get; set; }

    /// <summary>The next free points can be claimed after this tick.</summary>
    [Key(2)] public long FreePointsTimeOfEnd { get; set; }

    [Key(3)] public List<int> CompletedCostSteps { get; set; } = [];

    /// <summary>Other holidays in which the player has progress. None has such a list itself.</summary>
    [Key(4)] public List<HolidayModuleState>? LeftHolidays { get; set; }
}

/// <summary>Points for purchases save nothing.</summary>
[Record]
public sealed class HolidayInappPointsState;

/// <summary>How many rating battles in a row have brought no holiday currency.</summary>
[Record]
public sealed class HolidayRewardModuleState
{
    [Key(0)] public int FailedGenerationsCount { get; set; }
}
