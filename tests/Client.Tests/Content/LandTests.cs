/*
 * Walks the triangles of the land mesh and checks their height against the land's own height
 * function and their total area against the square within its reach.
 */
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tests.Content;

public sealed class LandTests
{
    // Props are placed at the land's height, and wheels roll on its triangles.
    [Fact]
    public void The_land_mesh_faces_up_without_gaps_and_follows_the_height_of_the_valley()
    {
        var land = LumberMillPlan.Map.Land;
        float area = 0;
        foreach (var block in LandMesh.Blocks(land))
        {
            foreach (var corners in block.Indices.Select(index => block.Vertices[index].Position).Chunk(3))
            {
                var middle = (corners[0] + corners[1] + corners[2]) / 3;
                if (MathF.Abs(middle.X) > land.Reach || MathF.Abs(middle.Z) > land.Reach)
                    continue;

                // Half the cross product's Y is the triangle's area seen from above, negative if
                // it faces down. A gap or a flipped triangle makes the sum too small and an
                // overlap too large.
                area += Vector3.Cross(corners[2] - corners[0], corners[1] - corners[0]).Y / 2;
                Assert.Equal(land.Height(middle.X, middle.Z), middle.Y, 0.25f);
            }
        }

        Assert.Equal(4 * land.Reach * land.Reach, area, 5f);
    }
}
