/*
 * Reports the player's level and shows a reward window for each level not announced yet. A
 * level-up from the module is scheduled as an event; once it arrives as a PlayerLevelChangedSignal
 * it joins _AnnouncementQueue. TryAnnounceLevel, run after new levels, finished tutorials, loaded
 * scenes and closed windows, shows the head of the queue when nothing blocks it. Closing the
 * window records the level as announced and moves on to the next.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>The player's level and progress towards the next. Level-up windows wait for a menu without a tutorial.</summary>
public sealed class PlayerLevelManagementService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SheduledEventService _SheduledEventService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefDictionary = null!;
    [Dependency] private readonly RemoteConfigService _RemoteConfigService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly AccountExperienceModule _AccountExperienceModule = null!;

    // A level leaves the queue when its window is closed, so that it is announced again if the scene or the game ends first.
    private readonly Queue<PlayerLevelChangedSignal> _AnnouncementQueue = [];
    private string? _announcementWindowId;

    public int CurrentLevel => _AccountExperienceModule.CurrentLevel;

    /// <summary>From 0 to 1; at the highest level it is 1.</summary>
    public float LevelUpProgress => _AccountExperienceModule.IsMaxLevel
        ? 1
        : (float)_AccountExperienceModule.AccumulatedExperience / _AccountExperienceModule.NextLevelExperience;

    /// <summary>What the next windows will show, for all levels that are not announced yet.</summary>
    public IEnumerable<InventoryItemDescriptor> RewardsToAnnounce => _AnnouncementQueue.SelectMany(signal => GetRewards(signal.NewLevel));

    // Queried rather than tracked: a window that is unloaded with its scene never reports a result.
    private bool AnnouncementWindowOpen => _announcementWindowId is { } id && _UIWindowsService.IsScheduled(id);

    /// <summary>
    /// NextScene, when set, outweighs the current scene, so a window is held back while the menu is
    /// about to be left for another scene.
    /// </summary>
    private bool MayAnnounce =>
        (_SceneManager.NextScene ?? _SceneManager.CurrentSceneType) == SceneType.Menu && !_TutorialService.TutorialPendingOrRunning;

    public void Load()
    {
        // Restores levels that were reached but not announced: with AnnouncedLevel 3 and
        // CurrentLevel 5, levels 4 and 5 are queued. Nothing is shown yet; the signals subscribed
        // to below trigger that.
        for (int level = _AccountExperienceModule.AnnouncedLevel + 1; level <= CurrentLevel; level++)
            _AnnouncementQueue.Enqueue(new PlayerLevelChangedSignal(level));

        _SignalBus.Subscribe<PlayerLevelChangedSignal>(PlayerLevelChangedSignalListener, this);
        _SignalBus.Subscribe<TutorialCompleteSignal>(_ => TryAnnounceLevel(), this);
        _SignalBus.Subscribe<SceneLoadEndSignal>(_ => TryAnnounceLevel(), this);
        _AccountExperienceModule.LevelUpDing.Subscribe(BroadcastLevelUp);
        _AccountExperienceModule.UpdateLevelProgress.Subscribe(BroadcastXPUpdate);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        _AccountExperienceModule.LevelUpDing.Unsubscribe(BroadcastLevelUp);
        _AccountExperienceModule.UpdateLevelProgress.Unsubscribe(BroadcastXPUpdate);
    }

    /// <summary>
    /// Goes through the scheduler, not straight to the bus: LevelAnnouncementService, while
    /// registered, handles the event and fires the signal that PlayerLevelChangedSignalListener
    /// queues.
    /// </summary>
    private void BroadcastLevelUp(int level) => _SheduledEventService.ScheduleEvent(new PlayerLevelChangedSignal(level));

    private void BroadcastXPUpdate(int newXPAmount) => _SignalBus.FireSignal(new PlayerLevelProgressChangedSignal(newXPAmount));

    private void PlayerLevelChangedSignalListener(PlayerLevelChangedSignal signal)
    {
        _AnnouncementQueue.Enqueue(signal);
        TryAnnounceLevel();
    }

    private void TryAnnounceLevel()
    {
        if (!AnnouncementWindowOpen && MayAnnounce && _AnnouncementQueue.TryPeek(out var signal))
            DisplayAnnouncementWindow(signal);
    }

    private void DisplayAnnouncementWindow(PlayerLevelChangedSignal signal)
    {
        var rewards = GetRewards(signal.NewLevel).Select(item => new InventoryItemWidgetData(item, showInfo: true, fullRP: false));
        var announcement = new RewardsWindowSetupData([.. rewards], "Menu/RewardWindow/Newlevel")
        {
            TitleNumber = signal.NewLevel, Note = DescribeUnlocks(signal.NewLevel), Sound = "LevelUp",
        };
        // The id is kept for AnnouncementWindowOpen, which blocks a second window for the same
        // head of the queue.
        _announcementWindowId = _UIWindowsService.ScheduleWindowOpening<RewardsWindow, RewardsWindowResult>(
            QVWindowParameters.LevelRewardWindow, new SetupDataContainer().Set(announcement), OnAnnouncementClosed);
    }

    /// <summary>
    /// Rewards are looked up under the level before the new one, so reaching level 5 reads
    /// GetLevelRewards(4). A reward whose item is missing from the dictionary throws.
    /// </summary>
    private IEnumerable<InventoryItemDescriptor> GetRewards(int newLevel) => _AccountExperienceModule.GetLevelRewards(newLevel - 1)
        .Select(reward => new InventoryItemDescriptor(_ItemDefDictionary[reward.ItemId], reward.Count, itemState: null));

    private string DescribeUnlocks(int level)
    {
        // Compares for equality, so a place is named at the one level that opens it: a required
        // level of 5 is mentioned at 5, but not at 6.
        var names = LevelUnlocks.Places
            .Where(place => _RemoteConfigService.GetValue<int>(place.LevelKey) == level)
            .Select(place => _Localization.Get(place.NameKey))
            .ToList();
        return names.Count == 0 ? "" : _Localization.Format("Menu/RewardWindow/NowOpen", string.Join(", ", names));
    }

    private void OnAnnouncementClosed(RewardsWindowResult result)
    {
        EngineLog.Info($"{result}");
        // New levels join at the tail and one window is open at a time, so the head is still the
        // level just shown. It is dequeued before the next attempt, which would otherwise show it
        // again.
        SharedLogicCommand.AccountExperienceModule.LevelAnnounced(_AnnouncementQueue.Dequeue().NewLevel);
        TryAnnounceLevel();
    }
}
