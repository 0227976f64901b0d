namespace Brakmoor.Engine.Navigation;

/// <summary>Bakes a map's navigation mesh in steps: floors, sheets, outlines, triangles, convex polygons.</summary>
public static class NavMeshBake
{
    /// <param name="starts">Where agents start. Whatever is unreachable from there, such as roofs, is left out.</param>
    public static NavMesh Run(IGround ground, BakeSettings settings, IEnumerable<Vector3> starts)
    {
        var floors = new Floors(ground, settings);
        var sheets = new Sheets(floors, floors.KeepOffEdges(), starts);
        var outlines = Outline.Trace(floors, sheets);
        var triangles = Triangulate(floors, sheets, outlines);

        var points = new List<Vector2>();
        var numbers = new Dictionary<int, int>();   // point indices by grid corner
        List<int> first = [0], corners = [];
        var sheetOf = new List<byte>();
        for (int sheet = 0; sheet < sheets.Count; sheet++)
        {
            foreach (var polygon in new ConvexParts(triangles[sheet], Border(outlines, sheet)).Polygons())
            {
                foreach (int corner in polygon)
                {
                    if (numbers.TryAdd(corner, points.Count))
                        points.Add(floors.Place(floors.X(corner) + 1, floors.Z(corner) + 1));
                    corners.Add(numbers[corner]);
                }
                first.Add(corners.Count);
                sheetOf.Add(checked((byte)sheet));
            }
        }
        var heights = Enumerable.Range(0, sheets.Count).Select(sheet => Heights.Of(floors, sheets, sheet));
        return new([.. points], [.. first], [.. corners], [.. sheetOf], [.. heights]);
    }

    /// <summary>Splits outline segments until all are sides of triangles, as single cell sides always are.</summary>
    private static Triangulation[] Triangulate(Floors floors, Sheets sheets, List<Outline> outlines)
    {
        var triangles = Enumerable.Range(0, sheets.Count).Select(_ => new Triangulation(floors.Width)).ToArray();
        for (bool done = false; !done;)
        {
            foreach (var outline in outlines)
                foreach (int sheet in outline.Sheets)
                    foreach (int corner in outline.Corners)
                        triangles[sheet].Add(corner, floors.X(corner), floors.Z(corner));

            done = true;
            var sides = triangles.Select(sheet => sheet.NamedSides().ToHashSet()).ToArray();
            foreach (var outline in outlines)
            {
                for (int part = outline.PartCount - 1; part >= 0; part--)
                {
                    if (outline.Sheets.All(sheet => sides[sheet].Contains(outline.Part(part))))
                        continue;

                    outline.Halve(part);
                    done = false;
                }
            }
        }
        return triangles;
    }

    /// <summary>The winding of a line: how often the sheet is on its left, minus how often on its right.</summary>
    private static Dictionary<(int From, int To), int> Border(List<Outline> outlines, int sheet)
    {
        var border = new Dictionary<(int From, int To), int>();
        foreach (var outline in outlines.Where(outline => outline.Sheets.Contains(sheet)))
        {
            int left = outline.Left == sheet ? 1 : -1;
            for (int part = 0; part < outline.PartCount; part++)
            {
                var (from, to) = outline.Part(part);
                border[(from, to)] = border.GetValueOrDefault((from, to)) + left;
                border[(to, from)] = border.GetValueOrDefault((to, from)) - left;
            }
        }
        return border;
    }
}
