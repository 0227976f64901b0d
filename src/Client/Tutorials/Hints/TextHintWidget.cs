using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>A hint on a light plate: at the top of the screen, at a given position, or beside an element, with a tail.</summary>
public sealed class TextHintWidget : SpeechWidget
{
    /// <summary>From the top of the screen to the plate, from the plate to its target, and how far the speaker rises above it.</summary>
    private const float TopDistance = 120, TargetDistance = 72, SpeakerRise = 88;

    private readonly Panel _plate;
    private readonly LargeImage _speaker;
    private readonly Image _tail;
    private readonly Text Hint;
    private readonly Button Button;
    private Element? _subject;
    private Vector3? _position;

    public TextHintWidget() : base(slide: new Vector2(0, 32)) => Children =
    [
        _plate = new Panel
        {
            Colour = Hue.Bone, Flow = Flow.Row, Gap = 24, CatchesPointer = false,
            Children =
            [
                _speaker = new LargeImage { IsFree = true, Left = 8, Bottom = 0, Width = 201, Height = 224 },
                new Element { Width = 0, Height = 104 },
                Hint = new Text(Speech) { Width = 520, Lines = 0, Colour = Hue.Ink },
                Button = new Button { Width = 240, Height = 80, Role = Role.Main, IsActive = false },
            ],
        },
        _tail = new Image(GesturePictures.Tail) { Width = 56, Height = 56, Colour = Hue.Bone, IsActive = false },
    ];

    public Element HintButton => Button;

    /// <summary>The element that it stands beside, or null.</summary>
    public Element? Target { get; private set; }

    /// <summary>False leaves the speaker out, for when a dialog shows her already.</summary>
    public bool ShowsSpeaker
    {
        set
        {
            _speaker.IsActive = value;
            _plate.Padding = new Edges(value ? 200 : 8, Space.Part, Space.Panel, Space.Part);
        }
    }

    /// <param name="overridedPos">The plate's centre, in screen pixels.</param>
    public void ShowHint(TextHint hint, ButtonSetup? buttonSetup, Vector3? overridedPos)
    {
        _position = overridedPos;
        _speaker.Sprite = SpeakerPortrait.Of(hint.Mood);
        Hint.Value = hint.Hint;
        Button.IsActive = buttonSetup != null;
        Button.SceneObject.HighlightUIElement(buttonSetup != null, true, TutorialOrder.HintButton);
        Button.Clicked = buttonSetup == null ? null : buttonSetup.Click;
        Button.Caption.Value = buttonSetup?.Label ?? "";
        SetVisible(true);
    }

    /// <param name="subject">The part of the target that the tail points at. If null, the whole target.</param>
    public void StandBeside(Element? target, Element? subject)
    {
        Target = target;
        _subject = subject;
    }

    public void HideStatement() => SetVisible(false);

    protected override void OnLateUpdate()
    {
        if (Hidden)
            return;

        _tail.IsActive = Target != null;
        if (Target is { IsDestroyed: false, SceneObject.IsActiveInHierarchy: true })
            PlaceBeside(Target.Box.ScreenRect);
        else if (Target == null && _position is { } position)
            MoveTo(_plate, new Vector2(position.X, position.Y));
        else if (Target == null)
            MoveTo(_plate, new Vector2(Screen.Centre.X, Screen.Top - (TopDistance + _plate.Height / 2) * Scale));
    }

    private float Scale => Box.LossyScale.X;

    private Rect Screen => new(0, 0, World.Application.ScreenSize.Width, World.Application.ScreenSize.Height);

    private void MoveTo(Element element, Vector2 onScreen) =>
        element.Box.LocalPosition = new Vector3(Vector2.Round(onScreen - Screen.Centre) / Scale, 0);

    /// <summary>Takes the first side that has room: right, left, above, below.</summary>
    private void PlaceBeside(Rect target)
    {
        var room = Screen.Inset(Space.Part * Scale);
        var half = _plate.Box.Size * Scale / 2;
        float gap = TargetDistance * Scale;
        float rise = SpeakerRise * Scale;
        var side = target.Right + gap + 2 * half.X <= room.Right ? Vector2.UnitX
            : target.Left - gap - 2 * half.X >= room.Left ? -Vector2.UnitX
            : target.Top + gap + 2 * half.Y + rise <= room.Top ? Vector2.UnitY
            : -Vector2.UnitY;

        var wanted = target.Centre + side * (target.Size / 2 + half + new Vector2(gap));
        var centre = Vector2.Clamp(wanted, new Vector2(room.Left, room.Bottom) + half, new Vector2(room.Right, room.Top - rise) - half);
        MoveTo(_plate, centre);

        var reach = half - new Vector2(48 * Scale);
        var subject = _subject is { IsDestroyed: false, SceneObject.IsActiveInHierarchy: true } ? _subject.Box.ScreenRect : target;
        var along = Vector2.Clamp(subject.Centre - centre, -reach, reach) * Vector2.Abs(new Vector2(side.Y, side.X));
        MoveTo(_tail, centre + along - side * (half + new Vector2(26 * Scale)));
        _tail.Box.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(side.Y, side.X));
    }
}
