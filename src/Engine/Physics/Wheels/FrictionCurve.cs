namespace Brakmoor.Engine.Physics;

/// <summary>
/// Grip over slip: rises from 0 to <c>PeakGrip</c> at <c>PeakSlip</c>, then falls to <c>SlideGrip</c> at <c>SlideSlip</c> and
/// stays there. Grip is the share of the wheel's load that may act as friction.
/// </summary>
public readonly record struct FrictionCurve(float PeakSlip, float PeakGrip, float SlideSlip, float SlideGrip)
{
    /// <summary>The same curve with more or less grip.</summary>
    public FrictionCurve Scaled(float factor) => this with { PeakGrip = PeakGrip * factor, SlideGrip = SlideGrip * factor };

    /// <summary>The max grip at a slip; the rising branch is handled by <see cref="Softness"/>.</summary>
    internal float Limit(float slip) => float.Lerp(PeakGrip, SlideGrip, MathX.SmoothStep(PeakSlip, SlideSlip, slip));

    /// <summary>Slip speed for each unit of impulse on the rising branch; 0 at rest, where a tyre holds rigidly.</summary>
    internal float Softness(float loadImpulse, float speed) => loadImpulse > 0 ? speed * PeakSlip / (loadImpulse * PeakGrip) : 0;
}
