using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>The pass has gained experience. The total and level are the new values.</summary>
public readonly record struct BattlePassExperienceChangedSignal(int TotalExperience, int Added, int Level);

/// <summary>The pass has levelled up. Fired once per level gained.</summary>
public readonly record struct BattlePassLevelChangedSignal(int LastLevel, int NewLevel);

/// <summary>The player has bought the next level.</summary>
public readonly record struct BattlePassLevelPurchasedSignal(InventoryItemData? Price);

/// <summary>The player owns the premium pass now.</summary>
public readonly record struct BattlePassPremiumReceivedSignal;

/// <summary>A reward has been given.</summary>
public readonly record struct BattlePassRewardTakenSignal(string RewardId, string RewardItemId, int RewardItemCount);

/// <summary>A reward has been given, and the premium promotion that may follow it has closed.</summary>
public readonly record struct BattlePassRewardClaimedSignal(string RewardId, string RewardItemId, int RewardItemCount, bool IsPremium);

/// <summary>A new day's challenges have begun.</summary>
public readonly record struct BattlePassNewDailiesStartedSignal(IReadOnlyList<BattlePassChallengeState> NewDailys);

/// <summary>Further epic challenges have begun.</summary>
public readonly record struct BattlePassNewEpicsStartedSignal(IReadOnlyList<BattlePassChallengeState> NewEpics);

/// <summary>The player has claimed the reward of a challenge.</summary>
public readonly record struct BattlePassChallengeRewardClaimedSignal(string ChallengeId);

/// <summary>Another season has begun.</summary>
public readonly record struct BattlePassSeasonChangedSignal(string? OldSeasonId, string NewSeasonId);
