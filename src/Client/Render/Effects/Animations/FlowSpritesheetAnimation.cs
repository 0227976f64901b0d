namespace Brakmoor.Client.Render.Effects;

/// <summary>Tells the material on its object how far its pictures have run, and how much they flow into each other.</summary>
public sealed class FlowSpritesheetAnimation : VFXAnimation
{
    private static readonly MaterialProperty Fraction = "_Fraction", WarpScale = "_WarpScale";

    public Curve FractionOverLifetime { get; init; } = Curve.Linear((0, 0), (1, 1));
    public Curve WarpScaleOverFraction { get; init; } = Curve.Constant(0);

    private Material Material => field ??= SceneObject.Need<Renderer>().OwnMaterial;

    protected override void SetAnimationFraction(float fraction)
    {
        float run = FractionOverLifetime.Evaluate(fraction);
        Material.Set(Fraction, run).Set(WarpScale, WarpScaleOverFraction.Evaluate(run));
    }
}
