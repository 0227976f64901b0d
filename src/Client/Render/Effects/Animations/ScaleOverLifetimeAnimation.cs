namespace Brakmoor.Client.Render.Effects;

/// <summary>Animates its object from one scale to another.</summary>
public sealed class ScaleOverLifetimeAnimation : VFXAnimation
{
    public Vector3 StartScale { get; init; }
    public Vector3 EndScale { get; init; } = Vector3.One;

    /// <summary>0 is the start scale, 1 the end scale.</summary>
    public Curve ScaleOverLifetime { get; init; } = Curve.Linear((0, 0), (1, 1));

    protected override void SetAnimationFraction(float fraction) =>
        Transform.LocalScale = Vector3.LerpClamped(StartScale, EndScale, ScaleOverLifetime.Evaluate(fraction));
}
