/*
 * Bends the incoming fraction by an easing curve, then clamps it to 0 to 1, before the listed
 * interpolators receive it.
 */
namespace Brakmoor.Client.Ui.Framework;

/// <summary>Forwards a fraction through a curve.</summary>
public sealed class UICurveMetaInterpolator(params IEnumerable<UIInterpolator> interpolators) : UIMetaInterpolator(interpolators)
{
    public Curve Curve { get; init; } = Curve.EaseInOut((0, 0), (1, 1));

    protected override float ProcessFraction(float fraction) => MathX.Clamp01(Curve.Evaluate(fraction));
}
