/*
 * Sets houses side by side and closes the row with two end walls and a pavement. Build and Solids
 * both place houses through MiddleOf, so what is drawn and what is solid stay in line. Length is
 * summed from the houses at each call and centres the row on the origin. EndWall works in a space
 * turned so that +z points out of the row, with another seed at each end.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A row of houses along x, from -x on, with its fronts and its pavement towards +z.</summary>
public sealed record Terrace(params House[] Houses) : Prop
{
    private const float Pavement = 1.7f;

    public Surface Wall { get; init; } = Masonry.Stone;

    /// <summary>An advertisement painted on both end walls, one word to a line.</summary>
    public string? Advert { get; init; }

    public float Length => Houses.Sum(house => house.Width);

    public override Vector2 Footing => new(Length / 2, House.Depth / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        foreach (var (i, house) in Houses.Index())
        {
            // The two flags mark the first and the last house, and a lone house gets both.
            using (builder.At(MiddleOf(i), 0, 0))
                house.Build(builder, Wall, seed * 5 + i, (i == 0, i == Houses.Length - 1));
        }
        foreach (int side in (int[])[-1, 1])
        {
            using (builder.At(side * Length / 2, 0, 0, yaw: side * 90))
                EndWall(builder, seed + side);
        }

        builder.Surface = Masonry.Stone.Tint(0x86827c);
        using (builder.At(0, 0, House.Depth / 2))
            builder.Ledge(0, 0.02f, Length, 0.16f, Pavement);
    }

    /// <summary>
    /// A ruin's ridge is only 0.1 above its eaves, so its solid is nearly flat on top.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => Houses.Select((house, i) =>
        Roofs.GabledSolid(house.Width, House.Depth + 0.2f, house.Eaves, house.Eaves + (house.IsRuin ? 0.1f : House.Pitch), MiddleOf(i)));

    /// <summary>
    /// Widths 6 and 8 make a Length of 14: the first middle is (6 - 14) / 2 = -4, the second 6 + (8
    /// - 14) / 2 = 3.
    /// </summary>
    private float MiddleOf(int house) => Houses.Take(house).Sum(each => each.Width) + (Houses[house].Width - Length) / 2;

    private void EndWall(MeshBuilder builder, int seed)
    {
        builder.Surface = Facades.Dressing;
        for (int quoin = 0; quoin < (IsNear(builder) ? 7 : 0); quoin++)
        {
            float width = quoin % 2 == 0 ? 0.8f : 0.45f;
            // Taking off the stone's width before halving keeps its outer edge on the corner for
            // both sizes.
            builder.Both(_ => builder.Panel((House.Depth - width) / 2, 0.4f + quoin * 0.76f, 0.02f, width, 0.7f));
        }
        for (int bill = 0; bill < 3; bill++)
        {
            builder.Surface = Surfaces.Canvas.Tint(Rgb.Mix(0xa09880, bill == 1 ? 0x84483cu : 0x54686cu, Noise.Hash(seed, bill, 2)));
            using (builder.At(bill * 1.05f - Noise.Hash(seed, 1) * 2.4f, 1.7f, 0, roll: Noise.Hash(seed, bill) * 12 - 6))
            {
                float z = 0.03f + bill * 0.01f, tear = Noise.Hash(seed, bill, 3);
                // A larger tear value leaves more paper: the lower right corner lies between 0.2
                // and -0.8.
                builder.Face(Vector3.UnitZ,
                    new(-0.45f, 0.6f, z), new(0.45f, 0.6f, z), new(0.45f, 0.2f - tear, z), new(0, -0.3f, z), new(-0.45f, -0.6f, z));
                builder.Surface = Facades.Iron;
                builder.Panel(0, 0.38f, z + 0.008f, 0.66f, 0.16f);
                builder.Panel(0, 0.12f, z + 0.008f, 0.46f, 0.07f);
            }
        }
        if (Advert == null)
        {
            builder.Window(Noise.Hash(seed, 3) * 3 - 1.5f, 4.6f, 0x4e5e46, Noise.Hash(seed, 4));
            builder.WallLamp(2.9f, 3.7f);
            return;
        }

        builder.Surface = Wall.Tint(0xa89e86);
        builder.Panel(0, 4.5f, 0.02f, 6, 3);
        // The colour depends on the text's length and not on the seed, so both ends match.
        builder.Surface = Wall.Tint(Noise.Hash(Advert.Length, 5) < 0.5f ? 0x3a5660u : 0x744038u);
        builder.Panel(0, 4.5f, 0.04f, 5.7f, 2.7f);
        // Two words sit at 5.1 and 3.9. A third, at 2.7, would fall below the painted field, which
        // ends at 3.15.
        foreach (var (line, word) in Advert.Split(' ').Index())
            builder.Stencil(word, 0, 5.1f - line * 1.2f, 0.06f, 0.9f, Wall.Tint(0xbcb294));
    }
}
