/*
 * Carries the holiday commands. Collecting step rewards takes the addProgress flag and
 * transferring a reward takes its cost; the others have no arguments.
 */
namespace S;

[Record]
public sealed class HolidayModule_UpgradeForNextEvent;

[Record]
public sealed class HolidayModule_GetFreePoints;

[Record]
public sealed class HolidayModule_AddProgress;

[Record]
public sealed class HolidayModule_CollectAllCompletedStepsRewards
{
    [Key(1)] public bool addProgress { get; set; }
}

[Record]
public sealed class HolidayModule_TransferHolidayReward
{
    [Key(1)] public int rewardCost { get; set; }
}
