namespace MorvelLib.SharedLogic.Modules;

/// <summary>The last claim of one kind of daily reward.</summary>
public interface IDailyRewardStateBase
{
    long LastRewardReceivedTicks { get; set; }

    /// <summary>The reward that was claimed last, or the first one before any claim.</summary>
    string CurrentReward { get; set; }
}

/// <summary>Reads the time of a claim as a date.</summary>
public static class DailyRewardStateBaseExtension
{
    public static DateTime LastRewardReceived(this IDailyRewardStateBase state) => new(state.LastRewardReceivedTicks);
}

/// <summary>The last claim of the main reward, and of each extra one that was ever claimed.</summary>
[Record]
public sealed class DailyRewardModuleState : IDailyRewardStateBase
{
    [Key(0)] public long LastRewardReceivedTicks { get; set; }
    [Key(1)] public string CurrentReward { get; set; } = "";
    [Key(2)] public List<ExtraDailyRewardState>? Extras { get; set; }

    public DateTime LastRewardReceived => new(LastRewardReceivedTicks);
}

/// <summary>The last claim of an extra reward.</summary>
[Record]
public sealed class ExtraDailyRewardState : IDailyRewardStateBase
{
    [Key(0)] public long LastRewardReceivedTicks { get; set; }
    [Key(1)] public string CurrentReward { get; set; } = "";
    [Key(2)] public string RewardType { get; set; } = "";

    public DateTime LastRewardReceived => new(LastRewardReceivedTicks);
}
