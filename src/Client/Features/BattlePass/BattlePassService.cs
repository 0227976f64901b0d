using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>The monthly pass: its level, challenges and rewards. The other parts of the class sell it and change the season.</summary>
public sealed partial class BattlePassService : ILoadableService, IUnloadableService
{
    public const string RequiredLevelKey = "BP_required_level";

    private static readonly WindowParameters _BattlePassWindowParameters =
        new(WindowParameters.NormalPriority - 1, BackButtonSupported: true, BackgroundButtonSupported: true, Only: true);

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly BattlePassModule _BattlePassModule = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevel = null!;
    [Dependency] private readonly RemoteConfigService _RemoteConfig = null!;
    [Dependency] private readonly Dictionary<string, BattlePassSeasonDef> _SeasonDefDict = null!;
    [Dependency] private readonly List<BattlePassLevelDef> _LevelDefs = null!;
    [Dependency] private readonly Dictionary<string, BattlePassRewardDef> _LevelRewardDefsDict = null!;
    [Dependency] private readonly Dictionary<string, BattlePassDailyChallenge> _BattlePassDailyChallenges = null!;
    [Dependency] private readonly Dictionary<string, BattlePassEpicChallenge> _BattlePassEpicChallenges = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemsDefsDict = null!;

    public bool BattlePassAvailable => _PlayerLevel.CurrentLevel >= _RemoteConfig.GetValue<int>(RequiredLevelKey);
    public bool HasPremium => _BattlePassModule.HasPremium;

    /// <summary>Null before the player's first season.</summary>
    public string? CurrentSeasonId => _BattlePassModule.CurrentSeason;

    public bool HasSeason => !string.IsNullOrEmpty(CurrentSeasonId);
    public bool AnySeasonStarted => HasSeason;

    /// <summary>The month of the current season; before the first one, the current month.</summary>
    public int CurrentSeasonMonth => _SeasonDefDict.GetValueOrDefault(CurrentSeasonId ?? "")?.MonthNumber ?? Now.Month;

    /// <summary>The end of the season in UTC ticks; 0 before the first one.</summary>
    public long SeasonEndTimeSpan => _BattlePassModule.SeasonEndTimeSpan;

    /// <summary>Whether another season is due. After a wrong clock has been put right, that may be an earlier one.</summary>
    public bool SeasonEnd => _BattlePassModule.NeedsSeasonSwitch(Now);

    /// <summary>In seconds; negative after the end.</summary>
    public double SeasonTimeLeft => TimeSpan.FromTicks(SeasonEndTimeSpan - Now.Ticks).TotalSeconds;

    public int CurrentLevel => _BattlePassModule.GetCurrentLvl();
    public int CurrentBPExperience => _BattlePassModule.AccumulatedExperience;
    public int MaxBPExperience => _BattlePassModule.MaxBattlePassExperience;
    public float NormilizedBPExperience => (float)CurrentBPExperience / MaxBPExperience;
    public IReadOnlyList<BattlePassRewardDef> AllCurrentSeasonRewards => _BattlePassModule.AllCurrentSeasonRewards ?? [];

    public IReadOnlyList<BattlePassChallengeState> CurrentDailyChallenges => _BattlePassModule.CurrentDailyChallenges;
    public IReadOnlyList<BattlePassChallengeState> CurrentEpicChallenges => _BattlePassModule.CurrentEpicChallenges;
    public List<BattlePassChallengeState> UnClaimedDailyChallenges => [.. CurrentDailyChallenges.Where(state => !state.RewardClaimed)];
    public List<BattlePassChallengeState> UnClaimedEpicChallenges => [.. CurrentEpicChallenges.Where(state => !state.RewardClaimed)];
    public List<BattlePassEpicChallenge> AllEpicChallengesOfCurrentSeason => _BattlePassModule.AllEpicChallengesOfCurrentSeason;
    public List<BattlePassEpicChallenge> UnavailableEpicsOfCurrentSeason => _BattlePassModule.AllUnavailableEpicChallengesOfCurrentSeason;
    public DateTime NextDailyChallengesRefreshDateTime => new(_BattlePassModule.NextDailyChallengesRefreshTicks, DateTimeKind.Utc);
    public bool DailyChallengesUpdateAvailable => Now > NextDailyChallengesRefreshDateTime;
    public bool EpicChallengesUpdateAvailable => UnavailableEpicsOfCurrentSeason.Exists(epic => Now > GetEpicStartTime(epic.StartDay));

    private DateTime Now => _SharedTimeService.UtcNow;

    public void Load()
    {
        BattlePassAgeFraction = HasPremium ? 1 : 0;
        _BattlePassModule.BattlePassExperienceChanged.Subscribe(OnExperienceChanged);
        _BattlePassModule.BattlePassLevelChanged.Subscribe(OnLevelChanged);
        _BattlePassModule.BattlePassPremiumReceived.Subscribe(OnPremiumReceived);
        _BattlePassModule.NewDailiesStarted.Subscribe(OnNewDailiesStarted);
        _BattlePassModule.NewEpicsStarted.Subscribe(OnNewEpicsStarted);
        _BattlePassModule.BattlePassRewardClaimed.Subscribe(OnRewardClaimed);
        _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(signal => OnGate(signal.Gate), this);
        _SignalBus.Subscribe<BuyBattlePassButtonPressedSignal>(_ => OpenBuyPassWindow(), this);
    }

    public void Unload()
    {
        _BattlePassModule.BattlePassExperienceChanged.Unsubscribe(OnExperienceChanged);
        _BattlePassModule.BattlePassLevelChanged.Unsubscribe(OnLevelChanged);
        _BattlePassModule.BattlePassPremiumReceived.Unsubscribe(OnPremiumReceived);
        _BattlePassModule.NewDailiesStarted.Unsubscribe(OnNewDailiesStarted);
        _BattlePassModule.NewEpicsStarted.Unsubscribe(OnNewEpicsStarted);
        _BattlePassModule.BattlePassRewardClaimed.Unsubscribe(OnRewardClaimed);
        _SignalBus.UnSubscribeFromAll(this);
    }

    /// <summary>Returns "none" if the month has no season.</summary>
    public string GetSeasonId(int month) => _SeasonDefDict.Values.FirstOrDefault(season => season.MonthNumber == month)?.Id ?? "none";

    /// <summary>Returns 0 for a level that does not exist.</summary>
    public int GetLevelRequiredExperience(int level) => _LevelDefs.Find(row => row.Level == level)?.RequiredXP ?? 0;

    /// <summary>When the epic challenges of a day of the season open; the first day is 0.</summary>
    public DateTime GetEpicStartTime(int startDay) => new DateTime(_BattlePassModule.CurrentSeasonStartTime).AddDays(startDay);

    public bool IsBattlePassChallenge(string challengeId) =>
        _BattlePassDailyChallenges.ContainsKey(challengeId) || _BattlePassEpicChallenges.ContainsKey(challengeId);

    public bool GetBattlePassRewardClaimed(string rewardId) => _BattlePassModule.RewardCollected(rewardId);

    public bool GetBattlePassRewardAvailable(string rewardId)
    {
        var reward = _LevelRewardDefsDict[rewardId];
        return !GetBattlePassRewardClaimed(rewardId) && (HasPremium || !reward.IsPremium) && CurrentLevel >= reward.Level;
    }

    public List<BattlePassRewardDef> BestRewardExamples() => [.. AllCurrentSeasonRewards.Where(reward => reward.IsFeatured)];

    /// <summary>The uncollected rewards of both tracks up to the player's level.</summary>
    public List<BattlePassRewardDef> GetPengingRewards() =>
        [.. AllCurrentSeasonRewards.Where(reward => reward.Level <= CurrentLevel && !GetBattlePassRewardClaimed(reward.Id))];

    public InventoryItemWidgetData MakeWidgetData(BattlePassRewardDef reward) =>
        new(new InventoryItemDescriptor(_ItemsDefsDict[reward.ItemId], reward.Count, itemState: null), showInfo: true, fullRP: false);

    public ItemType GetRewardType(BattlePassRewardDef reward) => _ItemsDefsDict.GetValueOrDefault(reward.ItemId)?.ItemType ?? ItemType.None;

    public bool ClaimBattlePassReward(string rewardId) =>
        SharedLogicCommand.BattlePassModule.TakeReward(rewardId, showItemReceivedWindow: false, autoClaimed: false);

    public bool ClaimChallengeReward(string challengeId)
    {
        bool isClaimed = SharedLogicCommand.BattlePassModule.ClaimChallengeReward(challengeId);
        if (isClaimed)
            _SignalBus.FireSignal(new BattlePassChallengeRewardClaimedSignal(challengeId));
        return isClaimed;
    }

    public bool RefreshDailys() => !SeasonEnd && SharedLogicCommand.BattlePassModule.RefreshDailyChallenges();

    // The command throws without a season that the tables know.
    public bool RefreshEpics() =>
        !SeasonEnd && _SeasonDefDict.ContainsKey(CurrentSeasonId ?? "") && SharedLogicCommand.BattlePassModule.RefreshEpicChallenges();

    private void OnExperienceChanged(int total, int added) =>
        _SignalBus.FireSignal(new BattlePassExperienceChangedSignal(total, added, CurrentLevel));

    private void OnLevelChanged(int previous, int level) => _SignalBus.FireSignal(new BattlePassLevelChangedSignal(previous, level));

    private void OnNewDailiesStarted(List<BattlePassChallengeState> dailies) =>
        _SignalBus.FireSignal(new BattlePassNewDailiesStartedSignal([.. dailies]));

    private void OnNewEpicsStarted(List<BattlePassChallengeState> epics) =>
        _SignalBus.FireSignal(new BattlePassNewEpicsStartedSignal(epics));

    private void OnRewardClaimed(string rewardId, bool autoClaimed)
    {
        var reward = _LevelRewardDefsDict[rewardId];
        _SignalBus.FireSignal(new BattlePassRewardTakenSignal(rewardId, reward.ItemId, reward.Count));
        if (HasPremium || autoClaimed)
            AnnounceClaim();
        else
            ShowFeatureWindow(reward, AnnounceClaim);

        void AnnounceClaim() =>
            _SignalBus.FireSignal(new BattlePassRewardClaimedSignal(rewardId, reward.ItemId, reward.Count, reward.IsPremium));
    }
}
