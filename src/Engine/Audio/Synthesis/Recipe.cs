namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>How one sound is made. The same recipe always gives the same samples.</summary>
/// <param name="Seconds">The length of a loop; for other sounds the length of noises and tones that name none.</param>
public sealed record Recipe(string Name, double Seconds, Func<Take, Stereo> Make)
{
    public bool Loops { get; init; }

    /// <summary>The number of variations, one of which is picked at random for each playback.</summary>
    public int Variants { get; init; } = 1;

    /// <summary>In LUFS. All sounds are about equally loud, so that their volumes in the game tell the mix.</summary>
    public double Loudness { get; init; } = -18;

    public Stereo Render(int variant = 0)
    {
        // The name is hashed by hand (FNV-1a): the hash of a string differs from run to run.
        uint seed = 2166136261;
        foreach (char letter in Name)
            seed = (seed ^ letter) * 16777619;
        return Master.Finish(Make(new(Seconds, Loops, seed + (uint)variant)), Loudness);
    }
}
