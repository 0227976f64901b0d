namespace Brakmoor.Client.Ui.Framework;

/// <summary>Forwards one fraction to several interpolators.</summary>
public abstract class UIInterpolatorList(IEnumerable<UIInterpolator> interpolators, bool gathersInactive) : UIInterpolator
{
    public List<UIInterpolator> Interpolators { get; private set; } = [.. interpolators];

    /// <summary>Adds those on its own object and below it.</summary>
    public void GatherInterpolators() =>
        Interpolators = [.. Interpolators.Union(SceneObject.AllBelow<UIInterpolator>(gathersInactive)).Where(CanDrive)];

    protected virtual float ProcessFraction(float fraction) => fraction;

    protected override void OnSetInterpolationFraction(float fraction)
    {
        fraction = ProcessFraction(fraction);
        foreach (var interpolator in Interpolators)
            interpolator.IfAlive()?.SetFraction(fraction);
    }

    private bool CanDrive(UIInterpolator other) => other != this && other.IsAlive();
}

/// <summary>The interpolators that one <see cref="UIInterpolatorDriver"/> moves. Group and driver share an object.</summary>
public sealed class UIInterpolatorGroup(params IEnumerable<UIInterpolator> interpolators)
    : UIInterpolatorList(interpolators, gathersInactive: true);
