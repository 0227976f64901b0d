namespace Brakmoor.Engine.Mathematics;

/// <summary>A colour gradient with alpha over 0 to 1. Keys are sorted by time and interpolated linearly.</summary>
public sealed class Gradient(params (float Time, Colour Colour)[] keys)
{
    /// <summary>They may be changed in place, to give an effect another colour.</summary>
    public (float Time, Colour Colour)[] Keys { get; } = [.. keys];

    public Colour Evaluate(float time)
    {
        if (Keys.Length == 0)
            return Colour.White;

        for (int i = 1; i < Keys.Length; i++)
            if (time < Keys[i].Time)
                return Colour.Mix(Keys[i - 1].Colour, Keys[i].Colour, MathX.InverseLerp(Keys[i - 1].Time, Keys[i].Time, time));
        return Keys[^1].Colour;
    }
}
