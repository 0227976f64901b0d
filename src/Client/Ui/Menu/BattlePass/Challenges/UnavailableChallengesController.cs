/*
 * Shows challenges that have yet to start as a pooled group with a countdown header and a given
 * number of locked cards. Rebuild makes the group, and only then can SetupTimer start its
 * countdown; CollapseAndClearRoutine folds everything up and gives it back.
 */
using System.Collections;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season challenges that start on one day: locked cards below a countdown.</summary>
public sealed class UnavailableChallengesController(
    Component routineHost, ResourceCachePool groupPool, ResourceCachePool widgetPool, ResourceCachePool hostPool, Element content,
    int challengeCount)
    : ChallengeGroupController(routineHost, content)
{
    private ChallengeUnavailableGroup? _ChallengeUnavailableGroup;

    public override void Clear()
    {
        base.Clear();
        if (_ChallengeUnavailableGroup != null)
            groupPool.Push(_ChallengeUnavailableGroup, ChallengeUnavailableGroup.TemplateName);
        // Null marks the group as returned, so a second Clear does not push it twice.
        _ChallengeUnavailableGroup = null;
    }

    /// <summary>
    /// Does nothing without a group, and onStarted is then never called.
    /// </summary>
    public void SetupTimer(DateTime start, Action onStarted) => _ChallengeUnavailableGroup?.Timer.StartUntil(start, onStarted);

    /// <summary>Folds the group up and returns it to its pools.</summary>
    public IEnumerator CollapseAndClearRoutine()
    {
        if (_ChallengeUnavailableGroup == null)
            yield break;

        // The cards only start folding here. The awaited header fold takes equally long, so the
        // cards are not pooled in mid-animation.
        foreach (var card in Challenges)
            card.Collapse();
        yield return _ChallengeUnavailableGroup.CollapseAndDissapearedRoutine();
        Clear();
    }

    protected override void CreateChallenges()
    {
        _ChallengeUnavailableGroup = groupPool.Pop<ChallengeUnavailableGroup>(ChallengeUnavailableGroup.TemplateName)!;
        Content.SceneObject.AddChild(_ChallengeUnavailableGroup);
        _ChallengeUnavailableGroup.Setup();
        for (int made = 0; made < challengeCount; made++)
        {
            var card = new ChallengeWidgetController(widgetPool, ChallengeSeasonWidget.TemplateName, hostPool);
            AddCard(card, _ChallengeUnavailableGroup.ChallengesContent);
            card.Lock();
        }
    }
}
