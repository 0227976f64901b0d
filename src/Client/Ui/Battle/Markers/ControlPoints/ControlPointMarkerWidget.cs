using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>
/// The sign of a control point. Out of view it rests at the side with an arrow; while the player takes the point it glides into
/// its place in the HUD.
/// </summary>
public sealed class ControlPointMarkerWidget : QVMarkerWidget<ControlPointMarkerData>
{
    /// <summary>Half of its height with the distance below it, and how near its middle comes to the screen's edge.</summary>
    private const float InnerRadius = 50, OuterRadius = 96;

    /// <summary>Keeps it below the score, the row of points and the kill feed.</summary>
    private const float TopPadding = 136;

    /// <summary>The part of the highlight at which it has reached its place.</summary>
    private const float GlideEnd = .8f;

    private const float GiveWayDamping = 16;

    /// <summary>The least distance between the middles of two markers side by side: their distances can both be read.</summary>
    private const float Abreast = 88;

    private readonly CanvasGroup _fade = new();
    private readonly CheckpointWidget _CheckpointStatusWidget = new();
    private readonly PivotedArrowWidget _Pivot = new();
    private readonly DistanceNote _distance = new() { Bottom = -36 };
    private readonly MarkerObstacle.Shown _notices = ContainerHolder.StateOf<MarkerObstacle.Shown>();
    private readonly Shown _shown = ContainerHolder.StateOf<Shown>();
    private ControlPointExtentionWidget? _ControlPointExtentionWidget;
    private ControlPointMarkerData? _point;
    private BorderDeclampHandler.ConrolPointTracker _left = new(), _right = new();
    private float _LastFraction;
    private Vector2 _wantedPlace, _wayGiven;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/ControlPoint")]
    public ControlPointMarkerWidget()
    {
        (Width, Height) = (128, 64);
        Components = [_fade];
        Children = [_Pivot, _CheckpointStatusWidget, _distance];
    }

    private Box CanvasBox => (Box)SceneObject.Parent!.Transform;

    /// <summary>The highest place of a marker, from the middle of a canvas of this height.</summary>
    public static float Ceiling(float height) => height / 2 - TopPadding - OuterRadius;

    protected override void OnCreated()
    {
        base.OnCreated();
        _ControlPointExtentionWidget = SceneObject.GetAbove<GameHUD>()?.ControlPointExtentionWidget;
        if (SceneObject.GetAbove<MarkerBorders>() is { } borders)
            (_left, _right) = (borders.Left.Register(), borders.Right.Register());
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

    protected override void HandleData(ControlPointMarkerData data)
    {
        _point = data;
        _CheckpointStatusWidget.Setup(data.PointLabel);
        _CheckpointStatusWidget.UpdateOwner(_Pivot.Colour = data.IsNeutral ? Hue.Neutral : data.IsAlliedOwner ? Hue.Ally : Hue.Enemy);
        _CheckpointStatusWidget.UpdateFill(data.FillAmount);
        _distance.Metres = data.HighlightFraction < .5f ? data.Distance : null;
        _fade.Alpha = data.IsSecured ? Ease.In(data.HighlightFraction) : 1;
    }

    protected override Vector2 TransformPosition(Vector3 position)
    {
        if (Camera is not { } camera)
            return default;

        var half = Room / 2;
        var place = base.TransformPosition(ClampIntoView(camera, position));
        float height = Spread(place.Y, _left, place.Y, distanceToEdge: half.X + place.X);
        height = Spread(height, _right, place.Y, distanceToEdge: half.X - place.X);

        float reach = Math.Max(0, half.X - OuterRadius);
        _Pivot.IsActive = MathF.Abs(place.X) >= reach && _LastFraction < .5f;
        _Pivot.SetRotation(-90 * MathX.Sign(place.X));
        place = new Vector2(MathX.Clamp(place.X, -reach, reach), MathX.Clamp(height, OuterRadius - half.Y, Ceiling(Room.Y)));
        return RefreshHighlightAnimation(GiveWay(place));
    }

    /// <summary>A point in its direction, as far as that lies between the sides of the view and not below its middle.</summary>
    private static Vector3 ClampIntoView(Camera camera, Vector3 position)
    {
        var wanted = Bearing(camera.Transform, position);
        var edge = Bearing(camera.Transform, camera.ViewportToWorld(new Vector3(1, 1.5f, camera.NearPlane)));
        var (up, level) = MathF.SinCos(MathX.Clamp(wanted.Rise, 0, edge.Rise));
        var (aside, ahead) = MathF.SinCos(MathX.Clamp(wanted.Turn, -edge.Turn, edge.Turn));
        return camera.Transform.Position + camera.Transform.Rotation.Rotate(new Vector3(aside * level, up, ahead * level) * 5);
    }

    /// <summary>In radians: upwards, and to the right.</summary>
    private static (float Rise, float Turn) Bearing(Transform observer, Vector3 position)
    {
        var way = Quaternion.Inverse(observer.Rotation).Rotate(position - observer.Position);
        return (MathF.Atan2(way.Y, way.Flat().Length()), MathF.Atan2(way.X, way.Z));
    }

    /// <summary>The nearer to an edge, the more room it takes there and the more it keeps to the place that it is given.</summary>
    private static float Spread(float height, BorderDeclampHandler.ConrolPointTracker tracker, float wanted, float distanceToEdge)
    {
        const float Zone = 5 * InnerRadius;
        float weight = 1 - MathX.Clamp01((distanceToEdge - Zone) / Zone);
        (tracker.DesiredPosition, tracker.DesiredWidth) = (wanted, 2.4f * InnerRadius * weight);
        return MathX.Lerp(height, tracker.AdjustedPosition, weight);
    }

    /// <summary>Steps aside for the marker of a point in line with its own, and slips below a notice that would cover it.</summary>
    private Vector2 GiveWay(Vector2 place)
    {
        _wantedPlace = place;
        var aside = Vector2.UnitX * WayAside();
        float down = _notices.WayDown(CanvasBox, Rect.Around(place + aside + Room / 2, Width, Height + Space.Part));
        _wayGiven = Vector2.Lerp(_wayGiven, aside - Vector2.UnitY * down, MathX.Clamp01(Clock.RealDelta * GiveWayDamping));
        return place + _wayGiven;
    }

    /// <summary>Of two that are too near, each goes half of the way.</summary>
    private float WayAside()
    {
        float way = 0;
        foreach (var other in _shown)
        {
            var apart = _wantedPlace - other._wantedPlace;
            if (other == this || other._LastFraction > .5f || MathF.Abs(apart.Y) >= 2 * InnerRadius)
                continue;

            float side = apart.X != 0 ? MathF.Sign(apart.X) : _shown.IndexOf(this).CompareTo(_shown.IndexOf(other));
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
        slot.Show(way, _point?.IsContested == true);
        var pivot = CanvasBox.ToLocal(slot.ControlPointPivot.Box.ScreenRect.Centre) - Room / 2;
        return Vector2.Lerp(place, pivot, way);
    }

    /// <summary>All markers of points that are on the screen now.</summary>
    private sealed class Shown : List<ControlPointMarkerWidget>;
}
