using Brakmoor.Client.Render.Effects;

namespace Brakmoor.Client.Toolbox;

/// <summary>Animates the dissolve level and the brightness of the material on its object.</summary>
public class EnergyShieldControl : VFXAnimation
{
    public Curve DissLevelOverLifetime { get; init; } = Curve.Constant(0);
    public Curve BrightnessOverLifetime { get; init; } = Curve.Constant(1);

    protected Material Material => field ??= SceneObject.Require<Renderer>().OwnMaterial;

    protected override void SetAnimationFraction(float fraction) => Material
        .Set(MaterialProperty.Dissolve, DissLevelOverLifetime.Evaluate(fraction))
        .Set(MaterialProperty.Brightness, BrightnessOverLifetime.Evaluate(fraction));
}
