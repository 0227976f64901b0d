namespace Brakmoor.Client.Render;

/// <summary>Spherical harmonics as a flat array: nine coefficients of red, then of green, then of blue.</summary>
public sealed class SHSerialized(SphericalHarmonics harmonics)
{
    private const int Coefficients = SphericalHarmonics.Coefficients, Count = SphericalHarmonics.Channels * Coefficients;

    public float[] Values { get; } = [.. Enumerable.Range(0, Count).Select(i => harmonics[i / Coefficients, i % Coefficients])];

    public SphericalHarmonics ExtractSH()
    {
        var extracted = new SphericalHarmonics();
        for (int i = 0; i < Count; i++)
            extracted[i / Coefficients, i % Coefficients] = Values[i];
        return extracted;
    }
}
