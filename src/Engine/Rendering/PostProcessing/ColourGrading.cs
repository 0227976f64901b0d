using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>A colour grade, from which the look-up table of a <see cref="ColorCorrectionModule"/> is made.</summary>
/// <param name="ShadowTint">Multiplies dark colours.</param>
/// <param name="LightTint">Multiplies bright colours.</param>
public sealed record ColourGrading(float Saturation, Vector3 ShadowTint, Vector3 LightTint)
{
    private const int Steps = 32;

    // As in ColorCorrection.frag.
    private static readonly Vector3 Luminance = new(0.25f, 0.65f, 0.10f);

    /// <summary>
    /// Creates a strip of square slices: red runs across a slice, green up it, and blue from slice to slice.
    /// A texel holds twice the change of its colour, with mid grey for none.
    /// </summary>
    public Texture CreateTable()
    {
        var table = new Texture(Steps * Steps, Steps, new byte[Steps * Steps * Steps * 4]);
        var pixels = MemoryMarshal.Cast<byte, Colour>(table.Pixels);
        for (int i = 0; i < pixels.Length; i++)
        {
            var input = new Vector3(i % Steps, i / (Steps * Steps), i / Steps % Steps) / (Steps - 1);
            pixels[i] = Colour.FromFloats(new Vector4((Apply(input) - input) * 2 + new Vector3(0.5f), 1));
        }

        return table;
    }

    // The table is indexed by the square roots of light, so that its steps are fine in the shadows.
    private Vector3 Apply(Vector3 shown)
    {
        var light = shown * shown;
        float grey = Vector3.Dot(light, Luminance);
        light = Vector3.Lerp(new Vector3(grey), light, Saturation);
        light *= Vector3.Lerp(ShadowTint, LightTint, MathX.SmoothStep(0, 0.7f, grey));
        return Vector3.SquareRoot(Vector3.Max(light, Vector3.Zero));
    }
}
