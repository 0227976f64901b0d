using System.Collections;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A group of challenge cards, whose progress is played one card at a time.</summary>
public abstract class ChallengeGroupController
{
    private const float DelayBetweenWidgets = .85f;

    [Dependency] protected readonly ChallengesService _ChallengesService = null!;
    [Dependency] protected readonly BattlePassService _BattlePassService = null!;

    private readonly List<ChallengeWidgetController> _Challenges = [];

    protected ChallengeGroupController(Component routineHost, Element content)
    {
        RoutineHost = routineHost;
        Content = content;
        ContainerHolder.Inject(this);
    }

    public IReadOnlyList<ChallengeWidgetController> Challenges => _Challenges;

    protected Component RoutineHost { get; }
    protected Element Content { get; }

    /// <summary>True while progress is being played.</summary>
    protected bool IsRefreshing { get; private set; }

    public void Rebuild()
    {
        Clear();
        CreateChallenges();
    }

    public void Clear()
    {
        IsRefreshing = false;
        _Challenges.Clear();
        Content.Children = [];
    }

    public void ClaimAllExp() => _Challenges.ForEach(card => card.ClaimExperience());

    public IEnumerator RefreshAllRoutine(Element flyAwayTarget) => RefreshSelectedRoutine(flyAwayTarget, Challenges);

    public IEnumerator RefreshSelectedRoutine(Element flyAwayTarget, IEnumerable<ChallengeWidgetController> cards)
    {
        IsRefreshing = true;
        foreach (var card in cards.Where(card => card.HasNews).ToList())
        {
            yield return card.RefreshProgress(RoutineHost, flyAwayTarget);
            if (card.RewardCanBeTaken)
                OnFlownAway(card);
            yield return Wait.RealSeconds(DelayBetweenWidgets);
        }

        IsRefreshing = false;
    }

    protected abstract void CreateChallenges();

    protected virtual void OnFlownAway(ChallengeWidgetController card) { }

    protected ChallengeWidgetController AddCard(ChallengeInfoWidget widget, Element holder, BattlePassChallengeState state)
    {
        var card = new ChallengeWidgetController(widget, holder as ChallengeHost);
        ContainerHolder.Inject(card);
        Content.SceneObject.AddChild(holder);
        Show(card, state);
        _Challenges.Add(card);
        return card;
    }

    /// <summary>A claimed challenge is shown as a locked card.</summary>
    protected void Show(ChallengeWidgetController card, BattlePassChallengeState state)
    {
        if (state.RewardClaimed)
            card.Setup(null, null, null);
        else
        {
            var def = (BattlePassChallenge)_ChallengesService.GetChallengeDef(state.Id);
            card.Setup(state, _ChallengesService.GetChallengeState(state.Id), def);
        }
    }
}

/// <summary>The row of daily challenges. A claimed one leaves a locked card until the next draw.</summary>
public sealed class DailyChallengesController(Component routineHost, Element content) : ChallengeGroupController(routineHost, content)
{
    /// <summary>The cards by slot.</summary>
    public IReadOnlyList<ChallengeWidgetController> Dailys => Challenges;

    /// <summary>Replaces the cards with the new draw, after any progress that is being played.</summary>
    public void NewDay() => RoutineHost.StartRoutine(NewDayRoutine());

    protected override void CreateChallenges()
    {
        foreach (var state in _BattlePassService.CurrentDailyChallenges)
            AddDaily(state);
    }

    protected override void OnFlownAway(ChallengeWidgetController card)
    {
        card.Setup(null, null, null);
        card.Appear(RoutineHost);
    }

    private ChallengeWidgetController AddDaily(BattlePassChallengeState state)
    {
        var widget = new ChallengeDailyWidget();
        return AddCard(widget, new Element { Grow = 1, Children = [widget] }, state);
    }

    private IEnumerator NewDayRoutine()
    {
        while (IsRefreshing)
            yield return null;

        foreach (var (slot, state) in _BattlePassService.CurrentDailyChallenges.ToList().Index())
        {
            var card = Dailys.ElementAtOrDefault(slot) ?? AddDaily(state);
            yield return card.Widget.DisappearAnimationRoutine();
            Show(card, state);
            card.Appear(RoutineHost);
        }
    }
}

/// <summary>The list of running season challenges, the furthest advanced first.</summary>
public sealed class EpicChallengesController(Component routineHost, Element content) : ChallengeGroupController(routineHost, content)
{
    public ChallengeWidgetController AddEpic(BattlePassChallengeState state)
    {
        var widget = new ChallengeSeasonWidget();
        return AddCard(widget, new ChallengeHost(widget), state);
    }

    protected override void CreateChallenges()
    {
        foreach (var state in _BattlePassService.UnClaimedEpicChallenges.OrderByDescending(ProgressOf))
            AddEpic(state);
    }

    private float ProgressOf(BattlePassChallengeState state) =>
        (float)_ChallengesService.GetChallengeState(state.Id).Progress / _ChallengesService.GetChallengeDef(state.Id).CollectAmount;
}
