using System.Threading.Tasks;

namespace Brakmoor.Engine.Navigation;

/// <summary>
/// A map as a grid of columns. A column has one cell for each floor that an agent can stand on: two where a bridge
/// leads over a road.
/// </summary>
internal sealed class Floors
{
    public static readonly (int X, int Z)[] Sides = [(0, -1), (1, 0), (0, 1), (-1, 0)];

    public readonly BakeSettings Settings;
    /// <summary>Columns along a side of the map, including an empty margin that spares bounds checks on neighbours.</summary>
    public readonly int Width;
    public readonly float[] Height;
    private readonly int[] _column;   // the column of each cell
    private readonly int[] _first;    // the first cell of each column
    private readonly int _margin;

    public Floors(IGround ground, BakeSettings settings)
    {
        Settings = settings;
        _margin = (int)(settings.Radius / settings.Cell) + 2;
        Width = (int)(2 * settings.Half / settings.Cell) + 2 * _margin;
        var rows = new List<(int X, float Height)>[Width];
        Parallel.For(0, Width, () => new List<Face>(), (z, _, faces) =>
        {
            rows[z] = [];
            if (z < _margin || z >= Width - _margin)
                return faces;

            for (int x = _margin; x < Width - _margin; x++)
            {
                var place = Place(x + 0.5f, z + 0.5f);
                faces.Clear();
                ground.Probe(place.X, place.Y, faces);
                AddFloors(x, faces, rows[z]);
            }
            return faces;
        }, _ => { });

        int cell = rows.Sum(row => row.Count);
        Height = new float[cell];
        _column = new int[cell];
        _first = new int[Width * Width + 1];
        cell = 0;
        for (int z = 0, column = 0; z < Width; z++)
        {
            int next = 0;
            for (int x = 0; x < Width; x++, column++)
            {
                for (_first[column] = cell; next < rows[z].Count && rows[z][next].X == x; cell++)
                {
                    Height[cell] = rows[z][next++].Height;
                    _column[cell] = column;
                }
            }
        }
        _first[^1] = cell;
    }

    public int Count => Height.Length;
    public int X(int cell) => _column[cell] % Width;
    public int Z(int cell) => _column[cell] / Width;

    /// <summary>Converts a grid position to world x and z.</summary>
    public Vector2 Place(float x, float z) => new Vector2(x - _margin, z - _margin) * Settings.Cell - new Vector2(Settings.Half);

    /// <summary>Returns the cell that an agent reaches from a neighbouring one, or −1.</summary>
    public int Beside(int cell, (int X, int Z) side) => Find(_column[cell] + side.Z * Width + side.X, Height[cell], Settings.Step);

    /// <summary>The cell of a column at about the given height, or −1.</summary>
    public int Find(int column, float height, float reach)
    {
        for (int i = _first[column]; i < _first[column + 1]; i++)
            if (MathF.Abs(Height[i] - height) <= reach)
                return i;
        return -1;
    }

    /// <summary>Returns which cells are at least an agent's radius away from walls and drops.</summary>
    public bool[] KeepOffEdges()
    {
        float radius = Settings.Radius / Settings.Cell;
        var disc = new List<int>();
        for (int z = -_margin; z <= _margin; z++)
            for (int x = -_margin; x <= _margin; x++)
                if (x * x + z * z < radius * radius)
                    disc.Add(z * Width + x);

        bool[] open = new bool[Count];
        Array.Fill(open, true);
        Parallel.For(0, Count, cell =>
        {
            if (!IsEdge(cell))
                return;

            foreach (int offset in disc)
                if (Find(_column[cell] + offset, Height[cell], Settings.Clearance / 2) is >= 0 and var near)
                    open[near] = false;
        });
        return open;
    }

    private bool IsEdge(int cell)
    {
        foreach (var side in Sides)
            if (Beside(cell, side) < 0)
                return true;
        return false;
    }

    /// <summary>Walks down a column and keeps the floors with enough headroom.</summary>
    private void AddFloors(int x, List<Face> faces, List<(int, float)> row)
    {
        faces.Sort(static (a, b) => b.Height.CompareTo(a.Height));
        float flattest = MathF.Cos(Settings.Slope * MathF.PI / 180), ceiling = float.MaxValue;
        int solids = 0;   // how many solids contain the ray at this height
        foreach (var face in faces)
        {
            if (face.Up > 0)
            {
                if (solids++ == 0 && ceiling - face.Height >= Settings.Clearance && face.Up >= flattest)
                    row.Add((x, face.Height));
            }
            else if (solids > 0 && --solids == 0)
                ceiling = face.Height;
        }
    }
}
