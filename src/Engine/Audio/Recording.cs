using System.Runtime.InteropServices;
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Engine.Audio;

/// <summary>A finished, immutable sound as it is stored and played: interleaved 16-bit samples.</summary>
public sealed class Recording
{
    private Recording(short[] samples, int channels)
    {
        Samples = samples;
        Channels = channels;
    }

    public int Channels { get; }

    /// <summary>The number of samples in one channel.</summary>
    public int Length => Samples.Length / Channels;

    public double Seconds => Length / (double)Signal.Rate;

    internal short[] Samples { get; }

    /// <summary>The sample of a channel, from -1 to 1. Both channels of a mono sound are the same.</summary>
    public float this[int index, int channel] => Samples[index * Channels + Math.Min(channel, Channels - 1)] / (float)short.MaxValue;

    public static Recording Of(Stereo sound)
    {
        Signal[] sides = sound.IsMono ? [sound.Left] : [sound.Left, sound.Right];
        short[] samples = new short[sound.Left.Length * sides.Length];
        for (int channel = 0; channel < sides.Length; channel++)
        {
            float[] side = sides[channel].Samples;
            for (int i = 0; i < side.Length; i++)
                samples[i * sides.Length + channel] = (short)MathF.Round(MathX.Clamp(side[i], -1, 1) * short.MaxValue);
        }
        return new Recording(samples, sides.Length);
    }

    internal static Recording Read(BinaryReader reader)
    {
        int channels = reader.ReadInt32();
        short[] samples = GC.AllocateUninitializedArray<short>(reader.ReadInt32());
        reader.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new Recording(samples, channels);
    }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Channels);
        writer.Write(Samples.Length);
        writer.Write(MemoryMarshal.AsBytes(Samples.AsSpan()));
    }
}
