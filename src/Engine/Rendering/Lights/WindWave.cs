namespace Brakmoor.Engine.Rendering;

/// <summary>A wave that runs through foliage.</summary>
/// <param name="Amplitude">How far the loosest leaves move, in metres.</param>
/// <param name="Length">From crest to crest, in metres.</param>
/// <param name="Speed">The change of its phase in metres per second; a negative value moves it along its direction.</param>
/// <param name="Steepness">How far leaves dip as they are pushed, as a fraction of the amplitude.</param>
public readonly record struct WindWave(float Amplitude, float Length, float Speed, float Steepness, Vector3 Direction)
{
    /// <summary>Shaders ignore any further waves.</summary>
    public const int MaxCount = 4;

    /// <summary>Fills the slots that no wave uses.</summary>
    public static readonly WindWave Unused = new(1, 1, 1, 0, Vector3.UnitZ);
}
