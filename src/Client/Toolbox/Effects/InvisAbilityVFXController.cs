namespace Brakmoor.Client.Toolbox;

/// <summary>Animates two dissolve levels and the brightness of the material on its object.</summary>
public sealed class InvisAbilityVFXController : EnergyShieldControl
{
    private static readonly MaterialProperty SecondDissolve = "_DissLevel2";

    public Curve DissLevel2OverLifetime { get; init; } = Curve.Constant(0);

    protected override void SetAnimationFraction(float fraction)
    {
        base.SetAnimationFraction(fraction);
        Material.Set(SecondDissolve, DissLevel2OverLifetime.Evaluate(fraction));
    }
}
