namespace MorvelLib.SharedLogic.Modules;

/// <summary>What a battle is worth, as the end screen shows it.</summary>
[Record]
public sealed class BattleRewardSummary
{
    [Key(0)] public BattleRewardDescription Normal { get; set; } = new();
    [Key(1)] public BattleRewardDescription Doubled { get; set; } = new();
    [Key(2)] public LeagueChangeForecast LeagueChangeForecast { get; set; } = new();
}

/// <summary>The amounts of a battle's reward.</summary>
[Record]
public sealed class BattleRewardDescription
{
    [Key(0)] public int XPReward { get; set; }
    [Key(1)] public int SoftReward { get; set; }
    [Key(2)] public int HardReward { get; set; }
    [Key(3)] public int KeysReward { get; set; }
    [Key(4)] public int HolidayPointsReward { get; set; }

    public BattleRewardDescription Times(int factor) => new()
    {
        XPReward = XPReward * factor,
        SoftReward = SoftReward * factor,
        HardReward = HardReward * factor,
        KeysReward = KeysReward * factor,
        HolidayPointsReward = HolidayPointsReward * factor,
    };

    public override string ToString() =>
        $"BattleRewardDescription XPReward {XPReward} SoftReward {SoftReward} HardReward {HardReward} KeysReward {KeysReward}";
}

/// <summary>What a battle does to the rating.</summary>
[Record]
public sealed class LeagueChangeForecast
{
    /// <summary>Null for a battle that does not count for the rating.</summary>
    [Key(0)] public int? RatingOffset { get; set; }

    /// <summary>The rating after the change.</summary>
    [Key(1)] public int RatingValue { get; set; }
}
