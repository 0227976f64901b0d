namespace Brakmoor.Client.Content.Sounds;

/// <summary>
/// A chord symbol: Dm, C, G5 (no third), Asus. Tones are semitones above C; roots range from
/// the G below it to the F# above.
/// </summary>
public readonly record struct Chord(int Root, int Third)
{
    private const int Fifth = 7;

    public static Chord Parse(string text)
    {
        int root = Pitch.Parse(text, out int used);
        int third = text[used..] switch
        {
            "" => 4,
            "m" => 3,
            "5" => 0,
            "sus" => 5,
            _ => throw new FormatException($"Unknown chord: {text}"),
        };
        return new(root > 6 ? root - 12 : root, third);
    }

    /// <summary>1 root, 3 third, 5 fifth, 8 octave, 10 and 12 third and fifth above it.</summary>
    public int Tone(int degree) => degree switch
    {
        1 => Root,
        3 => Root + Third,
        5 => Root + Fifth,
        8 or 10 or 12 => 12 + Tone(degree - 7),
        _ => throw new FormatException($"No tone {degree} in a chord"),
    };

    /// <summary>All tones within one octave above a given key, so that neighbouring chords move by small steps.</summary>
    public IEnumerable<int> Close(int from)
    {
        foreach (int tone in new[] { Root, Root + Third, Root + Fifth }.Distinct())
            yield return from + ((tone - from) % 12 + 12) % 12;
    }
}
