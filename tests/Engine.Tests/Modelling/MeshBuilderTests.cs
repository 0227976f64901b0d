/*
 * Builds small meshes and judges them mostly by measurement: enclosed volume, extents, surface,
 * travel and baked light. VolumeOf and Triangles turn the index list into triangles and a signed
 * volume, which shows gaps and wrong winding at once. The table of parts pairs a build action with
 * the volume worked out by hand, and a theory runs each entry by name. The other tests build their
 * own meshes, so no mesh is shared between tests.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Engine.Tests.Modelling;

public sealed class MeshBuilderTests
{
    /// <summary>
    /// An L of area 2 * 1 + 1 * 1 = 3 with an inward corner at (1, 1). Filling that corner in would
    /// add a triangle of 0.5, giving 3.5.
    /// </summary>
    private static readonly Vector2[] Ell = [new(0, 0), new(2, 0), new(2, 1), new(1, 1), new(1, 2), new(0, 2)];

    /// <summary>
    /// Volumes are those of the ideal shapes: the pipe has π * (1 - 0.25), and the bent tube has a
    /// section of π / 4 along 8 m, so 2π. A new part needs its exact volume here.
    /// </summary>
    private static readonly Dictionary<string, (float Volume, Action<MeshBuilder> Build)> Parts = new()
    {
        ["box"] = (6, builder => builder.Box(5, 0, 0, 1, 2, 3, bevel: 0.04f)),
        ["hollow outline"] = (3, builder => builder.Extrude(Axis.Y, Ell, 0, 1)),
        ["outline the other way round"] = (3, builder => builder.Extrude(Axis.X, [.. Ell.Reverse()], 0, 1)),
        ["hull"] = (3, builder => builder.Hull(Ell, halfWidth: 0.5f)),
        ["drum"] = (MathF.PI, builder => builder.Drum(Axis.Z, 0, 0, 0, radius: 1, length: 1)),
        ["cone"] = (MathF.PI / 3, builder => builder.Drum(Axis.Y, 0, 0, 0, radius: 1, length: 1, endRadius: 0)),
        ["pipe"] = (MathF.PI * 0.75f, builder => builder.Pipe(Axis.X, 0, 0, 0, radius: 1, inner: 0.5f, length: 1)),
        ["bent tube"] = (MathF.PI * 2, builder => builder.Tube(0.5f, Vector3.Zero, new(0, 4, 0), new(4, 4, 0))),
    };

    public static TheoryData<string> PartNames => [.. Parts.Keys];

    // A gap, a face turned inwards or a corner filled in would each change the volume that the triangles enclose.
    [Theory, MemberData(nameof(PartNames))]
    public void Parts_are_closed_and_face_outwards_also_when_mirrored(string name)
    {
        var (volume, build) = Parts[name];
        var builder = new MeshBuilder();
        // Both runs the action for two copies, hence twice the volume below. If mirroring left the
        // winding of one copy unchanged, its volume would count as negative and the sum would come
        // out near 0.
        builder.Both(side =>
        {
            using (builder.At(3, 2 * side, 1, yaw: 30))
                build(builder);
        });

        // The range reaches further down than up because bevels and flat facets in place of round
        // walls only take volume away.
        Assert.InRange(VolumeOf(builder.Mesh) / (volume * 2), 0.97f, 1.001f);
    }

    [Fact]
    public void Splitting_cutting_and_mirroring_keep_the_shape()
    {
        var builder = new MeshBuilder();
        builder.Box(0, 0, 0, 10, 1, 10, bevel: 0);
        builder.Mesh.Split(2);
        // The box runs from -5 to 5, so squares of 4 m with borders at -4, 0 and 4 divide each
        // side into four, 16 in all.
        var squares = MeshData.CutIntoSquares(4, builder.Mesh);
        var mirrored = new MeshData();
        foreach (var square in squares)
            mirrored.Append(square[0], Matrix4x4.CreateScale(-1, 1, 1));

        Assert.All(Triangles(mirrored), triangle => Assert.InRange(Vector3.Distance(triangle.A, triangle.B), 0, 2));
        Assert.Equal(16, squares.Count);
        // A scale of -1 turns triangles inside out, so the volume is +100 only if Append also
        // reverses their winding.
        Assert.Equal(100, VolumeOf(mirrored), 0.01f);
    }

    [Fact]
    public void A_square_covers_the_same_ground_at_every_level_of_detail()
    {
        // The beam runs from x = 1 to 15 and so touches four squares of 4 m. The coarse copy is
        // not split beforehand: if its 14 m triangles went whole into one square, the extents of
        // the two levels would differ by far more than one piece.
        const float size = 4, longestPiece = 1;
        MeshData fine = Beam(), coarse = Beam();
        fine.Split(longestPiece);

        var squares = MeshData.CutIntoSquares(size, fine, coarse);

        Assert.Equal(4, squares.Count);
        Assert.All(squares, square =>
        {
            Assert.InRange(Xs(square[1]).Min() - Xs(square[0]).Min(), -longestPiece, longestPiece);
            Assert.InRange(Xs(square[1]).Max() - Xs(square[0]).Max(), -longestPiece, longestPiece);
        });

        static MeshData Beam()
        {
            var builder = new MeshBuilder();
            builder.Box(8, 0, 2, 14, 1, 1, bevel: 0);
            return builder.Mesh;
        }

        // Goes through the indices, so a vertex that no triangle uses does not count.
        static IEnumerable<float> Xs(MeshData part) => part.Indices.Select(index => part.Vertices[index].Position.X);
    }

    [Fact]
    public void A_coarser_level_drops_thin_parts_and_keeps_the_tone_of_the_rest()
    {
        MeshData fine = Build(smallest: 0), coarse = Build(smallest: 0.1f);

        // Two triangles for each of the six sides of the box: the bolts are gone.
        Assert.Equal(12, coarse.Triangles);
        // Shows that Variety did change the colour. Without this the next comparison could pass
        // with no variation at all.
        Assert.NotEqual(0x808080u, coarse.Vertices[0].Surface.Colour);
        // The box is built last, so it owns the last fine vertex, and with the bolts dropped also
        // the first coarse one. Its tone must not depend on whether the bolts before it were
        // really built.
        Assert.Equal(fine.Vertices[^1].Surface, coarse.Vertices[0].Surface);

        static MeshData Build(float smallest)
        {
            var builder = new MeshBuilder { Smallest = smallest, Surface = new Surface(0x808080), Variety = 0.5f };
            builder.Bolts(Axis.Y, Vector3.Zero, Vector3.One, count: 3);
            builder.Box(0, 0, 0, 1, 1, 1);
            return builder.Mesh;
        }
    }

    [Fact]
    public void Each_link_of_a_track_travels_to_its_neighbour_and_backwards_on_the_ground()
    {
        var builder = new MeshBuilder();
        // The loop is 2 + 1 + 2 + 1 = 6 m long, so a pitch of 0.3 fits exactly 20 links and the
        // last one meets the first.
        Vector2[] loop = [new(-1, 0), new(1, 0), new(1, 1), new(-1, 1)];
        builder.Both(_ => builder.Track(1, loop, pitch: 0.3f, link => link.Box(0, 0, 0, 0.4f, 0.1f, 0.2f, 0)));

        var corners = builder.Mesh.Vertices;
        Assert.All(corners, corner =>
        {
            Assert.Equal(corner.Position.X < 0 ? TrackSide.Left : TrackSide.Right, corner.Track);
            Assert.Contains(corners, other => Vector3.Distance(other.Position, corner.Position + corner.Travel) < 1e-4f);
            // Picks the lower run away from its ends, where a link moves straight back by one
            // pitch.
            if (corner.Position is { Y: < 0.1f, Z: > -0.5f and < 0.5f })
                Assert.Equal(-0.3f, corner.Travel.Z, 0.001f);
        });
    }

    [Fact]
    public void Light_is_baked_darker_under_a_roof_that_is_within_reach()
    {
        var roof = new MeshBuilder();
        roof.Box(0, 1, 0, 8, 0.1f, 8);
        // Only the roof casts shade. Its underside is at 1 - 0.05 = 0.95 m, so a reach of 10 finds
        // it and a reach of 0.5 does not; at x = 20 its edge is 16 m away.
        var shade = new Occlusion(roof.Mesh);

        Assert.InRange(LightAt(x: 0, reach: 10), 0.2f, 0.3f);
        Assert.Equal(1, LightAt(x: 0, reach: 0.5f));
        Assert.Equal(1, LightAt(x: 20, reach: 10));

        float LightAt(float x, float reach)
        {
            var floor = new MeshBuilder();
            floor.Face(Vector3.UnitY, new(x, 0, 0), new(x + 0.1f, 0, 0), new(x, 0, 0.1f));
            shade.Bake(floor.Mesh, reach, darkest: 0.2f);
            return floor.Mesh.Vertices[0].Light;
        }
    }

    /// <summary>
    /// Adds up the signed tetrahedra between the origin and each triangle. For a closed mesh the
    /// parts outside cancel, so its place does not matter. A = (1, 0, 0), B = (0, 0, 1), C = (0, 1,
    /// 0) gives 1/6, and swapping B and C gives -1/6.
    /// </summary>
    private static float VolumeOf(MeshData mesh) =>
        Triangles(mesh).Sum(triangle => Vector3.Dot(triangle.A, Vector3.Cross(triangle.C, triangle.B))) / 6;

    private static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles(MeshData mesh) =>
        mesh.Indices.Select(index => mesh.Vertices[index].Position).Chunk(3).Select(corners => (corners[0], corners[1], corners[2]));
}
