/*
 * Checks the numbers behind blur kernels, render buffer sizes and harmonic lighting against values
 * worked out beforehand or computed directly. Each test builds its own objects, so none depends on
 * another.
 */
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

public sealed class PostProcessingTests
{
    [Theory]
    [InlineData(1, 2, 0.97826f, 1)]
    [InlineData(2, 2, 0.59826f, 1.0331f)]
    [InlineData(12, 7, 0.09991f, 1.4766f)]
    public void A_blur_kernel_pairs_its_texels_and_keeps_the_brightness(int radius, int taps, float centre, float firstOffset)
    {
        var kernel = BlurModule.GenerateKernel(radius);

        Assert.Equal(taps, kernel.Iterations);
        Assert.Equal(centre, kernel.Weights[0], 0.0001f);
        Assert.Equal(firstOffset, kernel.Offsets[1], 0.0001f);
        // The centre weight applies once and each other weight on both sides, so doubling the sum
        // counts the centre once too often.
        Assert.Equal(1, 2 * kernel.Weights[..taps].Sum() - kernel.Weights[0], 0.0001f);
    }

    [Fact]
    public void A_buffer_is_reallocated_only_when_its_size_changes()
    {
        var buffer = new RenderBuffer(downsample: 0.5f);

        // Half of 1921 by 1081 truncates to 960 by 540, the same as for 1920 by 1080, so nothing
        // is reallocated. A width of 1 would truncate to zero and is held at 1.
        Assert.Equal([true, false, true], [buffer.RefreshRT(1920, 1080), buffer.RefreshRT(1921, 1081), buffer.RefreshRT(1, 135)]);
        Assert.Equal((1, 67), (buffer.RenderTexture!.Width, buffer.RenderTexture.Height));
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, -1, 0)]
    [InlineData(1, 2, -3)]
    public void Harmonics_light_a_surface_about_as_the_light_itself_does(float x, float y, float z)
    {
        var direction = new Vector3(x, y, z).Normalized();
        var probe = default(SphericalHarmonics).WithLight(direction, Vector3.One);
        var random = new RandomSource();

        Assert.All(
            Enumerable.Range(0, 200).Select(_ => random.OnUnitSphere()),
            normal => Assert.Equal(MathF.Max(Vector3.Dot(normal, direction), 0), probe.Evaluate(normal).X, 0.1f));
    }
}
