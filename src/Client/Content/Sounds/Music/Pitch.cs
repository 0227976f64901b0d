namespace Brakmoor.Client.Content.Sounds;

/// <summary>Parses note names: c to b in the instrument's home octave, # and b, ' an octave up, a comma an octave down.</summary>
public static class Pitch
{
    private const string Letters = "c.d.ef.g.a.b";

    public static int Parse(string text, out int used)
    {
        int tone = Letters.IndexOf(char.ToLowerInvariant(text[0]));
        if (tone < 0 || text[0] == '.')
            throw new FormatException($"No note: {text}");
        for (used = 1; used < text.Length; used++)
        {
            int move = text[used] switch { '#' => 1, 'b' => -1, '\'' => 12, ',' => -12, _ => 0 };
            if (move == 0)
                break;
            tone += move;
        }
        return tone;
    }

    public static double ToHz(int key) => 440 * Math.Pow(2, (key - 69) / 12.0);
}
