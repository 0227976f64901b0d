using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>
/// A control point's marker. Off screen it is clamped to the side with an arrow; while the player captures the point it glides to
/// its slot in the HUD.
/// </summary>
public sealed class ControlPointMarkerWidget : QVMarkerWidget<ControlPointMarkerData>
{
    /// <summary>Half its height including the distance label, and the minimum distance of its centre from the screen edge.</summary>
    private const float InnerRadius = 50, OuterRadius = 96;

    /// <summary>Keeps it below the score, the row of points and the kill feed.</summary>
    private const float TopPadding = 136;

    /// <summary>The highlight fraction at which it has reached its slot.</summary>
    private const float GlideEnd = .8f;

    private const float GiveWayDamping = 16;

    /// <summary>Minimum distance between the centres of two adjacent markers, so that both labels are readable.</summary>
    private const float Abreast = 88;

    private const float InLine = 2;

    /// <summary>The width of its letter or its distance; the arrow beside them may be covered.</summary>
    private const float SignWidth = 96;

    /// <summary>A point that is this far above or below the player is on another floor (m).</summary>
    private const float Storey = 5;

    /// <summary>How far the distance reaches below the letter.</summary>
    private const float DistanceDrop = 36;

    private readonly CanvasGroup _fade = new();
    private readonly CheckpointWidget _CheckpointStatusWidget = new();
    private readonly PivotedArrowWidget _Pivot = new();
    private readonly DistanceNote _distance = new();
    private readonly Icon _floor = new("chevron", 24) { Halo = Hue.Halo };
    private readonly MarkerObstacle.Shown _notices = ContainerHolder.StateOf<MarkerObstacle.Shown>();
    private readonly Shown _shown = ContainerHolder.StateOf<Shown>();
    private ControlPointExtentionWidget? _ControlPointExtentionWidget;
    private ControlPointMarkerData? _point;
    private BorderDeclampHandler.ConrolPointTracker _left = new(), _right = new();
    private float _LastFraction;
    private Vector2 _wantedPlace, _formerPlace, _wayGiven;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/ControlPoint")]
    public ControlPointMarkerWidget()
    {
        (Width, Height) = (128, 64);
        Components = [_fade];
        Children =
        [
            _Pivot,
            _CheckpointStatusWidget,
            new Element { Flow = Flow.Row, Gap = Space.Inner, Bottom = -DistanceDrop, Children = [_distance, _floor] },
        ];
    }

    private Box CanvasBox => (Box)SceneObject.Parent!.Transform;

    /// <summary>The highest marker position, measured from the centre of a canvas of this height.</summary>
    public static float Ceiling(float height) => height / 2 - TopPadding - OuterRadius;

    protected override void OnCreated()
    {
        base.OnCreated();
        _ControlPointExtentionWidget = SceneObject.GetAbove<GameHUD>()?.ControlPointExtentionWidget;
        if (SceneObject.GetAbove<MarkerBorders>() is { } borders)
        {
            _left = borders.Left.Register();
            _right = borders.Right.Register();
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _shown.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _shown.Remove(this);
    }

    // The markers are placed one after the other, and in a fast turn the last frame's places are far from this one's.
    protected override void OnUpdate() => _formerPlace = _wantedPlace;

    protected override void HandleData(ControlPointMarkerData data)
    {
        _point = data;
        _CheckpointStatusWidget.Setup(data.PointLabel);
        var teamColour = data.IsAlliedOwner ? Hue.Ally : Hue.Enemy;
        var ownerColour = data.IsNeutral ? Hue.Neutral : teamColour;
        _Pivot.Colour = ownerColour;
        _CheckpointStatusWidget.UpdateOwner(ownerColour);
        _CheckpointStatusWidget.UpdateFill(data.FillAmount);
        _distance.Metres = data.HighlightFraction < .5f ? data.Distance : null;
        _floor.IsActive = _distance.IsActive && MathF.Abs(data.Rise) > Storey;
        _floor.Box.LocalEulerAngles = new Vector3(0, 0, 90 * MathF.Sign(data.Rise));
        _fade.Alpha = data.IsSecured ? Ease.In(data.HighlightFraction) : 1;
    }

    protected override Vector2 TransformPosition(Vector3 position)
    {
        if (Camera is not { } camera)
            return default;

        var half = ParentSize / 2;
        var place = base.TransformPosition(ClampIntoView(camera, position));
        float aside = ColumnAt(place.Y, camera, position) ?? place.X;
        float wanted = MathX.Clamp(place.Y, OuterRadius - half.Y, Ceiling(ParentSize.Y));
        float height = Spread(wanted, _left, wanted, distanceToEdge: half.X + aside);
        height = Spread(height, _right, wanted, distanceToEdge: half.X - aside);

        aside = ColumnAt(height, camera, position) ?? place.X;
        float reach = Math.Max(0, half.X - OuterRadius);
        _Pivot.IsActive = MathF.Abs(aside) >= reach && _LastFraction < .5f;
        _Pivot.SetRotation(-90 * MathX.Sign(aside));
        place = new Vector2(MathX.Clamp(aside, -reach, reach), height);
        place = GiveWay(place);
        place.X = MathX.Clamp(place.X, -reach, reach);
        return RefreshHighlightAnimation(place);
    }

    /// <summary>Returns a point in the same direction, clamped between the sides of the view and to its upper half.</summary>
    private static Vector3 ClampIntoView(Camera camera, Vector3 position)
    {
        var wanted = GetEulerAsimuth(camera.Transform, position);
        var edge = GetEulerAsimuth(camera.Transform, camera.ViewportToWorld(new Vector3(1, 1.5f, camera.NearPlane)));
        var (up, level) = MathF.SinCos(MathX.Clamp(wanted.Rise, 0, edge.Rise));
        var (aside, ahead) = MathF.SinCos(MathX.Clamp(wanted.Turn, -edge.Turn, edge.Turn));
        return camera.Transform.Position + camera.Transform.Rotation.Rotate(new Vector3(aside * level, up, ahead * level) * 5);
    }

    /// <summary>
    /// Returns where the column of light below a position comes nearest to a height of the screen, or null if not all of it is ahead.
    /// A near column leans outwards, because the camera looks down.
    /// </summary>
    private float? ColumnAt(float height, Camera camera, Vector3 position)
    {
        var foot = position - Vector3.UnitY * ControlPointView.MarkerHeight;
        if (camera.WorldToViewport(position).Z <= 0 || camera.WorldToViewport(foot).Z <= 0)
            return null;

        Vector2 upper = base.TransformPosition(position), lower = base.TransformPosition(foot);
        return MathX.Lerp(lower.X, upper.X, (height - lower.Y) / (upper.Y - lower.Y));
    }

    /// <summary>In radians: upwards, and to the right.</summary>
    private static (float Rise, float Turn) GetEulerAsimuth(Transform observer, Vector3 position)
    {
        var way = Quaternion.Inverse(observer.Rotation).Rotate(position - observer.Position);
        return (MathF.Atan2(way.Y, way.Flat().Length()), MathF.Atan2(way.X, way.Z));
    }

    /// <summary>Near an edge it claims space there. The closer it is, the more it follows its assigned position.</summary>
    private static float Spread(float height, BorderDeclampHandler.ConrolPointTracker tracker, float wanted, float distanceToEdge)
    {
        const float Zone = 5 * InnerRadius;
        float weight = 1 - MathX.Clamp01((distanceToEdge - Zone) / Zone);
        return MathX.Lerp(height, tracker.GetAdjustedPosition(wanted, weight > 0 ? 2.4f * InnerRadius : 0), weight);
    }

    /// <summary>Moves aside for an overlapping marker, and below a notice that would cover it.</summary>
    private Vector2 GiveWay(Vector2 place)
    {
        float down = WayDown(place);
        _wantedPlace = place - Vector2.UnitY * down;
        var aside = Vector2.UnitX * WayAside();
        down = Math.Max(down, WayDown(place + aside));
        _wayGiven = Vector2.Lerp(_wayGiven, aside - Vector2.UnitY * down, MathX.Clamp01(Clock.RealDelta * GiveWayDamping));
        return place + _wayGiven;
    }

    private float WayDown(Vector2 place) =>
        _notices.WayDown(CanvasBox, Rect.Around(place + ParentSize / 2, Width, Height + Space.Part));

    /// <summary>Two overlapping markers each move half the distance.</summary>
    private float WayAside()
    {
        float way = 0;
        foreach (var other in _shown)
        {
            var apart = _formerPlace - other._formerPlace;
            if (other == this || other._LastFraction > .5f || MathF.Abs(apart.Y) >= 2 * InnerRadius)
                continue;

            // Markers that are all but in line keep their order, or the slightest shake of the camera would swap them.
            float side = MathF.Abs(apart.X) > InLine ? MathF.Sign(apart.X) : _shown.IndexOf(this).CompareTo(_shown.IndexOf(other));
            way += side * Math.Max(0, Abreast - MathF.Abs(apart.X)) / 2;
        }

        return way;
    }

    private Vector2 RefreshHighlightAnimation(Vector2 place)
    {
        float highlight = _point?.HighlightFraction ?? 0;
        if (_ControlPointExtentionWidget is not { } slot || (highlight == 0 && _LastFraction == 0))
            return place;

        _LastFraction = highlight;
        float way = Ease.InOut(MathX.Clamp01(highlight / GlideEnd));
        slot.SetVisibilityFraction(way, _point?.IsContested == true);
        var pivot = CanvasBox.ToLocal(slot.ControlPointPivot.Box.ScreenRect.Centre) - ParentSize / 2;
        return Vector2.Lerp(place, pivot, way);
    }

    /// <summary>All markers of points that are on the screen now.</summary>
    internal sealed class Shown : List<ControlPointMarkerWidget>
    {
        /// <summary>Whether a point's sign or distance covers part of an area, which is measured from the centre of their canvas.</summary>
        public bool Cover(Rect area)
        {
            foreach (var marker in this)
            {
                var sign = Rect.Around(marker.Box.LocalPosition.XY(), SignWidth, InnerRadius * 2).Move(0, -DistanceDrop / 2);
                if (marker._fade.Alpha > .5f && sign.Overlaps(area))
                    return true;
            }

            return false;
        }
    }
}
