/*
 * Divides the border into equal bays and builds each in masonry or tin, by a hash of seed and bay.
 * The inner face lies at z = 0 and the thickness goes towards -z. Solids ignores the bays: a low
 * block follows the wall, and a tall undrawn one on the navigation layer reaches 3 past both ends.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The town's border along x, with its inside towards +z: a colliery wall between piers, patched with tin where it fell.</summary>
public sealed record TownWall(float Length, Surface Wall) : Prop
{
    private const float Height = 2.8f, Depth = 3, UnseenHeight = 30;

    private static readonly uint[] TinColours = [0x607074, 0x74482f, 0x787c78, 0x526258];

    public override void Build(MeshBuilder builder, int seed)
    {
        // Rounding up keeps a bay at 6 or less: a Length of 20 gives 4 bays of 5.
        int bays = (int)MathF.Ceiling(Length / 6);
        float bay = Length / bays;
        for (int i = 0; i < bays; i++)
        {
            using var _ = builder.At((i + 0.5f) * bay - Length / 2, 0, 0);
            builder.Surface = Wall.Tint(Rgb.Scale(Wall.Colour, 0.8f + Noise.Hash(seed, i, 1) * 0.3f));
            // A bay draws only its left pier, before the choice of filling, so tin bays have one
            // too. The right end of the run gets none.
            builder.Box(-bay / 2, Height / 2 + 0.25f, -0.2f, 0.8f, Height + 0.5f, 0.8f, bevel: 0);
            if (Noise.Hash(seed, i) < 0.22f)
            {
                Tin(builder, bay, seed + i);
                continue;
            }

            builder.Box(0, Height / 2, -0.2f, bay, Height, 0.4f, bevel: 0);
            builder.Surface = Facades.Dressing;
            using (builder.At(0, 0, -0.4f))
                builder.Ledge(0, Height, bay, 0.2f, 0.5f);
            // Bays 2, 7, 12 and so on, unless the bay is tin and has already left the pass.
            if (i % 5 == 2)
                builder.WallLamp(-bay / 2, Height + 0.6f);
        }
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Length + 2, Height, 0.6f, z: -0.2f),
        Solid.Block(Length + Depth * 2, UnseenHeight, Depth, z: 0.05f - Depth / 2, layer: Layers.NavigationObstacle),
    ];

    private static void Tin(MeshBuilder builder, float width, int seed)
    {
        for (int sheet = 0; sheet < 6; sheet++)
        {
            float top = Height + Noise.Hash(seed, sheet, 2) * 0.5f - 0.2f;
            builder.Surface = Surfaces.Rust.Tint(TinColours[(int)(Noise.Hash(seed, sheet, 3) * TinColours.Length)]);
            // Sheets are a little wider than a sixth of the bay, and odd ones stand 0.04 forward
            // so that the overlaps do not share a plane.
            builder.Panel((sheet - 2.5f) * width / 6, top / 2, sheet % 2 * 0.04f, width / 5.8f, top);
        }
        // One panel makes the back, in the last sheet's colour. Its top is at 2.6, the lowest a
        // sheet can end, so it does not show over the front.
        using (builder.At(0, 0, -0.02f, yaw: 180))
            builder.Panel(0, Height / 2 - 0.1f, 0, width, Height - 0.2f);
        builder.Surface = Surfaces.Timber;
        builder.Panel(0, 0.8f, 0.08f, width, 0.18f);
        builder.Panel(0, 2.1f, 0.08f, width, 0.18f);
    }
}
