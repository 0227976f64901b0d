/*
 * Builds a marker in two forms, a full sign and a small icon button with a pointer, and fades
 * between them with one driver. The framework hands data to HandleData, which skips what it has
 * already shown, sets the parts common to both forms and leaves the second line to the subclass
 * through Show. Clicks on either form go to the callback in the data last shown, so the widget
 * itself knows nothing of modes or panels.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Markers;

/// <summary>A button that hangs below its point on the map. At the edge of the screen it collapses to its icon with an arrow.</summary>
public abstract class StrategicMapMarkerWidgetBase<TData> : CollapsibleScreenSpaceMarkerWidget<TData>
    where TData : StrategicMapMarkerDataBase
{
    /// <summary>
    /// Drop is the gap between the map point and the top of the sign. The sign's row lies in a box
    /// of MaxWidth.
    /// </summary>
    private const float Drop = 16, MaxWidth = 560, CollapsedSize = 72, ArrowSize = 28, PointerSize = 36;

    private static readonly Sprite Arrow = Sketch.Emblem("marker-arrow", s => s.Fill("M0 -60L100 100H-100Z", Colour.White));

    /// <summary>Notched, because of a plain triangle one cannot tell which corner points.</summary>
    private static readonly Sprite Pointer = Sketch.Emblem("marker-pointer", s => s.Fill("M0 -100L84 90L0 46L-84 90Z", Colour.White));

    private readonly Plate _tile;
    private readonly Icon _MarkerIcon;
    private readonly Image _MarkerTrail, _arrow;
    private readonly Text _NameLabel;
    private readonly IconButton _collapsedButton;
    private readonly DynamicBadgeNotificationWidget _Badge = new(), _collapsedBadge = new();
    /// <summary>
    /// Null until the first data arrives. It serves both to detect changes and to find the callback
    /// of a click.
    /// </summary>
    private (TData Data, int Revision)? _shown;

    protected StrategicMapMarkerWidgetBase(float height, float minWidth, Text nameLabel)
    {
        // Leaves 12 above and below the tile if it is centred: a height of 104 gives a tile of 80
        // and an icon of 49.6, a height of 80 gives 56 and 34.72.
        float tileSize = height - 24;
        CanvasGroup expanded = new(), collapsed = new();
        _NameLabel = nameLabel;
        _NameLabel.Height = nameLabel.Style.Size * 1.25f;
        // The widget takes up no room itself, and both forms are laid out from its point.
        Width = 0;
        Height = 0;
        Button = new Button { Height = height, Clicked = HandleButtonClicked, Flow = Flow.Row };
        Button.SceneObject.AddChild(new Row
        {
            Gap = Space.Part, Padding = new Edges(-Space.Inner, 0, Space.Inner, 0),
            Children =
            [
                _tile = new Plate(Hue.Slate)
                {
                    Width = tileSize, Height = tileSize, Cut = 8, Round = 6, Children = [_MarkerIcon = new(size: tileSize * .62f)],
                },
                new Column { Flow = Flow.CentredColumn, Children = [new Element { Width = minWidth, Height = 0 }, _NameLabel, SecondLine] },
            ],
        });
        Button.SceneObject.AddChild(_Badge);
        Children =
        [
            new Element
            {
                Top = Drop, Width = MaxWidth, Height = height, Components = [expanded],
                Children =
                [
                    Sign = new Row
                    {
                        Children =
                        [
                            new Panel { IsFree = true, Inset = 4, Colour = Hue.Ink },
                            _MarkerTrail = new Image(Arrow) { IsFree = true, Top = 2 - ArrowSize, Width = ArrowSize, Height = ArrowSize },
                            Button,
                        ],
                    },
                ],
            },
            new Element
            {
                Width = CollapsedSize, Height = CollapsedSize, Components = [collapsed],
                Children =
                [
                    AzimuthIndicator = new Element
                    {
                        Inset = 0,
                        Children = [_arrow = new Image(Pointer) { Top = -PointerSize, Width = PointerSize, Height = PointerSize }],
                    },
                    _collapsedButton = new IconButton("flag", CollapsedSize) { Clicked = HandleButtonClicked },
                ],
            },
        ];

        // Each form needs a badge of its own, since the other form is faded out. HandleData gives
        // both the same path.
        _collapsedButton.SceneObject.AddChild(_collapsedBadge);

        // The inverted fade makes the sign vanish as the icon appears, both driven by the same
        // fraction.
        UIInterpolator[] fades =
        [
            new UICanvasGroupInterpolator { TargetOverride = expanded, Inverted = true },
            new UICanvasGroupInterpolator { TargetOverride = collapsed },
        ];
        CollapseModeInterpolator = new UICurveInterpolationDriver { TransitionTime = Motion.Rise };
        Components = [.. fades, new UIInterpolatorGroup(fades), CollapseModeInterpolator];
    }

    public Button Button { get; }

    /// <summary>The button that can be clicked at the moment.</summary>
    public Pressable ButtonTransform => CollapseModeInterpolator.TargetFraction > 0 ? _collapsedButton : Button;

    /// <summary>The expanded marker, for parts that a subclass adds.</summary>
    protected Row Sign { get; }

    /// <summary>
    /// Created by its initializer, so it exists when the constructor puts it into the sign.
    /// Subclasses fill it afterwards.
    /// </summary>
    protected Row SecondLine { get; } = new() { Gap = Space.Inner };

    protected override UIInterpolatorDriver CollapseModeInterpolator { get; }
    protected override Element AzimuthIndicator { get; }

    /// <summary>
    /// Sealed so that the check for changes holds for each subclass, which adds its part in Show.
    /// </summary>
    protected sealed override void HandleData(TData data)
    {
        // The provider raises Revision at each refresh, about once a second, so the frames
        // between, with the same object and number, end here. The object is compared too, because
        // another marker's data may have the same number. On the first call _shown is null and the
        // check fails.
        if (_shown == (data, data.Revision))
            return;

        _shown = (data, data.Revision);
        bool isLocked = data.LockReason != "";
        _NameLabel.Value = data.Name;
        _tile.Colour = isLocked ? Hue.Slate : data.WidgetSetup.ButtonBaseTint;
        _MarkerTrail.Colour = _arrow.Colour = isLocked ? Hue.Steel : data.WidgetSetup.ButtonBaseTint;
        _MarkerIcon.Image = isLocked ? "lock" : data.WidgetSetup.IconName;
        _MarkerIcon.Colour = isLocked ? Hue.Fog : Hue.Ink;
        _collapsedButton.Icon = _MarkerIcon.Image;
        // "Workshop" becomes the map's badge path followed by "/Workshop". An empty path must turn
        // into NullPath, or the marker would get the badge of the path with nothing after the
        // slash.
        string badgePath = data.BadgePathRelative == "" ? BadgeNotificationWidget.NullPath : $"{BadgePaths.Map}/{data.BadgePathRelative}";
        _Badge.SetPath(badgePath);
        _collapsedBadge.SetPath(badgePath);
        // Comes last, so a subclass finds the common parts up to date. A lock reason takes the
        // place of the description.
        Show(data, secondLine: isLocked ? data.LockReason : data.Description);
    }

    protected abstract void Show(TData data, string secondLine);

    /// <summary>
    /// Locked markers pass their clicks on as well, because the provider answers them with a
    /// notice. Before the first data a click does nothing.
    /// </summary>
    private void HandleButtonClicked() => _shown?.Data.ClickCallback?.Invoke();
}
