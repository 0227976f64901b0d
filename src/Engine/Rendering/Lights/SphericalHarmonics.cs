using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// A colour that varies smoothly with direction, as nine coefficients per channel for the basis
/// 1, y, z, x, xy, yz, 3z² − 1, xz, x² − y².
/// </summary>
public struct SphericalHarmonics
{
    public const int Channels = 3, Coefficients = 9;

    /// <summary>Projects light from one direction onto the basis, as a diffuse surface receives it.</summary>
    private static readonly float[] Diffuse = [1 / 4f, 1 / 2f, 1 / 2f, 1 / 2f, 15 / 16f, 15 / 16f, 5 / 64f, 15 / 16f, 15 / 64f];

    private Terms _terms;

    public Vector3 this[int coefficient] { readonly get => _terms[coefficient]; set => _terms[coefficient] = value; }

    public float this[int channel, int coefficient]
    {
        readonly get => _terms[coefficient][channel];
        set => _terms[coefficient][channel] = value;
    }

    public static SphericalHarmonics Uniform(Vector3 colour) => new() { [0] = colour };

    /// <summary>Blends evenly from one colour straight up to another straight down.</summary>
    public static SphericalHarmonics Hemispheres(Vector3 above, Vector3 below) =>
        new() { [0] = (above + below) / 2, [1] = (above - below) / 2 };

    /// <summary>Returns these harmonics plus the diffuse light of a distant source.</summary>
    public readonly SphericalHarmonics WithLight(Vector3 direction, Vector3 light)
    {
        var sum = this;
        for (int i = 0; i < Coefficients; i++)
            sum[i] += light * (Basis(i, direction) * Diffuse[i]);
        return sum;
    }

    /// <param name="direction">Must be normalised.</param>
    public readonly Vector3 Evaluate(Vector3 direction)
    {
        var sum = Vector3.Zero;
        for (int i = 0; i < Coefficients; i++)
            sum += this[i] * Basis(i, direction);
        return sum;
    }

    private static float Basis(int index, Vector3 d) => index switch
    {
        0 => 1,
        1 => d.Y,
        2 => d.Z,
        3 => d.X,
        4 => d.X * d.Y,
        5 => d.Y * d.Z,
        6 => 3 * d.Z * d.Z - 1,
        7 => d.X * d.Z,
        _ => d.X * d.X - d.Y * d.Y,
    };

    [InlineArray(Coefficients)]
    private struct Terms
    {
        private Vector3 _first;
    }
}
