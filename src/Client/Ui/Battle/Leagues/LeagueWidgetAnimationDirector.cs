/*
 * Plays a rating change as one routine: the change label pops up and flies into the marker, the
 * bar runs, and the cards slide away and back at each division border. Prime must come first, as
 * it injects the services and stores both ratings; Execute then starts the routine. The two badges
 * are shared: this panel lays them out on cards, while the MMRWidget in Target fills them in. The
 * routine ends by showing the final rating at rest and then invoking the callback.
 */
using System.Collections;
using System.Globalization;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Game.Leagues;

/// <summary>The rating panel after a battle: runs the bar from the old rating to the new one, swapping badges on the way.</summary>
public sealed class LeagueWidgetAnimationDirector : Panel, IAnimatable, IRushable
{
    private const float CardWidth = 280, CardHeight = 368, BarTop = 148;
    private const float _ChangeHoldDuration = 1, _AnimationDuration = 1.6f, SlideSeconds = .22f;

    /// <summary>How far above the marker the change label appears.</summary>
    private const float ChangeLabelRise = 64;

    [Dependency] private readonly LeagueService _LeagueService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Element _cards;
    private readonly Heading _heading;
    private readonly Count _IncreaseLabel;
    private readonly CanvasGroup _barGroup = new();
    private int _initialRating, _TargetRating;

    public LeagueWidgetAnimationDirector()
    {
        var left = new LeagueDisplayWidget(224) { Top = Space.Part };
        var right = new LeagueDisplayWidget(224) { Top = Space.Part };
        Width = 1232;
        // Leaves the clipped area, which is inset by Space.Part, exactly as tall as a card, so a
        // slide of CardHeight hides the cards completely.
        Height = CardHeight + 2 * Space.Part;
        CatchesPointer = false;
        Children =
        [
            new Element
            {
                Inset = Space.Part, Clips = true,
                Children = [_cards = new Element { Inset = 0, Children = [Card(left, isLeft: true), Card(right, isLeft: false)] }],
            },
            _heading = new Heading { Top = 24 },
            Target = new MMRWidget(left, right, barHeight: 48) { Top = BarTop, Width = 560, Components = [_barGroup] },
            _IncreaseLabel = new Count { Top = BarTop - ChangeLabelRise, Halo = Hue.Halo, IsActive = false },
        ];
    }

    public MMRWidget Target { get; }

    public bool isRushed { get; private set; }

    private bool IsLoss => _TargetRating < _initialRating;
    /// <summary>
    /// Read anew each frame, so a rush that starts halfway speeds up the tween or run in progress.
    /// </summary>
    private float FrameTime => Clock.RealDelta * (isRushed ? RoutineHelpers.AnimationRushRate : 1);

    /// <summary>Shows the rating from before the battle.</summary>
    public void Prime(GameEndPanel.RatingChangeInfo change)
    {
        this.Inject();
        _initialRating = change.InitialRating;
        // Must be set before ShowAtRest, because DisplayBars compares against it and IsLoss
        // depends on it.
        _TargetRating = change.FinalRating;
        // 12 becomes "+12", -7 becomes "-7" and 0 becomes "0".
        _IncreaseLabel.Value = change.RatingChange.ToString("+0;-0;0", CultureInfo.InvariantCulture);
        _IncreaseLabel.Colour = Target.EnlargedMarkerColor = change.RatingChange > 0 ? Hue.Lichen : Hue.Rust;
        Target.UndefillColor = IsLoss ? Hue.Rust : Hue.Lichen;
        _heading.SetLocalized("Rating/league_rating");
        _heading.Colour = Hue.Bone;
        ShowAtRest(_initialRating);
    }

    /// <summary>Plays what <see cref="Prime"/> has prepared.</summary>
    public void Execute(Action? callback)
    {
        IsActive = true;
        // A rush lasts for one run only.
        isRushed = false;
        StartRoutine(AnimateRating(callback));
    }

    public void Rush() => isRushed = true;

    void IAnimatable.Animate() => Execute(null);

    void IAnimatable.SetActive(bool isActive) => IsActive = isActive;

    /// <summary>
    /// Besides placing the badge, hands it the background, name and reward that its Setup fills in.
    /// The background gets a fixed size because Setup reads that size to choose the sprite.
    /// </summary>
    private static Element Card(LeagueDisplayWidget badge, bool isLeft)
    {
        var card = new Element
        {
            Width = CardWidth, Height = CardHeight,
            Children =
            [
                badge.DivisionBackground = new Image { Width = CardWidth, Height = CardHeight, KeepsAspect = false },
                badge,
                badge.LeagueName = new Heading { Left = Space.Inner, Right = Space.Inner, Top = 256, Height = 48, Align = .5f },
                new Row
                {
                    Top = 308, Height = 40, Gap = Space.Inner,
                    Children = [new Icon("soft", 30) { Colour = Hue.Brass }, badge.LeagueReward = new Label()],
                },
            ],
        };
        if (isLeft)
            card.Left = 0;
        else
            card.Right = 0;
        return card;
    }

    private IEnumerator AnimateRating(Action? callback)
    {
        // An unchanged rating shows the label only at 0: 0 to 0 shows "0", while 500 to 500 goes
        // straight to the resting state.
        if (_initialRating == 0 || _initialRating != _TargetRating)
            yield return ShowChangeLabel();

        if (_initialRating != _TargetRating && _LeagueService.GetLeagueDefFromRating(_initialRating) is { } division)
            yield return RunRating(division);

        // Sets the end state whichever steps were skipped above.
        ShowAtRest(_TargetRating);
        callback?.Invoke();
    }

    private IEnumerator ShowChangeLabel()
    {
        var label = _IncreaseLabel.Box;
        // Each step fades this stored colour, not the one already faded by the step before.
        var colour = _IncreaseLabel.Colour;
        _IncreaseLabel.IsActive = true;
        yield return Tween(Motion.Reward, t => label.LocalScale = new Vector3(Ease.Pop(t) * 1.3f));
        yield return this.Pause(_ChangeHoldDuration);

        // Both points are in screen pixels, hence the division by the screen scale before the
        // offset is used as a local position.
        var way = Target.MarkerCentre - label.Position;
        yield return Tween(SlideSeconds, t =>
        {
            label.LocalPosition = way / World.Screen.Scale * Ease.In(t);
            _IncreaseLabel.Colour = colour.Fade(1 - Ease.In(t));
        });
        _IncreaseLabel.IsActive = false;
        // Puts the label back at its starting place for the next run.
        label.LocalPosition = Vector3.Zero;
    }

    private IEnumerator RunRating(DivisionDef current)
    {
        var next = _LeagueService.GetNextLeagueDef(current);
        for (float progress = 0; progress < 1;)
        {
            progress = Math.Min(1, progress + FrameTime / _AnimationDuration);
            // The last step takes the target itself, since a rounded 299.99 would miss a border at
            // 300.
            float rating = progress < 1 ? MathX.Lerp(_initialRating, _TargetRating, Ease.InOut(progress)) : _TargetRating;
            // The marker grows during the first eighth of the run, .2 of 1.6 seconds, and shrinks
            // during the last.
            Target.SetMarkerSize(MathX.Clamp01(Math.Min(progress, 1 - progress) * 8));
            // Comes before the border check, so the bar is seen reaching its end before the cards
            // leave.
            DisplayBars(rating);

            // Loops because one frame can cross several borders. Progress stands still while a
            // change plays, and afterwards the run continues from the same rating.
            while (Neighbour(current, next, rating) is { } reached)
            {
                current = reached;
                next = _LeagueService.GetNextLeagueDef(current);
                yield return AnimateDivisionChange(current, next, rating);
            }

            yield return null;
        }
    }

    /// <summary>The division next to the current one that the rating has moved into, or null if it is still inside.</summary>
    private DivisionDef? Neighbour(DivisionDef current, DivisionDef? next, float rating)
    {
        // With a border at 300, a rating of 299.5 looks up 299, the highest whole rating below it.
        // Going down one division at a time keeps any from being skipped.
        if (rating < current.RequiredPoints)
            return _LeagueService.GetLeagueDefFromRating(current.RequiredPoints - 1);

        // Without a next division the comparison with null is false, so the top division is never
        // left upwards.
        return rating >= next?.RequiredPoints ? next : null;
    }

    /// <summary>After a promotion the old pair leaves downwards and the new one comes from above; a demotion mirrors that.</summary>
    private IEnumerator AnimateDivisionChange(DivisionDef newLeft, DivisionDef? newRight, float rating)
    {
        // For a promotion the cards go from 0 to -368, are refilled, and then come from 368 back
        // to 0.
        float way = IsLoss ? CardHeight : -CardHeight;
        yield return Tween(SlideSeconds, t => Slide(way, Ease.In(t)));

        // The contents change while the cards are out of view and the bar is transparent. The
        // ranges must be set before DisplayBars, which computes positions from them.
        Target.Setup(newLeft, newRight);
        DisplayBars(rating);
        if (!IsLoss)
        {
            _AudioService.PlaySound2D("LevelUp");
            _heading.SetLocalized("Leagues/Promoted");
            _heading.Colour = Hue.Lichen;
        }

        yield return Tween(SlideSeconds, t => Slide(-way, 1 - Ease.Out(t)));
    }

    /// <summary>
    /// An away of 0 is at rest with the bar visible; 1 is fully out with the bar hidden.
    /// </summary>
    private void Slide(float way, float away)
    {
        _cards.Box.LocalPosition = new Vector3(0, way * away, 0);
        _barGroup.Alpha = 1 - away;
    }

    private void ShowAtRest(int rating)
    {
        // If no division matches the rating, the bar keeps its previous ranges and badges.
        if (_LeagueService.GetLeagueDefFromRating(rating) is { } division)
            Target.Setup(division, _LeagueService.GetNextLeagueDef(division));
        Target.SetMarkerSize(0);
        DisplayBars(rating);
    }

    // The main fill is the lower of the running and the final rating; the under fill is the higher one.
    private void DisplayBars(float rating)
    {
        float running = Target.EtimateRatingPos(rating);
        // Clamped to the shown division: going from 250 to 420, the final position is 1 in a
        // division of 200 to 300, and .6 in the next one of 300 to 500.
        float final = Target.EtimateRatingPos(_TargetRating);
        Target.SetBarsPosition(IsLoss ? final : running, IsLoss ? running : final, markerAtUnderbar: IsLoss);
        // Truncates, so 299.9 still reads 299 and a border's number appears only once it is
        // reached.
        Target.SetMarkerRating((int)rating);
    }

    private IEnumerator Tween(float seconds, Action<float> step)
    {
        for (float passed = 0; passed < seconds; passed += FrameTime)
        {
            step(passed / seconds);
            yield return null;
        }

        // The loop stops short of 1, so this call makes the end state exact at any frame rate.
        step(1);
    }
}
