namespace Brakmoor.Testing;

/// <summary>How long the frames of a game under test take, in seconds. A player's frames are as even as their machine allows.</summary>
public static class FrameLengths
{
    public static float Default() => Clock.Step;

    public static Func<float> Even(float framesPerSecond) => () => 1 / framesPerSecond;

    /// <summary>Returns frames of 5 ms and more, by default up to 70 ms, as on a machine that is busy with other things.</summary>
    public static Func<float> Uneven(int seed, float longest = 0.07f)
    {
        var chance = new RandomSource(seed);
        return () => chance.Range(0.005f, longest);
    }
}
