using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A vehicle's name and health. Shrinks to a small bar when it is not relevant.</summary>
public sealed class VehicleStatusMarkerWidget : QVMarkerWidget<VehicleStatusMarkerData>
{
    private const float ValidatedDamping = 10, UnvalidatedDamping = 15, DetailDamping = 10;

    /// <summary>The bar of a vehicle that is almost destroyed must not look empty.</summary>
    private const float MinHealth = 0.04f;

    /// <summary>The camera distance beyond which it is small (m).</summary>
    private const float Far = 40;

    /// <summary>The top of the screen, where the score and the row of points are.</summary>
    private const float TopPadding = 190;

    private const float OpacityBehindCover = .4f;

    /// <summary>Offset of its centre above the tracked point, in reference units.</summary>
    private const float Lift = 28, FocusedLift = 84;

    /// <summary>The area around the crosshair reserved for the target, its name and its damage numbers.</summary>
    private static readonly Rect Middle = Rect.Around(Vector2.Zero, 640, 320);

    private readonly CanvasGroup _fade = new();
    private readonly NameMark _mark = new();
    private readonly Icon _RocketFocusObj = new("rocket", 28) { Left = 80, Bottom = -4, Colour = Hue.Gorse, Halo = Hue.Halo };
    private readonly VehicleInfoEffectsDisplay _VehicleInfoEffects = new() { Top = -44, Height = 40 };
    private readonly ControlPointMarkerWidget.Shown _points = ContainerHolder.StateOf<ControlPointMarkerWidget.Shown>();
    private readonly Named _named = ContainerHolder.StateOf<Named>();
    private float _focus, _detail, _distance;
    private int _importance;
    private bool _Dirty;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/VehicleStatus")]
    public VehicleStatusMarkerWidget()
    {
        (Width, Height) = (NameMark.Size.X, NameMark.Size.Y);
        Components = [_fade];
        Children = [_mark, _RocketFocusObj, _VehicleInfoEffects];
    }

    /// <summary>The highest position of its centre, measured from the centre of the canvas.</summary>
    private float Ceiling => (ParentSize.Y - Height) / 2 - TopPadding;

    private Rect NameArea => Rect.Around(Box.LocalPosition.XY(), _mark.NameWidth, Height);

    private Rect SmallBarArea => NameMark.SmallBar.Move(Box.LocalPosition.X, Box.LocalPosition.Y);

    protected override void OnEnabled() => _Dirty = true;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _named.Remove(this);
    }

    protected override Vector2 TransformPosition(Vector3 position)
    {
        var place = base.TransformPosition(position) + Vector2.UnitY * MathX.Lerp(Lift, FocusedLift, _focus);
        return place with { Y = MathX.Lerp(place.Y, Math.Min(place.Y, Ceiling), _focus) };
    }

    protected override void HandleData(VehicleStatusMarkerData data)
    {
        var bar = _mark.Health;
        _mark.Player = data.Nickname;
        _mark.MaxHealth = data.MaxHealth;
        bar.Colour = data.IsHostile ? Hue.Enemy : Hue.Ally;
        bar.Was = Approach(bar.Was, data.HealthApproved, ValidatedDamping);
        bar.Value = Approach(bar.Value, Math.Max(MinHealth, data.HealthRaw), UnvalidatedDamping);
        bar.Reach = Approach(bar.Reach, data.IsHostile ? 0 : data.HealCap, UnvalidatedDamping);
        _RocketFocusObj.IsActive = data.ReachableWithRockets;

        _focus = Approach(_focus, data.IsFocused ? 1 : 0, DetailDamping);
        _fade.Alpha = Approach(_fade.Alpha, OpacityOf(data), DetailDamping);
        _distance = Vector3.Distance(Camera?.Transform.Position ?? data.WorldPosition, data.WorldPosition);
        _importance = data switch { { IsFocused: true } => 2, { IsAttacking: true } => 1, _ => 0 };
        ShowName(DeservesName(data) && HasRoomForName());
        _VehicleInfoEffects.SetTargetedVehicle(data.VehicleByteId);
        _VehicleInfoEffects.Opacity = _detail;
        _Dirty = false;
    }

    private void ShowName(bool isShown)
    {
        _named.Remove(this);
        if (isShown)
            _named.Add(this);
        _mark.Detail = _detail = Approach(_detail, isShown ? 1 : 0, DetailDamping);
    }

    private float OpacityOf(VehicleStatusMarkerData data)
    {
        if (data.IsFocused)
            return 1;
        if (Box.LocalPosition.Y > Ceiling)
            return 0;
        if (data.IsAttacking)
            return 1;
        if (IsSmallBarInTheWay())
            return 0;

        return data.IsBehindCover ? OpacityBehindCover : 1;
    }

    /// <summary>A bar without a name must not cross out what can be read: another's name, or the distance to a control point.</summary>
    private bool IsSmallBarInTheWay()
    {
        if (_named.Contains(this))
            return false;

        var area = SmallBarArea;
        if (_points.Cover(area))
            return true;

        foreach (var other in _named)
        {
            if (other.NameArea.Overlaps(area))
                return true;
        }

        return false;
    }

    private bool DeservesName(VehicleStatusMarkerData data)
    {
        if (data.IsFocused || data.IsAttacking)
            return true;

        bool isInTheWay = data.IsBystander && Middle.Contains(Box.LocalPosition.XY());
        return !isInTheWay && _distance < Far;
    }

    /// <summary>A name yields to the markers of control points and to the names of more important vehicles.</summary>
    private bool HasRoomForName()
    {
        var area = NameArea;
        if (_points.Cover(area))
            return false;

        foreach (var other in _named)
        {
            if (other != this && other.GoesBefore(this) && other.NameArea.Overlaps(area))
                return false;
        }

        return true;
    }

    /// <summary>The target comes first, then whoever attacks the player, then the nearest.</summary>
    private bool GoesBefore(VehicleStatusMarkerWidget other) =>
        _importance == other._importance ? _distance < other._distance : _importance > other._importance;

    private float Approach(float value, float target, float damping) =>
        _Dirty ? target : MathX.Lerp(value, target, Clock.Delta * damping);

    /// <summary>All vehicles whose name is on the screen now.</summary>
    private sealed class Named : List<VehicleStatusMarkerWidget>;
}
