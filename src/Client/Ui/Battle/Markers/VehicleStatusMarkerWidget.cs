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

    /// <summary>Offset of its centre above the tracked point, in reference units.</summary>
    private const float Lift = 28, FocusedLift = 84;

    /// <summary>The area around the crosshair reserved for the target, its name and its damage numbers.</summary>
    private static readonly Rect Middle = Rect.Around(Vector2.Zero, 640, 320);

    private readonly NameMark _mark = new();
    private readonly Icon _RocketFocusObj = new("rocket", 28) { Left = 80, Bottom = -4, Colour = Hue.Gorse, Halo = Hue.Halo };
    private readonly VehicleInfoEffectsDisplay _VehicleInfoEffects = new() { Top = -44, Height = 40 };
    private float _focus, _detail;
    private bool _Dirty;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/VehicleStatus")]
    public VehicleStatusMarkerWidget()
    {
        (Width, Height) = (NameMark.Size.X, NameMark.Size.Y);
        Children = [_mark, _RocketFocusObj, _VehicleInfoEffects];
    }

    protected override void OnEnabled() => _Dirty = true;

    protected override Vector2 TransformPosition(Vector3 position) =>
        base.TransformPosition(position) + Vector2.UnitY * MathX.Lerp(Lift, FocusedLift, _focus);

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
        _mark.Detail = _detail = Approach(_detail, DeservesName(data) ? 1 : 0, DetailDamping);
        _VehicleInfoEffects.SetTargetedVehicle(data.VehicleByteId);
        _VehicleInfoEffects.Opacity = _detail;
        _Dirty = false;
    }

    private bool DeservesName(VehicleStatusMarkerData data)
    {
        if (data.IsFocused || data.IsAttacking)
            return true;

        bool isInTheWay = data.IsBystander && Middle.Contains(Box.LocalPosition.XY());
        return !isInTheWay && Vector3.Distance(Camera?.Transform.Position ?? data.WorldPosition, data.WorldPosition) < Far;
    }

    private float Approach(float value, float target, float damping) =>
        _Dirty ? target : MathX.Lerp(value, target, Clock.Delta * damping);
}
