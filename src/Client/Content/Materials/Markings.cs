/*
 * Adds flat quads facing +z to a MeshBuilder, at exactly the z that the caller gives. Stripes
 * spaces slanted bars evenly over a width, while Stencil looks up each character's 3 by 5 pattern
 * and lets Glyph turn it into quads. Both leave builder.Surface set to their colour, so the caller
 * must set its own before it builds on.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Stripes and text painted onto faces that point towards +z.</summary>
public static class Markings
{
    /// <summary>
    /// Each glyph string needs Columns * Rows = 15 digits, since Glyph reads the one at row *
    /// Columns + column.
    /// </summary>
    private const int Columns = 3, Rows = 5;

    // Row by row, from the top.
    private static readonly Dictionary<char, string> Glyphs = new()
    {
        ['0'] = "111101101101111", ['1'] = "010110010010111", ['2'] = "111001111100111", ['3'] = "111001011001111",
        ['4'] = "101101111001001", ['5'] = "111100111001111", ['6'] = "111100111101111", ['7'] = "111001010010010",
        ['8'] = "111101111101111", ['9'] = "111101111001111", ['A'] = "010101111101101", ['B'] = "110101110101110",
        ['C'] = "011100100100011", ['D'] = "110101101101110", ['E'] = "111100110100111", ['F'] = "111100110100100",
        ['G'] = "011100101101011", ['H'] = "101101111101101", ['I'] = "111010010010111", ['K'] = "101101110101101",
        ['L'] = "100100100100111", ['M'] = "101111111101101", ['N'] = "110101101101101", ['O'] = "010101101101010",
        ['P'] = "110101110100100", ['R'] = "110101110101101", ['S'] = "011100010001110", ['T'] = "111010010010010",
        ['U'] = "101101101101111", ['V'] = "101101101101010", ['W'] = "101101111111101", ['X'] = "101101010101101",
        ['Y'] = "101101010010010", ['Z'] = "111001010100111",
    };

    /// <summary>Slanted stripes, which mark danger and nothing else.</summary>
    public static void Stripes(this MeshBuilder builder, float x, float y, float z, float width, float height, int count, Surface colour)
    {
        builder.Surface = colour;
        // A stripe and the gap after it share width / count: a width of 2 with 4 stripes makes
        // each 0.25 wide, starting every 0.5. The slant is at most one stripe, so the last one's
        // top corner stays within x + width / 2.
        float stripe = width / count / 2, slant = MathF.Min(stripe, height / 2), low = y - height / 2, high = y + height / 2;
        for (int i = 0; i < count; i++)
        {
            float start = x - width / 2 + i * stripe * 2, end = start + stripe;
            builder.Face(Vector3.UnitZ, new(start, low, z), new(end, low, z), new(end + slant, high, z), new(start + slant, high, z));
        }
    }

    /// <summary>Centred digits and capitals; any other character is a gap.</summary>
    public static void Stencil(this MeshBuilder builder, string text, float x, float y, float z, float height, Surface colour)
    {
        builder.Surface = colour;
        // Each character takes three columns and a blank one. At height 1 a cell is 0.2 and the
        // advance 0.8, so two characters span 2 * 0.8 - 0.2 = 1.4, without the last blank, and the
        // first corner lies 0.7 to the +x side of x.
        float cell = height / Rows, advance = cell * (Columns + 1);

        // Seen from the front, +x is on the left.
        var corner = new Vector3(x + (text.Length * advance - cell) / 2, y + height / 2, z);
        foreach (char letter in text)
        {
            // A character without an entry, such as a space or a small letter, draws nothing but
            // still moves the corner on.
            if (Glyphs.TryGetValue(letter, out string? glyph))
                Glyph(builder, glyph, corner, cell);
            corner.X -= advance;
        }
    }

    private static void Glyph(MeshBuilder builder, string glyph, Vector3 corner, float cell)
    {
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                int start = column;
                // Joins neighbouring ones into a single quad: "111" gives one, "101" two. The
                // loop's own increment then skips only the digit that ended the run.
                while (column < Columns && glyph[row * Columns + column] == '1')
                    column++;
                if (column > start)
                    builder.Face(Vector3.UnitZ, At(start, row + 1), At(column, row + 1), At(column, row), At(start, row));
            }
        }

        // Takes grid lines rather than cells, so column 3 and row 5 are valid and give the far
        // edges.
        Vector3 At(int column, int row) => corner - new Vector3(column, row, 0) * cell;
    }
}
