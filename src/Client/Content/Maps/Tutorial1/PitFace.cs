/*
 * Builds the pit's rock face as overlapping blocks. Build goes through the beds from the bottom
 * up, cuts each into stretches along the rim and layers in height, and hands each piece to Block,
 * which drops those above the rock or under the floor. Soil then covers the seam between rock and
 * turf. Places are given as a distance along the rim, a distance into the pit and a height, which
 * Point turns into space. One random source runs through all blocks, so an added draw changes
 * those after it.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The rock face of the pit: level beds of sandstone, broken into blocks, that hang from the rim down to the floor.</summary>
internal static class PitFace
{
    /// <summary>
    /// Batter is how far the face comes forward for each unit of depth. BenchHeight is also the top
    /// of a bed, so the bench ends on a seam.
    /// </summary>
    private const float Batter = 0.13f, BenchHeight = 9.4f, BenchWidth = 2.2f, SoilDepth = 0.5f;

    // From the bottom up. Hard beds stand proud of soft ones.
    private static readonly (float Top, uint Colour, float Proud)[] Beds =
    [
        (3.4f, 0x9a6a42, 0.4f), (4.2f, 0x844c34, 0.1f), (8.6f, 0xb48c58, 0.2f), (BenchHeight, 0xc0aa82, 0.5f), (10.2f, 0x8c5438, 0.1f),
        (15.4f, 0xb08654, 0.2f), (16.2f, 0xc0aa82, 0.4f), (17, 0x94603e, 0), (26, 0xa67e50, 0.25f),
    ];

    private static GroundLine Rim => Plateau.Rim;

    public static void Build(MeshBuilder builder)
    {
        var random = new RandomSource(3);
        builder.Grain = 0.22f;
        float bottom = -1;
        foreach (var (top, colour, proud) in Beds)
        {
            // The loop runs 3 past the rim's length, as much as the latest start can leave out.
            // The length is set in the body before the step uses it.
            for (float start = random.Range(0, 3f), length; start < Rim.Length + 3; start += length)
            {
                // Thin beds break into long slabs of 4 to 9. Thick ones get 2 to 8.5, mostly
                // short: a draw of 0.5 gives about 3.6.
                length = top - bottom < 1 ? random.Range(4, 9f) : 2 + MathF.Pow(random.Value(), 2) * 6.5f;
                float offset = proud + random.Range(-0.5f, 0.8f);
                for (float low = bottom, high; low < top; low = high)
                {
                    // Thick beds part into layers here and there.
                    high = low + random.Range(1, 4f);
                    // A rest thinner than 0.7 joins the layer below it. In the bed from 4.2 to
                    // 8.6, a first layer up to 8.0 is drawn up to 8.6. Ending exactly on top also
                    // ends the loop.
                    high = high > top - 0.7f ? top : high;
                    uint weathered = Rgb.Mix(colour, 0x96785a, random.Value() * 0.5f);
                    builder.Surface = Surfaces.Rock.Tint(Rgb.Scale(weathered, random.Range(0.76f, 1)));
                    Block(builder, start, length, low, high, offset + random.Range(-0.2f, 0.2f), random);
                }
            }
            bottom = top;
        }
        Soil(builder);
    }

    private static void Block(MeshBuilder builder, float start, float length, float bottom, float top, float proud, RandomSource random)
    {
        // The ridge lies off the middle, and one lean serves all three sections, so the block's
        // front edges shift together.
        float middle = start + length * random.Range(0.3f, 0.7f), lean = random.Range(-0.7f, 0.7f);
        var foot = Rim.At(middle) + Rim.RightAt(middle) * 2.5f;
        // Beds reach up to 26, but a block is made only where the moor is high enough to hold it
        // and the floor, taken 2.5 inside the rim, does not bury it.
        if (bottom > RockTop(middle) - 0.2f || MathF.Min(top, RockTop(middle)) < Plateau.Floor(foot.X, foot.Y) - 0.6f)
            return;

        // Back and underside are never seen, so they are left out.
        Vector3[] left = Section(start - 0.5f), centre = Section(middle), right = Section(start + length + 0.5f);
        var inwards = Rim.RightAt(middle).OnGround(0.7f);
        // Rows 1 to 4 run from the foot over the shoulder and the front edge to the back of the
        // top. Row 0 serves only the ends below.
        for (int row = 1; row < 4; row++)
        {
            Facet(builder, inwards, left[row], centre[row], centre[row + 1], left[row + 1]);
            Facet(builder, inwards, centre[row], right[row], right[row + 1], centre[row + 1]);
        }
        Facet(builder, left[2] - centre[2], left[0], left[1], left[2], left[3]);
        Facet(builder, right[2] - centre[2], right[0], right[1], right[2], right[3]);

        Vector3[] Section(float along)
        {
            // The top follows the moor where the rock ends. The lower bound keeps a section at
            // least 0.1 high where the moor dips under the block's bottom, so it cannot turn over.
            float high = MathF.Max(bottom + 0.1f, MathF.Min(top + random.Range(-0.1f, 0.2f) * (top - bottom), RockTop(along)));
            float front = Setback(along, (bottom + high) / 2) + proud + random.Range(-0.45f, 0.45f);
            float shoulder = float.Lerp(bottom, high, random.Range(0.45f, 0.95f));
            return
            [
                Point(along, -1.2f, high - 0.5f), Point(along, front + random.Range(-0.2f, 0.6f), bottom - 0.3f),
                Point(along + lean, front, shoulder), Point(along + lean, front - 0.45f, high), Point(along, -1.2f, high),
            ];
        }
    }

    private static void Facet(MeshBuilder builder, Vector3 outside, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // The cross product of the diagonals gives one normal even if the four corners are not in
        // a plane. Its sign is then chosen by the outside direction, not by the order of the
        // corners.
        var normal = Vector3.Cross(c - a, d - b).Normalized();
        builder.Face(normal * MathX.Sign(Vector3.Dot(normal, outside)), a, b, c, d);
    }

    // Dark peat between the rock and the turf.
    private static void Soil(MeshBuilder builder)
    {
        const float step = 2;
        builder.Surface = Surfaces.Rock.Tint(0x7c6040);
        for (float along = 0; along < Rim.Length; along += step)
        {
            var facing = Rim.RightAt(along).OnGround(0.6f).Normalized();
            builder.Face(facing, Lip(along), Lip(along + step), Foot(along + step), Foot(along));
        }

        // The lip lies 0.06 below the moor's height and 0.5 behind the rim, and so tucks under the
        // turf.
        static Vector3 Lip(float along) => Point(along, -0.5f, RockTop(along) + SoilDepth - 0.06f);

        static Vector3 Foot(float along) => Point(along, 0.8f, RockTop(along) - 0.5f);
    }

    /// <summary>How far the face stands into the pit: it leans back, has buttresses, and a bench where it is high.</summary>
    private static float Setback(float along, float height)
    {
        float top = RockTop(along), buttress = Noise.Value(along * 0.11f, height * 0.05f, seed: 8);
        // The bench grows in as the rock top rises from 13 to 16, so low stretches of the face
        // have none.
        float bench = height < BenchHeight ? BenchWidth * MathX.SmoothStep(13, 16, top) : 0;
        // With a rock top of 12, a height of 2 and a buttress of 0.5, this is 0.8 + 1.3 + 0.25 *
        // 4.5, about 3.2. Near the top buttresses shrink to at most about 0.5, so the edge keeps
        // close to the rim.
        return 0.8f + (top - height) * Batter + bench + buttress * buttress * MathF.Min(4.5f, (top - height) * 0.6f + 0.5f);
    }

    private static float RockTop(float along) => Plateau.Moor(Rim.At(along).X, Rim.At(along).Y) - SoilDepth;

    /// <summary>
    /// The rim runs clockwise, so its right is the pit; a negative inwards lies back under the
    /// moor.
    /// </summary>
    private static Vector3 Point(float along, float inwards, float height) =>
        (Rim.At(along) + Rim.RightAt(along) * inwards).OnGround(height);
}
