/*
 * Lets the player pick a number of stars, then confirm, refuse or close. Setup selects all the
 * stars and presets the result to Cancel; the star buttons change the rating through SetRating,
 * and the two lower buttons close the window with an outcome. On closing, a signal reports the
 * result together with the rating. After a confirmed rating, Confirm goes on to the store page or
 * the comment window.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Engine.Platform;
using MorvelLib.ClientConfig;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Asks for one to five stars. A high rating opens the store page, a low one the comment window.</summary>
[Window("RateWindow")]
public sealed class RateWindow : WindowBase<RateWindow.Outcome>
{
    /// <summary>
    /// Ratings 1 to 3 count as low, 4 and 5 as high.
    /// </summary>
    private const int MaxStars = 5, MaxLowRating = 3;

    private static readonly WindowParameters CommentParameters =
        WindowParameters.DefaultUncached with { Priority = WindowParameters.HighPriority, Only = true };

    [Dependency] private readonly Config _Config = null!;

    private readonly ElementCounterWidgetGroup _StarGroup = new();
    private int _CurrentRating;

    [Template("Prefabs/UI/Windows/RateWindow")]
    public RateWindow() => Content =
    [
        new Panel
        {
            Width = 808, Flow = Flow.Column, Padding = Space.Panel, Gap = Space.Part,
            Children =
            [
                new Row { Children = [new Heading("Menu/UI/RateUs/Texts/Title") { Grow = 1 }, CloseButton = new IconButton("close", 48)] },
                new Body("Menu/UI/RateUs/Texts/Message") { Colour = Hue.Fog },
                new Element
                {
                    Flow = Flow.Grid(MaxStars), Padding = new Edges(Space.Edge, Space.Part, Space.Edge, Space.Part),
                    Components = [_StarGroup],
                    Children = [.. Enumerable.Range(1, MaxStars).Select(Star)],
                },
                new Element
                {
                    Flow = Flow.Grid(2), Gap = Space.Part,
                    Children =
                    [
                        new Button("Menu/UI/RateUs/Buttons/Refuse") { Height = 80, Clicked = () => CloseWith(Outcome.Refuse) },
                        new Button("Menu/UI/RateUs/Buttons/Confirm") { Role = Role.Main, Height = 80, Clicked = Confirm },
                    ],
                },
            ],
        },
    ];

    /// <summary>
    /// The names and numbers are the same as in RateOutcome.
    /// </summary>
    public enum Outcome { Cancel = 0, Refuse = 1, LowRating = 2, HighRating = 3 }

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } = [TopBarVisibleElementKey.None];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // Five stars are selected from the start, so confirming without touching a star counts as
        // a high rating.
        SetRating(MaxStars);
        // Stands unless one of the buttons closes the window with another outcome, so leaving by
        // other means reports Cancel.
        Result = Outcome.Cancel;
    }

    /// <summary>
    /// The rating is sent with every result, so a cancelled window reports its selected stars too;
    /// listeners have to look at the result first.
    /// </summary>
    protected override void OnWindowClose() => SignalBus.FireSignal(new RateUpWindowCloseSignal(Result, _CurrentRating));

    /// <summary>
    /// Builds the button for one star. Each handler keeps its own number, from 1 to MaxStars, so a
    /// click on the third star sets the rating to 3.
    /// </summary>
    private SceneObject Star(int rating)
    {
        var star = new Icon("star", 104);
        return new Pressable
        {
            Name = $"Star{rating}", Height = 120, Clicked = () => SetRating(rating),
            Components = [new ColoredElementCounterWidget(star, Hue.Gorse, Hue.FogDeep)],
            Children = [star],
        };
    }

    private void SetRating(int rating)
    {
        // The field and the lit stars are changed together here, so that the rating sent is the
        // one on display.
        _CurrentRating = rating;
        _StarGroup.SetActiveElements(rating);
    }

    private void Confirm()
    {
        // Worked out before the window closes and used twice, so the reported outcome and the
        // follow-up agree: 4 gives HighRating and the store page, 3 gives LowRating and the
        // comment window.
        bool isHigh = _CurrentRating > MaxLowRating;
        CloseWith(isHigh ? Outcome.HighRating : Outcome.LowRating);
        if (isHigh)
            World.Application.OpenAddress(_Config.StorePageURL);
        else
            _UIWindowsService.ScheduleWindowOpening<RateCommentWindow, bool>(CommentParameters, new SetupDataContainer(), null);
    }
}
