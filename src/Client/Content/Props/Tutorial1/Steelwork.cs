/*
 * Adds lattice girders and railings to a builder as bars, in whatever Surface the caller has set.
 * Both methods fit the number of bays to the distance between the two ends.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Girders and railings of the current surface.</summary>
public static class Steelwork
{
    /// <summary>A lattice girder: four chords, braced on every side.</summary>
    public static void Truss(this MeshBuilder builder, Vector3 from, Vector3 to, float width, float depth, float chord)
    {
        float length = Vector3.Distance(from, to);
        // Bays come out about as long as the wider side, so braces run near 45 degrees: 10 long
        // and 1.5 wide gives 7.
        int bays = Math.Max(2, (int)MathF.Round(length / MathF.Max(width, depth)));
        using var _ = builder.Along(from, to);
        for (int side = 0; side < 4; side++)
        {
            builder.Bar(chord, 4, [Corner(side, 0), Corner(side, bays)]);
            for (int bay = 0; bay < bays; bay++)
                builder.Bar(chord * 0.55f, 3, [Corner(side + bay % 2, bay), Corner(side + (bay + 1) % 2, bay + 1)]);
        }

        Vector3 Corner(int corner, int bay) =>
            new((corner % 4 < 2 ? width : -width) / 2, (corner % 4 is 0 or 3 ? depth : -depth) / 2, length * bay / bays);
    }

    public static void PipeRail(this MeshBuilder builder, Vector3 from, Vector3 to)
    {
        const float height = 1.1f;
        // Rounds down, so a rail of 15.6 gets 8 bays and 9 posts, 1.95 apart. The minimum of 1
        // keeps the division below from being by zero.
        int bays = Math.Max(1, (int)(Vector3.Distance(from, to) / 1.8f));
        builder.Bar(0.05f, 3, [from + Vector3.UnitY * height, to + Vector3.UnitY * height]);
        for (int post = 0; post <= bays; post++)
        {
            var foot = Vector3.Lerp(from, to, (float)post / bays);
            builder.Bar(0.04f, 3, [foot, foot + Vector3.UnitY * height]);
        }
    }
}
