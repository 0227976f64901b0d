/*
 * Runs the challenge lists of the pass through three kinds of controller: daily cards, available
 * season cards, and groups of season cards still waiting for their start day. Enabling the tab
 * rebuilds all of them and then plays progress, dailies first. Countdowns ask the service for a
 * refresh shortly after they end, and new challenges come back as signals that add cards or
 * collapse a waiting group. Disabling claims whatever is left, and a new season clears the old
 * cards first.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>
/// The daily and season challenges. When shown, it plays what has changed and claims finished challenges one by one;
/// when hidden, it claims the rest at once.
/// </summary>
public sealed class BPChallengesTab : TabContent
{
    /// <summary>Seconds between the end of a countdown and the request, so that the rules agree that it is time.</summary>
    private const float RefreshDelay = 1;

    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    /// <summary>By the day of the season on which they start.</summary>
    private readonly Dictionary<int, UnavailableChallengesController> _UnavailableChallengesControllers = [];

    /// <summary>
    /// Holds DAILY_CHALLENGES_COUNT slots that grow alike, so they share the width equally.
    /// </summary>
    private readonly Row _DailyChallengesContent;
    private readonly Column _LastingAvailableChallengesContent = new(), _UnavailableGroupsTransform = new();
    private readonly Plate _allDone = new(Hue.Slate)
    {
        Height = 216, Flow = Flow.CentredColumn, Gap = Space.Part,
        Children =
        [
            new Icon("check", 64) { Colour = Hue.Lichen },
            new Heading("Menu/UI/Challenges/AllDone") { ForceCase = CapsMode.None, Align = .5f },
        ],
    };

    private readonly Countdown _Timer;

    /// <param name="flyAwayTarget">Where finished cards fly to.</param>
    public BPChallengesTab(Element flyAwayTarget)
    {
        var epics = new ScrollPane(
            new Column
            {
                Padding = new Edges(0, ScrollPane.Margin, Space.Part, Space.Edge),
                Children = [_LastingAvailableChallengesContent, _UnavailableGroupsTransform, _allDone],
            },
            Hue.Ink)
        {
            Inset = new Edges(0, 340, 0, -Space.Edge),
        };
        FinishWidgetAnimationTransform = flyAwayTarget;
        EpicsScrollRect = epics.View;
        IsActive = false;
        Children =
        [
            new Row
            {
                Left = 0, Top = 0, Height = 56, Gap = Space.Part,
                Children =
                [
                    new Heading("Menu/UI/Challenges/Today"),
                    new Body("Menu/UI/Challenges/NewIn") { Colour = Hue.Fog, Lines = 1 },
                    _Timer = new Countdown(TextStyles.Body),
                ],
            },
            _DailyChallengesContent = new Row
            {
                Left = 0, Right = 0, Top = 60, Height = ChallengeDailyWidget.CardSize.Y, Gap = Space.Part,
                Children = [.. Enumerable.Range(0, BattlePassModule.DAILY_CHALLENGES_COUNT).Select(_ => new Element { Grow = 1 })],
            },
            new Heading("Menu/UI/Challenges/ThisSeason") { Left = 0, Top = 292 },
            epics,
        ];
    }

    public Element FinishWidgetAnimationTransform { get; }
    public ScrollView EpicsScrollRect { get; }

    /// <summary>
    /// Created on first use, together with its pool, and kept from then on. The pools need
    /// ResourceCaches from the container, so nothing should read this before the container is
    /// ready.
    /// </summary>
    public DailyChallengesController DailyChallengesController =>
        field ??= new(this, DailyChallengeWidgetPool, _DailyChallengesContent);

    public EpicChallengesController EpicChallengesController =>
        field ??= new(this, EpicChallengeWidgetPool, EpicChallengeHostPool, _LastingAvailableChallengesContent);

    private ResourceCachePool DailyChallengeWidgetPool =>
        field ??= CreatePool(nameof(DailyChallengeWidgetPool), caches => caches.ChallengeDailyWidget);

    private ResourceCachePool EpicChallengeWidgetPool =>
        field ??= CreatePool(nameof(EpicChallengeWidgetPool), caches => caches.ChallengeSeasonWidget);

    private ResourceCachePool EpicChallengeHostPool =>
        field ??= CreatePool(nameof(EpicChallengeHostPool), caches => caches.ChallengeSeasonHost);

    private ResourceCachePool EpicChallengeUnavailableGroupPool =>
        field ??= CreatePool(nameof(EpicChallengeUnavailableGroupPool), caches => caches.EpicChallengeUnavailableGroup);

    /// <summary>Claims every finished challenge that has a card, without animation.</summary>
    public void ClaimAllChallengesExp()
    {
        DailyChallengesController.ClaimAllExp();
        EpicChallengesController.ClaimAllExp();
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassSeasonChangedSignal>(_ => OnSeasonChanged());
        // New dailies and epics are followed only while the tab is enabled; Rebuild in OnEnabled
        // catches up on those that started while it was hidden. The season listener above has no
        // such limit, because old cards must go even from a hidden tab.
        this.ListenWhileEnabled<BattlePassNewDailiesStartedSignal>(_ => OnNewDailies());
        this.ListenWhileEnabled<BattlePassNewEpicsStartedSignal>(signal => OnNewEpics(signal.NewEpics));
    }

    protected override void OnEnabled()
    {
        Rebuild();
        EpicsScrollRect.MoveTo(0);
        _SignalBus.FireSignal(new BattlePassChallengesTabOpenedSignal());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ClaimAllChallengesExp();
    }

    private void Rebuild()
    {
        // Must come first: progress, delayed requests and collapsing groups from before would
        // otherwise go on working with cards that are being replaced. An old collapse, for
        // instance, could end by removing the new entry for the same day.
        StopRoutines();
        DailyChallengesController.Rebuild();
        EpicChallengesController.Rebuild();
        CreateUnavailableGroups();
        StartDailyCountdown();
        StartRoutine(PlayProgress());
    }

    private void CreateUnavailableGroups()
    {
        // Controllers are cleared before the dictionary forgets them; afterwards nothing here
        // could reach their cards to take them away.
        foreach (var controller in _UnavailableChallengesControllers.Values)
            controller.Clear();
        _UnavailableChallengesControllers.Clear();
        // One group for each start day, earliest first. Epics that start on days 15, 8 and 8 give
        // a group of two for day 8, followed by a group of one for day 15.
        foreach (var day in _BattlePassService.UnavailableEpicsOfCurrentSeason.GroupBy(epic => epic.StartDay).OrderBy(day => day.Key))
        {
            var controller = new UnavailableChallengesController(
                this, EpicChallengeUnavailableGroupPool, EpicChallengeWidgetPool, EpicChallengeHostPool, _UnavailableGroupsTransform,
                day.Count());
            controller.Rebuild();
            // The countdown runs to the start of this group's epics. The group is not removed here
            // but in OnNewEpics, once the service has announced them.
            controller.SetupTimer(_BattlePassService.GetEpicStartTime(day.Key), () => RefreshSoon(_BattlePassService.RefreshEpics));
            _UnavailableChallengesControllers.Add(day.Key, controller);
        }
    }

    private ResourceCachePool CreatePool(string name, Func<ResourceCaches, IResourceCacheProvider> templates)
    {
        // Each pool is a named object of its own in the world, not a child of the tab. The
        // delegate picks which template it is filled from.
        var pool = World.Add(new ResourceCachePool { SceneObject = { Name = name } });
        pool.Initialize(templates(ContainerHolder.Container.Require<ResourceCaches>()));
        return pool;
    }

    private void StartDailyCountdown() =>
        _Timer.StartUntil(_BattlePassService.NextDailyChallengesRefreshDateTime, () => RefreshSoon(_BattlePassService.RefreshDailys));

    /// <summary>
    /// Waits in real time, so a changed game speed does not stretch the delay. The flag that
    /// refresh returns is dropped, since new cards come in through the signals or the next Rebuild.
    /// Being a routine of this tab, a waiting request is stopped by Rebuild, which starts the
    /// countdowns anew.
    /// </summary>
    private void RefreshSoon(Func<bool> refresh) => StartRoutine(RoutineUtils.DelayedActionRealtimeTask(RefreshDelay, () => refresh()));

    private IEnumerator PlayProgress()
    {
        // Checked before the animations, so the list is right from the start, and again after
        // them, because claiming the last epic may have left nothing to do.
        ShowWhetherAllIsDone();
        yield return DailyChallengesController.RefreshAllRoutine(FinishWidgetAnimationTransform);
        yield return EpicChallengesController.RefreshAllRoutine(FinishWidgetAnimationTransform);
        ShowWhetherAllIsDone();
    }

    /// <summary>
    /// Only season challenges count: no group may be waiting and no epic unclaimed. The state of
    /// the dailies plays no part.
    /// </summary>
    private void ShowWhetherAllIsDone() =>
        _allDone.IsActive = _UnavailableChallengesControllers.Count == 0 && _BattlePassService.UnClaimedEpicChallenges.Count == 0;

    private void OnNewDailies()
    {
        DailyChallengesController.NewDay();
        // The previous countdown has run to its end, so the timer needs the next refresh time.
        StartDailyCountdown();
    }

    private void OnNewEpics(IReadOnlyList<BattlePassChallengeState> epics)
    {
        // A set, because several new epics may share a start day while their group must collapse
        // only once.
        HashSet<int> startedDays = [];
        foreach (var state in epics)
        {
            var card = EpicChallengesController.AddEpic(state);
            card.Appear(this);
            if (card.Def is BattlePassEpicChallenge epic)
                startedDays.Add(epic.StartDay);
        }

        // Days without a waiting group are left out, since the lookup in RemoveUnavailableGroup
        // would throw for them.
        foreach (int day in startedDays.Where(_UnavailableChallengesControllers.ContainsKey))
            StartRoutine(RemoveUnavailableGroup(day));
    }

    private IEnumerator RemoveUnavailableGroup(int startDay)
    {
        yield return _UnavailableChallengesControllers[startDay].CollapseAndClearRoutine();
        // The entry stays until the collapse has finished, so the group counts as waiting for
        // ShowWhetherAllIsDone until then.
        _UnavailableChallengesControllers.Remove(startDay);
    }

    // The old season's cards must not be claimed against the new season's challenges.
    private void OnSeasonChanged()
    {
        DailyChallengesController.Clear();
        EpicChallengesController.Clear();
        // A tab that is not running needs only the clearing; OnEnabled rebuilds it when it is next
        // shown.
        if (IsRunning)
            Rebuild();
    }
}
