using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A damage number. It drifts off beside its target, each on another course, so that a burst stays readable.</summary>
public sealed class DamageCounterMarkerWidget : QVMarkerWidget<DamageCounterMarkerData>
{
    /// <summary>Reference units: where a number starts, clear of the name and the bar, and how far it drifts.</summary>
    private const float Aside = 150, Drift = 130;

    /// <summary>Degrees above the horizontal.</summary>
    private static readonly float[] Courses = [65, 10, 40, -15, 85];

    private readonly DamageNumber _number = new();
    private Vector2 _course;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/DamageCounter")]
    public DamageCounterMarkerWidget()
    {
        (Width, Height) = (320, 84);
        Children = [_number];
    }

    protected override void OnEnabled()
    {
        var (up, across) = MathF.SinCos(Courses[ContainerHolder.StateOf<Turns>().Next++ % Courses.Length] * MathX.Deg2Rad);
        _course = new Vector2(across, up);
    }

    protected override Vector2 TransformPosition(Vector3 position)
    {
        // From behind the camera it would be mirrored into the view.
        _number.IsActive = Camera?.WorldToViewport(position).Z > 0;
        return base.TransformPosition(position);
    }

    protected override void HandleData(DamageCounterMarkerData data)
    {
        _number.Show((int)data.DamageDealt.Amount, data.DamageDealt.IsCritical, data.NormalizedLifetime);
        _number.Box.LocalPosition = new Vector3(Vector2.UnitX * Aside + _course * Drift * Ease.Out(data.NormalizedLifetime), 0);
        if (data.DamageDealt.IsCritical && data.NormalizedLifetime == 0)
            SceneObject.Index = int.MaxValue;
    }

    private sealed class Turns
    {
        public int Next { get; set; }
    }
}
