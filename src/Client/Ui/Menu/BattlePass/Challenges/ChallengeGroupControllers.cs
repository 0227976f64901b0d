/*
 * Keeps the cards of a challenge group in step with the challenge services: the base class owns
 * the card list, and the subclasses here fill it with daily slots or season rows. Rebuild empties
 * the list and calls the subclass's CreateChallenges, where each new card goes through AddCard and
 * gets its content from Show. The constructor makes no cards, so a group stays empty until Rebuild
 * or another adding call. Progress is played by routines that the caller runs, and for the dailies
 * a flag holds back a new draw until they are done.
 */
using System.Collections;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A group of challenge cards.</summary>
public abstract class ChallengeGroupController
{
    [Dependency] protected readonly ChallengesService _ChallengesService = null!;
    [Dependency] protected readonly BattlePassService _BattlePassService = null!;

    private readonly List<ChallengeWidgetController> _Challenges = [];

    protected ChallengeGroupController(Component routineHost, Element content)
    {
        RoutineHost = routineHost;
        Content = content;
        // These controllers are plain objects, so they ask for their dependencies themselves;
        // CreateChallenges and Show read those fields.
        ContainerHolder.Inject(this);
    }

    public IReadOnlyList<ChallengeWidgetController> Challenges => _Challenges;

    protected Component RoutineHost { get; }
    protected Element Content { get; }

    public virtual void Rebuild()
    {
        // CreateChallenges only appends. Without clearing first, old cards would stay in the list,
        // and the dailies, which pick a slot by the card count, would start at the wrong one.
        Clear();
        CreateChallenges();
    }

    /// <summary>Returns all cards to their pools.</summary>
    public virtual void Clear()
    {
        // The cards are pushed to their pools before the list forgets them, since the list is what
        // Clear finds them by.
        _Challenges.ForEach(card => card.Clear());
        _Challenges.Clear();
    }

    public void ClaimAllExp() => BattlePassChallengeProgressUpdater.ClaimExperience(Challenges);

    /// <summary>
    /// Goes through the virtual method, so an override also governs a full refresh.
    /// </summary>
    public IEnumerator RefreshAllRoutine(Element flyAwayTarget) => RefreshSelectedRoutine(flyAwayTarget, Challenges);

    /// <summary>
    /// Passes no callback, so a claimed card stays in Challenges, faded out, until the group is
    /// cleared or rebuilt.
    /// </summary>
    public virtual IEnumerator RefreshSelectedRoutine(Element flyAwayTarget, IEnumerable<ChallengeWidgetController> cards) =>
        BattlePassChallengeProgressUpdater.RefreshRoutine(RoutineHost, cards, flyAwayTarget);

    protected abstract void CreateChallenges();

    protected void AddCard(ChallengeWidgetController card, Element parent)
    {
        card.SetParent(parent);
        _Challenges.Add(card);
    }

    /// <summary>A claimed challenge is shown as a locked card.</summary>
    protected void Show(ChallengeWidgetController card, BattlePassChallengeState state)
    {
        if (state.RewardClaimed)
        {
            card.Lock();
            return;
        }

        // The cast throws if the definition is of another kind; a claimed challenge returns above
        // and is not looked up.
        var def = (BattlePassChallenge)_ChallengesService.GetChallengeDef(state.Id);
        card.Setup(state, _ChallengesService.GetChallengeState(state.Id), def);
    }
}

/// <summary>The daily challenges, one in each slot. A claimed one leaves a locked card until the next draw.</summary>
public sealed class DailyChallengesController(Component routineHost, ResourceCachePool widgetPool, Element content)
    : ChallengeGroupController(routineHost, content)
{
    /// <summary>
    /// True while a refresh is being played; NewDayRoutine polls it.
    /// </summary>
    private bool _ProgressRefreshing;

    /// <summary>The cards by slot.</summary>
    public IReadOnlyList<ChallengeWidgetController> Dailys => Challenges;

    public override void Rebuild()
    {
        base.Rebuild();
        // A refresh that was stopped midway never reaches the line that lowers the flag, and
        // NewDayRoutine would then wait forever.
        _ProgressRefreshing = false;
    }

    /// <summary>Replaces the cards with the new draw, after any progress that is being played.</summary>
    public void NewDay() => RoutineHost.StartRoutine(NewDayRoutine());

    public override IEnumerator RefreshSelectedRoutine(Element flyAwayTarget, IEnumerable<ChallengeWidgetController> cards)
    {
        // As this is an iterator, the flag goes up when the routine first runs, not when the
        // method is called.
        _ProgressRefreshing = true;
        yield return BattlePassChallengeProgressUpdater.RefreshRoutine(RoutineHost, cards, flyAwayTarget, ShowLocked);
        _ProgressRefreshing = false;
    }

    protected override void CreateChallenges()
    {
        foreach (var state in _BattlePassService.CurrentDailyChallenges)
            Show(AddDaily(), state);
    }

    private void ShowLocked(ChallengeWidgetController card)
    {
        // Locking also resets position, scale and alpha, which brings the card back from the
        // flight's target before it unfolds in its slot.
        card.Lock();
        card.Appear(RoutineHost);
    }

    private ChallengeWidgetController AddDaily()
    {
        var card = new ChallengeWidgetController(widgetPool, ChallengeDailyWidget.TemplateName);
        // The count is read before the card is added, so the first card goes to child 0 and the
        // next to child 1. Content must already have a child for each daily challenge.
        AddCard(card, Content.Children[Dailys.Count].Require<Element>());
        return card;
    }

    private IEnumerator NewDayRoutine()
    {
        while (_ProgressRefreshing)
            yield return null;

        // Copied because the loop spans many frames, in which the source collection may change.
        foreach (var (slot, state) in _BattlePassService.CurrentDailyChallenges.ToList().Index())
        {
            // Reuses the slot's card. With three cards and four challenges, slot 3 finds none and
            // AddDaily fills child 3.
            var card = Dailys.ElementAtOrDefault(slot) ?? AddDaily();
            // The old content must be gone before Show replaces it. Appear is started but not
            // awaited, so the next slot folds while this one unfolds.
            yield return card.Widget.DisappearAnimationRoutine();
            Show(card, state);
            card.Appear(RoutineHost);
        }
    }
}

/// <summary>The list of running season challenges, the furthest advanced first.</summary>
public sealed class EpicChallengesController(
    Component routineHost, ResourceCachePool widgetPool, ResourceCachePool hostPool, Element content)
    : ChallengeGroupController(routineHost, content)
{
    /// <summary>
    /// Adds the card to the end of Challenges whatever its progress; only CreateChallenges sorts.
    /// </summary>
    public ChallengeWidgetController AddEpic(BattlePassChallengeState state)
    {
        var card = new ChallengeWidgetController(widgetPool, ChallengeSeasonWidget.TemplateName, hostPool);
        AddCard(card, Content);
        Show(card, state);
        return card;
    }

    protected override void CreateChallenges()
    {
        foreach (var state in _BattlePassService.UnClaimedEpicChallenges.OrderByDescending(ProgressOf))
            AddEpic(state);
    }

    /// <summary>
    /// The cast keeps the fraction: 30 of 40 gives .75 and ranks above 10 of 20 with .5.
    /// </summary>
    private float ProgressOf(BattlePassChallengeState state) =>
        (float)_ChallengesService.GetChallengeState(state.Id).Progress / _ChallengesService.GetChallengeDef(state.Id).CollectAmount;
}
