using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The locked cards of the season challenges that open on one day, below a countdown.</summary>
public sealed class ChallengeUnavailableGroup : Column
{
    private readonly CanvasGroup _fade = new();

    public ChallengeUnavailableGroup(int cardCount)
    {
        Components = [_fade];
        Children =
        [
            new Row
            {
                Height = 56, Gap = 12,
                Children = [new Label("Menu/UI/Challenges/MoreIn") { Colour = Hue.Fog }, Timer],
            },
            .. Enumerable.Range(0, cardCount).Select(_ => new ChallengeHost(LockedCard())),
        ];
    }

    public Countdown Timer { get; } = new(TextStyles.Label) { Colour = Hue.Fog };

    public IEnumerator CollapseAndDissapearedRoutine()
    {
        Clips = true;
        StartRoutine(FadeAndScaleAnimation.AnimateRoutine(_fade, 1, 0));
        yield return LayoutElementHeightAnimation.AnimateRoutine(this, Height, 0);
        Destroy();
    }

    private static ChallengeSeasonWidget LockedCard()
    {
        var card = new ChallengeSeasonWidget();
        card.Setup(null, null, null);
        return card;
    }
}
