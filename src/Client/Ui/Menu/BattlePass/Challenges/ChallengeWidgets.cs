/*
 * Lays out the two looks of a challenge card, and the host that gives a season card its height in
 * a list. Each card's constructor styles the inherited parts and passes four layers to Build,
 * after which the base class decides which of them is seen. A daily card fills its slot and gets a
 * new sky with each challenge. A season row hangs at a fixed height inside its ChallengeHost,
 * whose own height is what the animations change.
 */
using System.Collections;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The card of a daily challenge, under a sky in the colour of its type.</summary>
public sealed class ChallengeDailyWidget : ChallengeInfoWidget
{
    /// <summary>
    /// Serves both as the end of the template path and as the pool key, so a card must be pushed
    /// under the same name that it was popped with.
    /// </summary>
    public const string TemplateName = "ChallengeWidget_Daily";

    /// <summary>
    /// Sizes the sky picture here. The card itself takes its slot's size, and the picture stretches
    /// to fit.
    /// </summary>
    public static readonly Vector2 CardSize = new(443, 216);

    private readonly Image _sky = new() { Inset = 0, KeepsAspect = false };

    [Template($"{Folder}/{TemplateName}")]
    public ChallengeDailyWidget()
    {
        Inset = 0;
        Icon.Inset = 0;
        Description.Lines = 2;
        Progress.Style = TextStyles.Note;
        ProgressSlider.Height = 20;
        // Count and bar belong to the running layer and fade out with it, while the complete line
        // takes their corner.
        Build(
            running: new Element
            {
                Inset = 0, Children = [_sky, new Column { Left = 24, Right = 164, Bottom = 24, Children = [Progress, ProgressSlider] }],
            },
            finished: CreateCompleteLine(left: 24, bottom: Space.Part),
            common: new Element
            {
                Inset = 0,
                Children =
                [
                    new Element { Left = 14, Top = 12, Width = 120, Height = 120, Children = [Icon] },
                    new Column { Left = 144, Right = Space.Part, Top = 20, Children = [Title, Description] },
                    CreatePrize(right: 24, bottom: Space.Part),
                ],
            },
            locked: new Plate(Hue.Slate.Fade(.6f))
            {
                Inset = 0,
                Children =
                [
                    new Icon("lock", 48) { Top = 40, Colour = Hue.Fog },
                    new Label("Menu/UI/Challenges/DoneToday") { Left = 8, Right = 8, Top = 104, Align = .5f },
                    new Note("Menu/UI/Challenges/OnItsWay") { Left = 8, Right = 8, Top = 144, Align = .5f, Colour = Hue.Fog },
                ],
            });
    }

    /// <summary>
    /// Runs only for an open card. A locked one keeps its last sky, unseen because the whole open
    /// layer is inactive.
    /// </summary>
    protected override void Show(ChallengeState state, BattlePassChallenge def)
    {
        base.Show(state, def);
        // The tint depends on the challenge's type, so a reused card needs a new picture each
        // time.
        var tint = Colour.Mix(ChallengeIcons.ColourOf(def.ChallengeType), Hue.Ink, .58f);
        _sky.Sprite = new Skyline(tint.Darker(.55f), tint, Hue.Slate, Horizon: .52f) { Cut = 16 }.Sized(CardSize.X, CardSize.Y);
    }
}

/// <summary>The row of a season challenge.</summary>
public sealed class ChallengeSeasonWidget : ChallengeInfoWidget
{
    public const string TemplateName = "ChallengeWidget_Season";
    /// <summary>
    /// The host's height is derived from this, so a change here also moves the rows of the list.
    /// </summary>
    public const float CardHeight = 104;

    /// <summary>
    /// Bar and complete line both start at BarLeft, so one replaces the other in place. The text
    /// column's width is derived from both values and ends Space.Part before the bar.
    /// </summary>
    private const float TextLeft = 120, BarLeft = 656;

    [Template($"{Folder}/{TemplateName}")]
    public ChallengeSeasonWidget()
    {
        Left = 0;
        Right = 0;
        // Fixed to the top with a height of its own, so the card is not squashed when its host
        // folds.
        Top = 0;
        Height = CardHeight;
        Icon.Inset = 0;
        Description.Lines = 1;
        Description.Colour = Hue.Fog;
        // A fixed width for the count lets the growing bar keep its length while the digits
        // change.
        Progress.Width = 232;
        ProgressSlider.Height = 24;
        ProgressSlider.Grow = 1;
        // The bottom of 28 centres the 48 high lines in the card: (104 - 48) / 2.
        Build(
            running: new Plate(Hue.Slate)
            {
                Inset = 0,
                Children = [new Row { Left = BarLeft, Right = 200, Height = 48, Gap = Space.Part, Children = [ProgressSlider, Progress] }],
            },
            finished: CreateCompleteLine(BarLeft, bottom: 28),
            common: new Element
            {
                Inset = 0,
                Children =
                [
                    new Element { Left = Space.Part, Width = 88, Height = 88, Children = [Icon] },
                    new Column { Left = TextLeft, Width = BarLeft - TextLeft - Space.Part, Children = [Title, Description] },
                    CreatePrize(right: Space.Panel, bottom: 28),
                ],
            },
            locked: new Plate(Hue.Slate.Fade(.6f))
            {
                Inset = 0, Flow = Flow.Row, Gap = 40, Padding = (40, 0),
                Children = [new Icon("lock", 40) { Colour = Hue.Fog }, new Label("Menu/UI/Challenges/Secret") { Colour = Hue.Fog }],
            });
    }
}

/// <summary>Holds a season card's room in its list, and opens or closes that room.</summary>
public sealed class ChallengeHost : Element
{
    public const string TemplateName = "ChallengeHost_Season";

    /// <summary>
    /// 104 + 8 = 112, which leaves 8 of room beyond the card.
    /// </summary>
    private const float _StartHeight = ChallengeSeasonWidget.CardHeight + 8;

    /// <summary>
    /// A host from the pool may still be folded to 0, so Setup has to run again on each reuse, not
    /// only here.
    /// </summary>
    [Template($"{ChallengeInfoWidget.Folder}/{TemplateName}")]
    public ChallengeHost() => Setup();

    /// <summary>Opens it.</summary>
    public void Setup() => Height = _StartHeight;

    /// <summary>
    /// Starts from 0 whatever the current height, so an open host first snaps shut.
    /// </summary>
    public IEnumerator AnimateExpandRoutine() => LayoutElementHeightAnimation.AnimateRoutine(this, 0, _StartHeight);

    /// <summary>
    /// Starts from the current height, so a partly open host closes without a jump.
    /// </summary>
    public IEnumerator AnimateCollapseRoutine() => LayoutElementHeightAnimation.AnimateRoutine(this, Height, 0);
}
