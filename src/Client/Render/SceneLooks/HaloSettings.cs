namespace Brakmoor.Client.Render;

/// <summary>The glare around a scene's sun, which a <see cref="HaloRenderer"/> draws.</summary>
public sealed class HaloSettings : RegisteredSceneSettings<HaloSettings>
{
    public required Material HaloMaterial { get; init; }

    /// <summary>The direction of the light source in degrees: 0 is +z, 90 is +x.</summary>
    public float HorizontalOffset { get; init; }

    /// <summary>Degrees above the horizon.</summary>
    public float VerticalOffset { get; init; }

    /// <summary>Returns a halo in the sun's colour and direction.</summary>
    /// <param name="strength">Its brightness as a fraction of the sun's.</param>
    public static HaloSettings Around(LightSettings light, float strength = 0.18f)
    {
        // The battle camera looks down, so the halo of a high sun is lowered towards the top edge of the view.
        const float maxHeight = 24;
        return new HaloSettings
        {
            HaloMaterial = new Material(Shading.Air).Set(MaterialProperty.Colour, new Vector4(light.Sun * strength, 1)),
            HorizontalOffset = light.SunTurn,
            VerticalOffset = MathF.Min(light.SunHeight, maxHeight),
        };
    }
}
