namespace Brakmoor.Engine.Navigation;

/// <summary>
/// The open cells that agents can reach, divided into sheets. Storeys of the same sheet stay well apart when seen from
/// above, so that a sheet can be treated as flat.
/// </summary>
internal sealed class Sheets
{
    /// <summary>Cells along a block. Another storey must be three blocks away.</summary>
    public const int Block = 4;
    private const int Margin = 4;

    /// <summary>The sheet of each cell, −1 outside the mesh.</summary>
    public readonly int[] Of;
    public readonly int Count;
    private readonly Floors _floors;
    private readonly float _steepest;       // max rise per metre
    private readonly int _width;            // blocks along a side of the map
    private readonly List<int> _around = [];

    public Sheets(Floors floors, bool[] open, IEnumerable<Vector3> starts)
    {
        _floors = floors;
        _steepest = MathF.Tan(floors.Settings.Slope * MathF.PI / 180);
        _width = floors.Width / Block + 2 * Margin;
        for (int z = -3; z <= 3; z++)
            for (int x = -3; x <= 3; x++)
                if (x * x + z * z <= 10)
                    _around.Add(z * _width + x);

        Of = new int[floors.Count];
        Array.Fill(Of, -1);
        var next = new Queue<int>(starts.Select(start => Nearest(open, start)).ToArray());
        while (next.TryDequeue(out int cell))
            if (open[cell])
                Grow(cell, Count++, open, next);
    }

    /// <summary>Flood-fills level ground first, then slopes. Cells that would overlap are left to the next sheets.</summary>
    private void Grow(int start, int sheet, bool[] open, Queue<int> next)
    {
        int[] taken = new int[_width * _width];   // the first cell in each block
        Array.Fill(taken, -1);
        Queue<int> level = new([start]), sloped = [];
        while (level.TryDequeue(out int cell) || sloped.TryDequeue(out cell))
        {
            if (!open[cell])
                continue;

            int block = (_floors.Z(cell) / Block + Margin) * _width + _floors.X(cell) / Block + Margin;
            if (Overlaps(taken, block, cell))
            {
                next.Enqueue(cell);
                continue;
            }
            if (taken[block] < 0)
                taken[block] = cell;
            open[cell] = false;
            Of[cell] = sheet;
            foreach (var side in Floors.Sides)
            {
                int beside = _floors.Beside(cell, side);
                if (open[beside])
                    (MathF.Abs(_floors.Height[beside] - _floors.Height[cell]) < 0.01f ? level : sloped).Enqueue(beside);
            }
        }
    }

    private bool Overlaps(int[] taken, int block, int cell)
    {
        if (taken[block] >= 0)
            return IsOtherStorey(taken[block], cell);

        foreach (int offset in _around)
            if (taken[block + offset] >= 0 && IsOtherStorey(taken[block + offset], cell))
                return true;
        return false;
    }

    /// <summary>Whether the height difference between two cells is too large for a slope.</summary>
    private bool IsOtherStorey(int a, int b)
    {
        var settings = _floors.Settings;
        float distance = settings.Cell * new Vector2(_floors.X(a) - _floors.X(b), _floors.Z(a) - _floors.Z(b)).Length();
        return MathF.Abs(_floors.Height[a] - _floors.Height[b]) > MathF.Min(distance * _steepest + 2 * settings.Step, settings.Clearance);
    }

    private int Nearest(bool[] open, Vector3 start)
    {
        int best = -1;
        float least = 100;   // within 10 m
        for (int cell = 0; cell < open.Length; cell++)
        {
            if (!open[cell])
                continue;

            var at = _floors.Place(_floors.X(cell) + 0.5f, _floors.Z(cell) + 0.5f);
            float distance = Vector3.DistanceSquared(new(at.X, _floors.Height[cell], at.Y), start);
            if (distance < least)
            {
                best = cell;
                least = distance;
            }
        }
        return best >= 0 ? best : throw new InvalidOperationException($"There is no open ground within 10 m of {start}.");
    }
}
