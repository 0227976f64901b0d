using Brakmoor.Client.Render;

namespace Brakmoor.Client.Toolbox;

/// <summary>Carries one scene's ambient light to another.</summary>
public sealed class LigthprobeContainer
{
    public SerailizedSH LightProbe { get; } = new();
}

/// <summary>A slot for spherical harmonics in the form of <see cref="SHSerialized"/>.</summary>
public sealed class SerailizedSH
{
    private SHSerialized _stored = new(default);

    public float[] LightCoeffs => _stored.Values;

    public void Set(SphericalHarmonics harmonics) => _stored = new SHSerialized(harmonics);

    public SphericalHarmonics Get() => _stored.ExtractSH();
}
