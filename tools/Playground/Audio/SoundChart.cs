/*
 * Paints a recording into one texture, column by column, using only its first channel. Show gives
 * each column a slice of the sound for the wave and a window around the start of that slice for
 * the spectrum, and hands the texture over once all pixels are written.
 */
using System.Runtime.InteropServices;
using Brakmoor.Engine.Audio;
using Brakmoor.Engine.Audio.Synthesis;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Playground.Audio;

/// <summary>A sound from left to right: its wave, and below that its spectrum from 40 Hz to 16 kHz.</summary>
internal sealed class SoundChart : RawImage
{
    private const int Columns = 1400, WaveRows = 100, SpectrumRows = 260, Window = 1024;
    private const float Lowest = 40, Highest = 16_000, Decibels = 80;

    private static readonly Gradient Heat = new((0, Hue.Ink), (0.35f, Hue.HeatherDeep), (0.6f, Hue.Rust), (0.8f, Hue.Gorse), (1, Hue.Bone));

    private readonly Fourier _fourier = new(Window);
    private readonly Texture _picture = new(Columns, WaveRows + SpectrumRows, new byte[Columns * (WaveRows + SpectrumRows) * 4]);

    public void Show(Recording recording)
    {
        for (int column = 0; column < Columns; column++)
        {
            // The product is taken as a long, because it exceeds an int from about 1.5 million
            // samples on.
            int from = (int)((long)column * recording.Length / Columns);
            // A recording with fewer samples than columns gives empty slices, which PaintWave
            // draws with a peak of 0.
            PaintWave(column, Enumerable.Range(from, recording.Length / Columns).Select(i => MathF.Abs(recording[i, channel: 0])));
            PaintSpectrum(column, recording, from - Window / 2);
        }
        _picture.Changed();
        Texture = _picture;
    }

    private void PaintWave(int column, IEnumerable<float> levels)
    {
        float peak = levels.DefaultIfEmpty().Max();
        // The bar grows from the middle row both ways: a peak of 0.5 fills rows 25 to 75.
        for (int row = 0; row < WaveRows; row++)
            Paint(column, row, MathF.Abs(2f * row / WaveRows - 1) <= peak ? Hue.Mere : Hue.Peat);
    }

    private void PaintSpectrum(int column, Recording recording, int from)
    {
        var (real, imaginary) = (new float[Window], new float[Window]);
        // The bounds skip places before the start and after the end of the recording, which stay
        // 0. The cosine fades the window out at its edges, so that the cut does not smear the
        // spectrum.
        for (int i = Math.Max(0, -from); i < Math.Min(Window, recording.Length - from); i++)
            real[i] = recording[from + i, channel: 0] * (1 - MathF.Cos(MathF.Tau * i / Window)) * 2 / Window;
        _fourier.Transform(real, imaginary);

        for (int row = 0; row < SpectrumRows; row++)
        {
            // Rows fall evenly in pitch from the highest frequency: row 130 of 260 is 800 Hz. The
            // result is a fractional bin, so the next line blends its two neighbours.
            float place = Highest * MathF.Pow(Lowest / Highest, (float)row / SpectrumRows) * Window / Signal.Rate;
            float level = MathX.Lerp(Level((int)place), Level((int)place + 1), place % 1);
            // A level of 1 gives 1, and 0.01, which is -40 dB, gives 0.5. The tiny addend keeps
            // silence from becoming minus infinity.
            Paint(column, WaveRows + row, Heat.Evaluate(1 + 20 * MathF.Log10(level + 1e-9f) / Decibels));
        }

        float Level(int bin) => float.Hypot(real[bin], imaginary[bin]);
    }

    private void Paint(int column, int row, Colour colour) =>
        MemoryMarshal.Cast<byte, Colour>(_picture.Pixels)[row * Columns + column] = colour;
}
