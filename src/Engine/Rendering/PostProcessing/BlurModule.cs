/*
 * Intensity sets both a whole-number radius and a working size. The image is copied into one of
 * two scaled buffers, blurred horizontally into the other, blurred vertically back, then copied to
 * the destination. Each radius gets its weights once: they are computed, normalised, folded into
 * bilinear samples and cached.
 */
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>A Gaussian blur of colour and alpha. The stronger it is, the smaller the size at which it works.</summary>
public sealed class BlurModule : PostProcessModule
{
    public const int MaxRadius = 12;
    public const float MaxDownsample = 0.2f;

    private const int HorizontalPass = 0, VerticalPass = 1;

    private readonly Dictionary<int, BlurKernel> _KernelCache = [];
    private readonly RenderBuffer _first = new() { Name = "BlurRT1" }, _second = new() { Name = "BlurRT2" };

    public override string ShaderName => "Hidden/PostProcess/GaussianBlur";

    /// <summary>0 to 1. Below a twelfth the image is only copied.</summary>
    public float Intensity { get; set => field = MathX.Clamp01(value); }

    /// <summary>
    /// Needs a radius of at least 1, as 0 makes the variance zero and the weights NaN.
    /// </summary>
    public static BlurKernel GenerateKernel(int radius)
    {
        float[] kernel = new float[radius + 1];
        for (int x = 0; x <= radius; x++)
        {
            // Summing a column scales all weights by the same factor, which the normalisation
            // below cancels.
            for (int y = 0; y <= radius; y++)
                kernel[x] += CalculateKernelElement(x, y, radius);
        }

        // The centre texel is counted once and the others twice, for both sides, so that the full
        // blur keeps the brightness.
        float sum = 2 * kernel.Sum() - kernel[0];
        return OptimizeKernel([.. kernel.Select(weight => weight / sum)], radius);
    }

    public static float CalculateKernelElement(int x, int y, int radius)
    {
        float sigma = radius / 3f, variance = sigma * sigma;
        return MathF.Exp(-(x * x + y * y) / (2 * variance)) / (MathF.Tau * variance);
    }

    /// <summary>Pairs the texels. The centre stays single, and so does its neighbour if the radius is odd.</summary>
    public static BlurKernel OptimizeKernel(float[] kernel, int radius)
    {
        // Radius 5 gives 4 samples: texels 0 and 1 alone, then 2 with 3 and 4 with 5. The arrays
        // are longer than that, and their tails stay zero.
        var result = new BlurKernel((radius + 1) / 2 + 1, new float[radius + 1], new float[radius + 1]);
        int singles = 1 + radius % 2;
        for (int tap = 0; tap < singles; tap++)
        {
            result.Weights[tap] = kernel[tap];
            result.Offsets[tap] = tap;
        }

        for (int tap = singles; tap < result.Iterations; tap++)
        {
            int texel = singles + 2 * (tap - singles);
            result.Weights[tap] = kernel[texel] + kernel[texel + 1];
            // Sampling between two texels, nearer the heavier one, makes bilinear filtering weigh
            // both correctly in one fetch.
            result.Offsets[tap] = texel + kernel[texel + 1] / result.Weights[tap];
        }

        return result;
    }

    /// <summary>
    /// Callers share the cached arrays, so they must not change them.
    /// </summary>
    public BlurKernel GetKernel(int radius)
    {
        if (!_KernelCache.TryGetValue(radius, out var kernel))
            _KernelCache[radius] = kernel = GenerateKernel(radius);
        return kernel;
    }

    public override void Dispose()
    {
        _first.ReleaseRT();
        _second.ReleaseRT();
    }

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        var image = source[0];
        int radius = (int)(Intensity * MaxRadius);
        if (radius == 0)
        {
            ImageMaterial.Copy(image, destination);
            return;
        }

        // Falls from nearly full size to a fifth; an intensity of 0.5 gives 0.2 + 0.8 * 0.25 =
        // 0.4.
        _first.Downsample = _second.Downsample = float.Lerp(MaxDownsample, 1, (1 - Intensity) * (1 - Intensity));
        RenderTarget first = _first.SizedFor(image), second = _second.SizedFor(image);
        ImageMaterial.Copy(image, first);
        Blur(first, second, HorizontalPass, GetKernel(radius));
        // The first buffer can be overwritten here, as its content has already been carried into
        // the second.
        Blur(second, first, VerticalPass, GetKernel(radius));
        ImageMaterial.Copy(first, destination);
    }

    private void Blur(RenderTarget from, RenderTarget to, int pass, BlurKernel kernel)
    {
        if (RenderMaterial.Begin(from, to, pass) is not { } program)
            return;

        program.Set("_Iterations", kernel.Iterations);
        program.Set("_Weight", kernel.Weights.AsSpan(0, kernel.Iterations));
        program.Set("_Offset", kernel.Offsets.AsSpan(0, kernel.Iterations));
        ImageMaterial.Draw();
    }
}
