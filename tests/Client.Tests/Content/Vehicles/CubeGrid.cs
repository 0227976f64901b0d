/*
 * Turns a model's triangles into filled cubes and groups the cubes that touch. The constructor
 * sizes the grid from the renderers' bounds and samples each triangle with Fill, which sets
 * _isFilled and lists each cube once in _filled. Pieces then floods from cube to cube and returns
 * a box for each group.
 */
namespace Brakmoor.Client.Tests.Content;

/// <summary>A voxel grid of a model's surfaces, for finding its connected pieces.</summary>
internal sealed class CubeGrid
{
    private readonly float _cube;
    private readonly bool[] _isFilled;
    private readonly List<int> _filled = [];
    private readonly Vector3 _origin;
    /// <summary>
    /// Strides of the flat index x + y * _row + z * _layer. In a grid 10 wide and 8 high, cube (3,
    /// 2, 1) is 3 + 20 + 80 = 103.
    /// </summary>
    private readonly int _row, _layer;

    /// <param name="cube">The size of a cube (m); parts in adjacent cubes count as connected.</param>
    public CubeGrid(SceneObject model, int level, float cube)
    {
        _cube = cube;
        var renderers = model.AllBelow<MeshRenderer>();
        var room = renderers.Aggregate(Bounds.Empty, (all, renderer) => all.With(renderer.Bounds));
        // Leaves two empty cubes on every side: a model 10 cubes long fills at most indices 2 to
        // 12 of 15. Pieces can then look at all neighbours without leaving the array or wrapping
        // into the next row.
        var cubes = room.Size / _cube + new Vector3(5);
        _origin = room.Min - new Vector3(2 * _cube);
        _row = (int)cubes.X;
        _layer = (int)cubes.X * (int)cubes.Y;
        _isFilled = new bool[_layer * (int)cubes.Z];

        foreach (var renderer in renderers)
        {
            var toWorld = renderer.Transform.ToWorld;
            foreach (var triangle in renderer.Mesh.Corners(level).Select(corner => Vector3.Transform(corner, toWorld)).Chunk(3))
                Fill(triangle[0], triangle[1], triangle[2]);
        }
    }

    /// <summary>The boxes around the pieces that do not touch one another, the largest piece first.</summary>
    public List<Bounds> Pieces()
    {
        int[] near = [-1, 0, 1];
        // Includes diagonal neighbours, and the offset 0, which marks the first cube of a piece as
        // taken.
        int[] neighbours = [.. from x in near from y in near from z in near select x + y * _row + z * _layer];
        bool[] isLeft = [.. _isFilled];
        List<Bounds> pieces = [];
        // The filter is lazy and reads isLeft as the loop advances, so cubes that an earlier piece
        // has taken are skipped.
        foreach (int first in _filled.Where(cube => isLeft[cube]))
        {
            var piece = Bounds.Empty;
            for (Stack<int> open = new([first]); open.TryPop(out int cube);)
            {
                // Undoes the index: with a row of 10 and a layer of 80, 103 gives 3, 23 / 10 = 2
                // and 1.
                piece = piece.With(_origin + new Vector3(cube % _row, cube % _layer / _row, cube / _layer) * _cube);
                foreach (int step in neighbours)
                {
                    if (isLeft[cube + step])
                        open.Push(cube + step);
                    isLeft[cube + step] = false;
                }
            }
            pieces.Add(piece);
        }
        return [.. pieces.OrderByDescending(piece => piece.Size.Length())];
    }

    /// <summary>
    /// Covers the triangle with lines from side ab to side ac, starting as a single point at a. The
    /// longer side sets their number, so neighbouring lines are nowhere more than a cube apart.
    /// </summary>
    private void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        int lines = StepsOver(MathF.Max(Vector3.Distance(a, b), Vector3.Distance(a, c)));
        for (int line = 0; line <= lines; line++)
            Fill(Vector3.Lerp(a, b, line / (float)lines), Vector3.Lerp(a, c, line / (float)lines));
    }

    private void Fill(Vector3 from, Vector3 to)
    {
        int steps = StepsOver(Vector3.Distance(from, to));
        for (int step = 0; step <= steps; step++)
        {
            var place = (Vector3.Lerp(from, to, step / (float)steps) - _origin) / _cube;
            int cube = (int)place.X + (int)place.Y * _row + (int)place.Z * _layer;
            if (!_isFilled[cube])
                _filled.Add(cube);
            _isFilled[cube] = true;
        }
    }

    /// <summary>
    /// Adding 1 keeps each step shorter than a cube and prevents a division by zero for a triangle
    /// without size. A length of 0.1 with cubes of 0.03 gives 4 steps of 0.025.
    /// </summary>
    private int StepsOver(float length) => (int)(length / _cube) + 1;
}
