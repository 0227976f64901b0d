namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>The fast Fourier transform, and convolution based on it.</summary>
public sealed class Fourier
{
    private readonly int _size;
    private readonly float[] _cos, _sin;   // for each stage of half length h: h values from index h on
    private readonly int[] _mirror;

    /// <param name="size">A power of two.</param>
    public Fourier(int size)
    {
        _size = size;
        _cos = new float[size];
        _sin = new float[size];
        _mirror = new int[size];
        for (int half = 1; half < size; half *= 2)
            for (int k = 0; k < half; k++)
                (_sin[half + k], _cos[half + k]) = ((float, float))Math.SinCos(-Math.PI * k / half);
        for (int i = 1; i < size; i++)
            _mirror[i] = _mirror[i / 2] / 2 + (i % 2 == 1 ? size / 2 : 0);
    }

    /// <summary>In place. For the inverse, swap the two arrays; the result is then <c>size</c> times too large.</summary>
    public void Transform(float[] real, float[] imaginary)
    {
        for (int i = 0; i < _size; i++)
        {
            int j = _mirror[i];
            if (j <= i)
                continue;
            (real[i], real[j]) = (real[j], real[i]);
            (imaginary[i], imaginary[j]) = (imaginary[j], imaginary[i]);
        }
        Join(real, imaginary);
    }

    private void Join(Span<float> real, Span<float> imaginary)
    {
        // Large parts are finished half by half, so that each half stays in the processor's cache while it is worked on.
        const int Small = 2048;
        int half = Small < real.Length ? real.Length / 2 : 1;
        if (half > 1)
        {
            Join(real[..half], imaginary[..half]);
            Join(real[half..], imaginary[half..]);
        }
        for (; half < real.Length; half *= 2)
            for (int start = 0; start < real.Length; start += 2 * half)
                Cross(real.Slice(start, 2 * half), imaginary.Slice(start, 2 * half));
    }

    /// <summary>Joins two halves: their sum goes to the first, their difference to the second.</summary>
    private void Cross(Span<float> real, Span<float> imaginary)
    {
        int half = real.Length / 2;
        Span<float> re1 = real[..half], im1 = imaginary[..half], re2 = real[half..], im2 = imaginary[half..];
        ReadOnlySpan<float> cos = _cos.AsSpan(half, half), sin = _sin.AsSpan(half, half);
        if (re1.Length >= Vector<float>.Count)
        {
            for (int i = 0; i < re1.Length; i += Vector<float>.Count)
            {
                var (re, im) = (new Vector<float>(re2[i..]), new Vector<float>(im2[i..]));
                var (c, s) = (new Vector<float>(cos[i..]), new Vector<float>(sin[i..]));
                (re, im) = (re * c - im * s, re * s + im * c);
                var (sumRe, sumIm) = (new Vector<float>(re1[i..]), new Vector<float>(im1[i..]));
                (sumRe - re).CopyTo(re2[i..]);
                (sumIm - im).CopyTo(im2[i..]);
                (sumRe + re).CopyTo(re1[i..]);
                (sumIm + im).CopyTo(im1[i..]);
            }
            return;
        }
        for (int i = 0; i < re1.Length; i++)
        {
            float re = re2[i] * cos[i] - im2[i] * sin[i], im = re2[i] * sin[i] + im2[i] * cos[i];
            re2[i] = re1[i] - re;
            im2[i] = im1[i] - im;
            re1[i] = re1[i] + re;
            im1[i] = im1[i] + im;
        }
    }

    /// <summary>Convolves a signal with one impulse response, or with two at the same cost: the second uses the imaginary part.</summary>
    /// <param name="into">The results are added to these.</param>
    public static void Convolve(Signal signal, Signal first, Signal? second, (Signal First, Signal? Second) into)
    {
        int tail = Math.Max(first.Length, second?.Length ?? 0), size = 1024;
        while (size < 2 * tail && size < signal.Length + tail)
            size *= 2;
        var fourier = new Fourier(size);
        int block = size - tail + 1;

        var (burstRe, burstIm) = (new float[size], new float[size]);
        first.Samples.CopyTo(burstRe, 0);
        second?.Samples.CopyTo(burstIm, 0);
        fourier.Transform(burstRe, burstIm);

        var (re, im) = (new float[size], new float[size]);
        for (int from = 0; from < signal.Length; from += block)
        {
            int count = Math.Min(block, signal.Length - from);
            Array.Clear(re);
            Array.Clear(im);
            signal.Samples.AsSpan(from, count).CopyTo(re);
            fourier.Transform(re, im);
            for (int i = 0; i < size; i++)
                (re[i], im[i]) = (re[i] * burstRe[i] - im[i] * burstIm[i], re[i] * burstIm[i] + im[i] * burstRe[i]);
            fourier.Transform(im, re);

            int used = count + tail - 1;
            into.First.Lay(re.AsSpan(0, used), from, 1f / size);
            into.Second?.Lay(im.AsSpan(0, used), from, 1f / size);
        }
    }
}
