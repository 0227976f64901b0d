namespace Brakmoor.Client.Toolbox;

/// <summary>Packs spherical harmonics into seven vectors of a material.</summary>
/// <remarks>
/// No shader reads them, and none should: B has coefficients 5 and 6 swapped, and C is in the order red, blue, green.
/// To light something with a probe, use <see cref="Look.AmbientProbe"/>.
/// </remarks>
public static class LightProbeUtility
{
    private const int Red = 0, Green = 1, Blue = 2;

    private static readonly MaterialProperty[] _idSHA = ["_SHAr", "_SHAg", "_SHAb"], _idSHB = ["_SHBr", "_SHBg", "_SHBb"];
    private static readonly MaterialProperty _idSHC = "_SHC";

    /// <summary>Writes the probe at a position to the renderer's own material.</summary>
    public static void SetSHCoefficients(Vector3 position, Renderer renderer) => SetSHCoefficients(position, renderer.OwnMaterial);

    public static void SetSHCoefficients(Vector3 position, Material material) =>
        SetSHCoefficients(LightProbes.Sample(ContainerHolder.World.Stage, position), material);

    public static void SetSHCoefficients(SphericalHarmonics sh, Material material)
    {
        for (int channel = Red; channel <= Blue; channel++)
        {
            material.Set(_idSHA[channel], new Vector4(sh[channel, 3], sh[channel, 1], sh[channel, 2], sh[channel, 0] - sh[channel, 6]));
            material.Set(_idSHB[channel], new Vector4(sh[channel, 4], sh[channel, 6], 3 * sh[channel, 5], sh[channel, 7]));
        }

        material.Set(_idSHC, new Vector4(sh[Red, 8], sh[Blue, 8], sh[Green, 8], 1));
    }
}
