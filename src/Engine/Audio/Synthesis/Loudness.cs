namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>Perceived loudness in LUFS (ITU-R BS.1770), which weights highs more and the lowest frequencies less.</summary>
public static class Loudness
{
    /// <summary>The ear's integration time; a shorter sound must be stronger to seem as loud.</summary>
    private const double Window = .4;

    /// <summary>The mean of a loop, the loudest moment of a single sound. Mono sounds come from both speakers.</summary>
    public static double Of(Stereo sound)
    {
        float[] left = sound.Left.Samples, right = sound.Right.Samples;
        int window = sound.Left.Loops ? left.Length : Signal.Count(Window);
        float[] recent = sound.Left.Loops ? [] : new float[window];
        var (leftEar, rightEar) = (new Ear(), new Ear());
        double sum = 0, loudest = 0;
        for (int i = 0; i < left.Length; i++)
        {
            float energy = sound.IsMono ? 2 * leftEar.Energy(left[i]) : leftEar.Energy(left[i]) + rightEar.Energy(right[i]);
            sum += energy;
            if (!sound.Left.Loops)
            {
                sum -= recent[i % window];
                recent[i % window] = energy;
            }
            loudest = Math.Max(loudest, sum);
        }
        return 10 * Math.Log10(loudest / window + 1e-12) - .691;
    }

    private struct Ear
    {
        private Filter _head = Filter.HighShelf(4), _lows = Filter.Highpass(.5);

        public Ear()
        {
            _head.Tune(1682);
            _lows.Tune(38.1);
        }

        public float Energy(float sample)
        {
            float heard = _lows.Step(_head.Step(sample));
            return heard * heard;
        }
    }
}
