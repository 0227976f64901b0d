/*
 * Shows a signed rating change on a coloured plate that appears first, followed by the trophy and
 * then the number. Setup must come before Animate, as it sets the text and rewinds the three
 * entrances. OutcomeWidget plays the badge as the last step of its own sequence and goes on when
 * the callback is called, so each path through Animate has to reach it.
 */
using System.Collections;
using System.Globalization;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The badge with the rating that a battle has brought or cost.</summary>
public sealed class MMRChangeWidget : Entrance, IRushable
{
    private const float TextDelaySeconds = 0.1f;

    private readonly Plate _BlockColor;
    private readonly Entrance _CupDrop, _TextDrop;
    private readonly Count _RatingLabel;

    public MMRChangeWidget() : base(Motion.Reward)
    {
        Width = 200;
        Height = 72;
        FromScale = new Vector2(.8f);
        Easing = Ease.Pop;
        Children =
        [
            _BlockColor = new Plate(Hue.Lichen)
            {
                Inset = 0, Flow = Flow.CentredRow, Gap = Space.Part, CatchesPointer = false,
                Children =
                [
                    _CupDrop = Dropping(new Icon("trophy", 40) { Colour = Hue.Ink }),
                    _TextDrop = Dropping(_RatingLabel = new Count { Colour = Hue.Ink }),
                ],
            },
        ];
    }

    /// <summary>
    /// Once set, it holds for the rest of the run; the next Animate clears it.
    /// </summary>
    public bool isRushed { get; private set; }

    /// <param name="ratingChange">Null hides the badge.</param>
    public void Setup(int? ratingChange, Colour backColor)
    {
        IsActive = ratingChange != null;
        if (ratingChange is not { } change)
            return;

        _BlockColor.Colour = backColor;
        // The first format section also covers zero: 12 gives "+12", 0 gives "+0" and -7 gives
        // "-7".
        _RatingLabel.Value = change.ToString("+0;-0", CultureInfo.InvariantCulture);
        Rewind();
        _CupDrop.Rewind();
        _TextDrop.Rewind();
    }

    public void Animate(Action callback)
    {
        isRushed = false;
        // After a null change the badge is inactive, so no routine is started and the callback is
        // called at once, which lets the outcome sequence finish.
        if (SceneObject.IsActiveInHierarchy)
            StartRoutine(Appear(callback));
        else
            callback();
    }

    public void Rush() => isRushed = true;

    private static Entrance Dropping(Element content) =>
        new(Motion.Rise) { Flow = Flow.Row, From = new Vector2(0, Space.Part), Children = [content] };

    private IEnumerator Appear(Action callback)
    {
        yield return this.LaunchDriver0to1(Driver);
        // Started without waiting, so the text can follow 0.1 seconds behind the trophy. The
        // callback waits for the text only.
        StartRoutine(this.LaunchDriver0to1(_CupDrop.Driver));
        yield return this.Pause(TextDelaySeconds);
        yield return this.LaunchDriver0to1(_TextDrop.Driver);
        callback();
    }
}
