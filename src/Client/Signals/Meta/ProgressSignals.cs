using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>The player has reached a level. Fired once per level gained.</summary>
public readonly record struct PlayerLevelChangedSignal(int NewLevel);

/// <summary>The experience towards the next level has changed. It is 0 at the max level.</summary>
public readonly record struct PlayerLevelProgressChangedSignal(int NewXPAmount);

/// <summary>The player's rating has changed.</summary>
public readonly record struct LeagueRatingChangedSignal(int OldRating, int NewRating);

/// <summary>The player is in another division.</summary>
public readonly record struct LeagueIdChangedSignal(int OldId, int NewId);

/// <summary>The player has claimed a daily reward. The signal keeps its own copy of the list.</summary>
public readonly record struct DailyRewardClaimedSignal(IReadOnlyList<InventoryItemData> Rewards, string RewardId)
{
    public IReadOnlyList<InventoryItemData> Rewards { get; } = [.. Rewards];
}

/// <summary>The next holiday event has taken over.</summary>
public readonly record struct HolidayEventUpgradedSignal;

/// <summary>A challenge has started tracking progress.</summary>
public readonly record struct ChallengeStartedSignal(string Id);

/// <summary>A challenge has made progress.</summary>
public readonly record struct ChallengeUpdatedSignal(string Id, int Progress, bool Completed);

/// <summary>A challenge has stopped tracking progress.</summary>
public readonly record struct ChallengeCanceledSignal(string Id);
