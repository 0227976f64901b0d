using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The season challenges that start on one day: a header with a countdown, and room for their cards.</summary>
public sealed class ChallengeUnavailableGroup : Column
{
    public const string TemplateName = "ChallengeGroup_Season";

    private const float _HeaderStartHeight = 56;

    private readonly CanvasGroup _headerFade = new();
    private readonly Row Header;

    [Template($"{ChallengeInfoWidget.Folder}/{TemplateName}")]
    public ChallengeUnavailableGroup() => Children =
    [
        Header = new Row
        {
            Gap = 12, Components = [_headerFade], Children = [new Label("Menu/UI/Challenges/MoreIn") { Colour = Hue.Fog }, Timer],
        },
        ChallengesContent,
    ];

    public Countdown Timer { get; } = new(TextStyles.Label) { Colour = Hue.Fog };

    /// <summary>The parent of the cards.</summary>
    public Column ChallengesContent { get; } = new();

    public void Setup()
    {
        Header.Height = _HeaderStartHeight;
        Header.Box.LocalScale = Vector3.One;
        _headerFade.Alpha = 1;
    }

    /// <summary>Folds up the header.</summary>
    public IEnumerator CollapseAndDissapearedRoutine()
    {
        StartRoutine(FadeAndScaleAnimation.AnimateRoutine(_headerFade, 1, 0));
        return LayoutElementHeightAnimation.AnimateRoutine(Header, _HeaderStartHeight, 0);
    }
}
