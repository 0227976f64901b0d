using ServerShared.Sources.Numeric;

namespace S;

/// <summary>A player code that can be read out: six base-36 digits, written as "ABC-123".</summary>
[Formatter(typeof(MadIdFormatter))]
public readonly record struct MadId(uint Id)
{
    private const string Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const int Length = 6;
    private const uint Radix = 36;

    public static MadId Zero => default;

    public static MadId MinValue => Zero;

    public static MadId MaxValue => new(2_176_782_335);

    /// <summary>Whether each digit is shifted by an offset of its own, so that low numbers do not look low.</summary>
    public static bool Mode { get; set; }

    private static ReadOnlySpan<byte> Offsets => Mode ? [17, 5, 29, 11, 23, 7] : [0, 0, 0, 0, 0, 0];

    public static implicit operator uint(MadId code) => code.Id;

    public static implicit operator string(MadId code) => code.ToString();

    public static MadId Parse(string text) => Read(text, out var code) is { } problem ? throw new FormatException(problem) : code;

    public static bool TryParse(string text, out MadId code) => Read(text, out code) is null;

    public override string ToString()
    {
        Span<char> digits = stackalloc char[Length];
        uint rest = Id;
        for (int position = Length - 1; position >= 0; position--, rest /= Radix)
            digits[position] = Alphabet[(int)((rest % Radix + Offsets[position]) % Radix)];
        return $"{digits[..3]}-{digits[3..]}";
    }

    /// <summary>Returns an error message, or null if the text is valid.</summary>
    private static string? Read(string text, out MadId code)
    {
        code = Zero;
        string digits = (text is [_, _, _, '-', _, _, _] ? text.Remove(3, 1) : text).ToUpperInvariant();
        if (digits.Length != Length)
            return "Unsupported format";

        uint id = 0u;
        uint weight = 1u;
        for (int position = Length - 1; position >= 0; position--, weight *= Radix)
        {
            int digit = Alphabet.IndexOf(digits[position]);
            if (digit < 0)
                return $"Unsupported symbol at {position} in : '{digits}'";

            id += ((uint)digit + Radix - Offsets[position]) % Radix * weight;
        }

        code = new MadId(id);
        return null;
    }
}
