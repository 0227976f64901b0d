namespace Brakmoor.Engine.Rendering;

/// <summary>Samples all light at a point except the sun's.</summary>
public static class LightProbes
{
    /// <summary>Returns the ambient light plus that of the lamps, which fade with distance as they do in light.glsl.</summary>
    public static SphericalHarmonics Sample(Look look, IEnumerable<Lamp> lamps, Vector3 position)
    {
        var probe = look.Ambient;
        foreach (var lamp in lamps)
        {
            var toLamp = lamp.Transform.Position - position;
            float falloff = MathX.Clamp01(1 - toLamp.LengthSquared() / (lamp.Reach * lamp.Reach));
            probe = probe.WithLight(toLamp.Normalized(), lamp.Light * (falloff * falloff));
        }

        return probe;
    }

    public static SphericalHarmonics Sample(Stage stage, Vector3 position) =>
        Sample(stage.Light?.Look ?? Look.Daylight, stage.Lamps, position);
}
