/*
 * Shows one statement at a time: the speaker's portrait and name, and a plate on which the text is
 * typed. ShowStatement fills in the parts, makes the widget visible and starts Type, which waits
 * for Visible and then reveals characters by elapsed time. HideStatement stops the typing and
 * hides the widget. DialogManager polls ShowAnimationComplete between the two.
 */
using System.Collections;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>The speaker and the plate on which a statement is typed. It stays left of the crosshair and of the player's vehicle.</summary>
public sealed class DialogWidget : SpeechWidget
{
    /// <summary>Seconds per typed character.</summary>
    public const float SymbolAnimationDelay = .035f;

    private readonly LargeImage Avatar;
    private readonly Label AvatarName;
    /// <summary>
    /// Lies over _whole with the same style and margins, so the finished text breaks its lines
    /// where the hidden one does.
    /// </summary>
    private readonly Text Statement;
    // Invisible. It gives the plate its final height before the typing starts.
    private readonly Text _whole;
    private Routine? _CurrentShowTask;

    public DialogWidget() : base(slide: new Vector2(-160, 0))
    {
        Left = Space.Edge;
        Bottom = Space.Edge;
        Width = 768;
        Flow = Flow.Column;
        Children =
        [
            new Element
            {
                Height = 454,
                Children =
                [
                    new Moon { Left = 0, Bottom = -72, Width = 424, Height = 424 },
                    Avatar = new LargeImage { Left = 0, Bottom = -10, Width = 416, Height = 464 },
                ],
            },
            new Panel
            {
                Flow = Flow.Column, Padding = new Edges(Space.Panel, 40, Space.Panel, 56), CatchesPointer = false,
                Children =
                [
                    _whole = new Text(Speech) { Lines = 0, Components = [new CanvasGroup { Alpha = 0 }] },
                    Statement = new Text(Speech)
                    {
                        IsFree = true, Left = Space.Panel, Right = Space.Panel, Top = 40, Lines = 0, Colour = Hue.Bone,
                    },
                    new Plate(Hue.Bone)
                    {
                        IsFree = true, Left = 424, Top = -24, Height = 48, Cut = 12, Flow = Flow.Row, Padding = (14, 0),
                        CatchesPointer = false,
                        Children = [AvatarName = new Label { Colour = Hue.Ink }],
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// True from the last typed character until the statement is hidden or another starts.
    /// </summary>
    public bool ShowAnimationComplete { get; private set; }

    public void ShowStatement(DialogStatement statement)
    {
        // An unknown speaker leaves the name empty and the portrait null, but the statement is
        // still typed.
        var speaker = DialogAvatarConfig.Instance.GetAvatar(statement.Avatar);
        AvatarName.Value = speaker?.LocalizedName ?? "";
        Avatar.Sprite = speaker?.AvatarTexture(statement.Mood);
        _whole.Value = statement.Statement;
        SetVisible(true);
        this.StartRoutineSafe(Type(new TypedText(statement.Statement)), ref _CurrentShowTask);
    }

    public void HideStatement()
    {
        // Otherwise the typing would go on and set the flag again after it is cleared below.
        _CurrentShowTask?.Stop();
        ShowAnimationComplete = false;
        SetVisible(false);
    }

    private IEnumerator Type(TypedText text)
    {
        ShowAnimationComplete = false;
        Statement.Value = "";
        yield return Wait.Until(() => Visible);

        // By the clock, so that a low frame rate does not slow it down against the cutscene.
        float seconds = 0;
        // The time is added after the yield, so it is that of the new frame. An empty text skips
        // the loop and is complete at once.
        for (int typed = 0; typed < text.CleanText.Length; seconds += Clock.RealDelta)
        {
            // The first character is due immediately. After 0.1 seconds 0.1 / 0.035 is 2.86, so 1
            // + 2 = 3 are due, and one slow frame can reveal several. The number may exceed the
            // text's length at the end.
            int due = 1 + (int)(seconds / SymbolAnimationDelay);
            // Leaves the text alone in frames that bring no new character, about every other one
            // at 60 frames per second.
            if (due > typed)
                Statement.Value = text.GetTextPart(due);
            typed = due;
            yield return null;
        }
        ShowAnimationComplete = true;
    }

    /// <summary>Sets the speaker off from a busy scene.</summary>
    private sealed class Moon : Graphic
    {
        protected override void Draw(Pen pen)
        {
            // Drawn from large to small, as each disc covers the middle of the one before. The
            // first fills the box of 424 and keeps a rim of 212 - 200 = 12.
            pen.Disc(pen.Area.Centre, 212, Hue.Slate);
            pen.Disc(pen.Area.Centre, 200, Hue.MereDeep);
            pen.Disc(pen.Area.Centre, 156, Colour.Mix(Hue.MereDeep, Hue.Mere, .3f));
        }
    }
}
