namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Signal
{
    /// <summary>
    /// Saturates the peaks, as an overdriven amplifier does: denser, warmer, louder. Each sample is the mean of the
    /// saturation curve since the previous one, which reduces aliasing.
    /// </summary>
    public Signal Drive(Envelope amount)
    {
        float[]? moving = amount.IsConstant ? null : amount.Draw(Length);
        float factor = (float)amount.Constant;
        float[] result = Empty(Length);
        float last = loops ? samples[^1] * (moving?[^1] ?? factor) : 0;
        for (int i = 0; i < result.Length; i++)
        {
            float x = samples[i] * (moving?[i] ?? factor), move = x - last;
            result[i] = Math.Abs(move) > .001f ? (Area(x) - Area(last)) / move : Press((x + last) / 2);
            last = x;
        }
        return new(result, loops);
    }

    private static float Press(float x) => Math.Abs(x) >= 1 ? Math.Sign(x) : x * (1.5f - .5f * x * x);

    /// <summary>The area under <see cref="Press"/> from 0 to x.</summary>
    private static float Area(float x)
    {
        float size = Math.Abs(x), square = x * x;
        return size >= 1 ? size - .375f : square * (.75f - .125f * square);
    }
}
