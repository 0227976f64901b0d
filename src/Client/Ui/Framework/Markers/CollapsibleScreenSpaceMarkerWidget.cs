namespace Brakmoor.Client.Ui.Framework;

/// <summary>Stays on the screen when its target leaves it: it collapses near the edge, and from there points at the target.</summary>
public abstract class CollapsibleScreenSpaceMarkerWidget<TData> : QVScreenSpaceMarkerWidget<TData> where TData : MarkerData
{
    /// <summary>Reference units; the top bar needs more room than the other sides.</summary>
    private const float Margin = 70, TopMargin = 170;

    /// <summary>The fraction of the distance to the edge beyond which it collapses.</summary>
    private const float CollapsesFrom = 0.9f;

    /// <summary>0 is expanded, 1 collapsed.</summary>
    protected abstract UIInterpolatorDriver CollapseModeInterpolator { get; }

    /// <summary>The arrow; it points up when unrotated.</summary>
    protected abstract Element AzimuthIndicator { get; }

    protected override Vector2 TransformPosition(Vector3 position)
    {
        var point = base.TransformPosition(position);
        AzimuthIndicator.Box.LocalEulerAngles = new Vector3(0, 0, -MathF.Atan2(point.X, point.Y) * MathX.Rad2Deg);

        var limits = ParentSize / 2 - new Vector2(Margin, point.Y > 0 ? TopMargin : Margin);
        float reach = Math.Max(MathF.Abs(point.X) / limits.X, MathF.Abs(point.Y) / limits.Y);
        AzimuthIndicator.IsActive = reach > 1;
        int collapse = reach > CollapsesFrom ? 1 : 0;
        var driver = CollapseModeInterpolator;
        if (driver.TargetFraction != collapse || driver.CurrentFraction != collapse)
            driver.SetTargetFraction(collapse);

        return point / Math.Max(reach, 1);
    }
}
