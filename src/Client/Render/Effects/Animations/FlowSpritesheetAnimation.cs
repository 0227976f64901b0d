namespace Brakmoor.Client.Render.Effects;

/// <summary>Animates the burn-down fraction and the swirl of the fire material on its object.</summary>
public sealed class FlowSpritesheetAnimation : VFXAnimation
{
    public Curve FractionOverLifetime { get; init; } = Curve.Linear((0, 0), (1, 1));
    public Curve WarpScaleOverFraction { get; init; } = Curve.Constant(0);

    private Material Material => field ??= SceneObject.Require<Renderer>().OwnMaterial;

    protected override void SetAnimationFraction(float fraction)
    {
        float run = FractionOverLifetime.Evaluate(fraction);
        Material.Set(MaterialProperty.Fraction, run).Set(MaterialProperty.WarpScale, WarpScaleOverFraction.Evaluate(run));
    }
}
