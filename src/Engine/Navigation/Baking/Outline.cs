namespace Brakmoor.Engine.Navigation;

/// <summary>
/// A border between two sheets, or between a sheet and closed ground (−1): a chain of grid corners, of which few are kept.
/// A grid corner is identified by the cell to its lower left, which tells storeys apart.
/// </summary>
internal sealed class Outline
{
    private readonly Floors _floors;
    private readonly List<int> _chain;
    private readonly List<int> _kept;   // indices into the chain

    private Outline(Floors floors, int left, int right, List<int> chain)
    {
        _floors = floors;
        Left = left;
        Sheets = right < 0 ? [left] : [left, right];
        _chain = chain;
        _kept = [0, chain.Count - 1];
        Simplify(0);
    }

    /// <summary>The sheet to the left of the chain.</summary>
    public int Left { get; }
    public int[] Sheets { get; }
    public int PartCount => _kept.Count - 1;
    public IEnumerable<int> Corners => _kept.Select(place => _chain[place]);

    /// <summary>The ends of a segment.</summary>
    public (int From, int To) Part(int part) => (_chain[_kept[part]], _chain[_kept[part + 1]]);

    public static List<Outline> Trace(Floors floors, Sheets sheets)
    {
        var starts = new List<(int From, int To, int Left, int Right)>();
        var next = new Dictionary<int, (int To, int Left, int Right)>();
        for (int cell = 0; cell < floors.Count; cell++)
        {
            int left = sheets.Of[cell];
            if (left < 0)
                continue;

            for (int side = 0; side < 4; side++)
            {
                int right = sheets.Of[floors.Beside(cell, Floors.Sides[side])];
                if (right == left || right >= 0 && right < left)
                    continue;   // the border of two sheets is followed once

                int from = Corner(floors, cell, side), to = Corner(floors, cell, (side + 1) % 4);
                if (IsFork(floors, sheets, from))
                    starts.Add((from, to, left, right));
                else next.Add(from, (to, left, right));
            }
        }

        var outlines = starts.Select(start => new Outline(floors, start.Left, start.Right, Follow(next, start.From, start.To))).ToList();
        while (next.Count > 0)   // closed rings
        {
            var (from, (to, left, right)) = next.First();
            next.Remove(from);
            outlines.Add(new(floors, left, right, Follow(next, from, to)));
        }
        return outlines;
    }

    /// <summary>Splits a segment at the corner that bends it least.</summary>
    public void Halve(int part)
    {
        int from = _kept[part], to = _kept[part + 1], quarter = (to - from) / 4;
        _kept.Insert(part + 1, Enumerable.Range(from + 1 + quarter, to - from - 1 - 2 * quarter).MinBy(place => Offset(place, from, to)));
    }

    private static List<int> Follow(Dictionary<int, (int To, int, int)> next, int from, int to)
    {
        List<int> chain = [from, to];
        while (next.Remove(to, out var step))
        {
            to = step.To;
            chain.Add(to);
        }
        return chain;
    }

    /// <summary>Corners of a cell from the lower left one counter-clockwise, as the sides are numbered.</summary>
    private static int Corner(Floors floors, int cell, int corner) => corner switch
    {
        0 => floors.Beside(floors.Beside(cell, (-1, 0)), (0, -1)),
        1 => floors.Beside(cell, (0, -1)),
        2 => cell,
        _ => floors.Beside(cell, (-1, 0)),
    };

    /// <summary>Whether more than one border passes through a corner.</summary>
    private static bool IsFork(Floors floors, Sheets sheets, int corner)
    {
        int right = floors.Beside(corner, (1, 0)), up = floors.Beside(corner, (0, 1));
        int a = sheets.Of[corner], b = sheets.Of[right], c = sheets.Of[floors.Beside(right, (0, 1))], d = sheets.Of[up];
        return (a == b ? 0 : 1) + (b == c ? 0 : 1) + (c == d ? 0 : 1) + (d == a ? 0 : 1) > 2;
    }

    /// <summary>Keeps the corner farthest from a segment until the whole chain is within the tolerance.</summary>
    private void Simplify(int part)
    {
        int from = _kept[part], to = _kept[part + 1], farthest = from;
        float most = _floors.Settings.Tolerance / _floors.Settings.Cell;
        for (int place = from + 1; place < to; place++)
            if (Offset(place, from, to) is var offset && offset > most)
            {
                farthest = place;
                most = offset;
            }
        if (farthest == from)
            return;

        _kept.Insert(part + 1, farthest);
        Simplify(part + 1);
        Simplify(part);
    }

    /// <summary>Distance of a corner from the line between two others.</summary>
    private float Offset(int place, int from, int to)
    {
        Vector2 line = At(to) - At(from), offset = At(place) - At(from);
        return line == Vector2.Zero ? offset.Length() : MathF.Abs(line.X * offset.Y - line.Y * offset.X) / line.Length();
    }

    private Vector2 At(int place) => new(_floors.X(_chain[place]), _floors.Z(_chain[place]));
}
