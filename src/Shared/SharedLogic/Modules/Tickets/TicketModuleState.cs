namespace MorvelLib.SharedLogic.Modules;

/// <summary>The stock of battle tickets and its timers.</summary>
[Record]
public sealed class TicketModuleState
{
    [Key(0)] public int CurrentCount { get; set; }

    /// <summary>When the next ticket regenerates.</summary>
    [Key(1)] public long NextUptick { get; set; }

    [Key(2)] public int AdWatches { get; set; }
    [Key(3)] public long AdWatchResetTick { get; set; }

    /// <summary>Null or empty when no admission refund is pending.</summary>
    [Key(4)] public string? BattleAdmissionRefundId { get; set; }
}
