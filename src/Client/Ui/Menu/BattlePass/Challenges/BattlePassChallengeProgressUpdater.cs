using System.Collections;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Plays the unseen progress of challenge cards, one at a time, and claims what is finished.</summary>
public static class BattlePassChallengeProgressUpdater
{
    private const float DelayBetweenWidgets = .85f;

    /// <param name="completedCallback">Gets each card that has flown away and been claimed.</param>
    public static IEnumerator RefreshRoutine(
        Component routineHost, IEnumerable<ChallengeWidgetController> cards, Element flyAwayTarget,
        Action<ChallengeWidgetController>? completedCallback = null)
    {
        foreach (var card in cards.Where(card => card.HasNews).ToList())
        {
            yield return card.RefreshProgress(routineHost, flyAwayTarget);
            if (card.RewardCanBeTaken)
                completedCallback?.Invoke(card);
            yield return Wait.RealSeconds(DelayBetweenWidgets);
        }
    }

    /// <summary>Marks all progress as seen and claims what is finished, without animation.</summary>
    public static void ClaimExperience(IEnumerable<ChallengeWidgetController> cards)
    {
        foreach (var card in cards)
            card.ClaimExperience();
    }
}
