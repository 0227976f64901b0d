/*
 * Builds a heap that is highest at -z and falls off towards the street and the sides, with broken
 * walls on three sides and loose pieces on top. Build draws all its chance from one generator made
 * from the seed, so order matters: an added draw changes whatever comes after it. Solids replaces
 * the heap with a plain prism.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>What has fallen into the street from a wall at -z, held by what is left of a garden wall.</summary>
public sealed record Rubble(float Width, float Depth) : Prop
{
    private const float Rim = 1.5f, Top = 3;

    public Surface Wall { get; init; } = Masonry.Stone;

    public override Vector2 Footing => new(Width / 2, Depth / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(Wall.Colour, 0x6e665a, 0.6f));
        builder.Taper(0, Top / 2, 0, Width - 0.2f, Top, Depth - 0.2f, Width * 0.45f, 0.6f, -Depth * 0.35f, bevel: 0);
        for (int side = -1; side <= 1; side++)
        {
            var (width, away) = side == 0 ? (Width / 2, Depth / 2) : (Depth / 2, Width / 2);
            // The query draws its random heights as it is read, and the spread below reads it
            // once. It runs from +width back to -width, which closes the outline begun by the two
            // foot points.
            var broken = Enumerable.Range(0, 5).Select(i => new Vector2(width * (1 - i / 2f), Rim + random.Range(-0.55f, 0.45f)));
            builder.Surface = Wall;
            using (builder.At(0, 0, 0, yaw: side * 90))
                builder.Extrude(Axis.Z, [new(-width, 0), new(width, 0), .. broken], away - 0.4f, away, bevel: 0);
        }

        // The first 16 pieces come out alike near and far, since the same draws lead up to them.
        for (int i = 0; i < (IsNear(builder) ? 70 : 16); i++)
        {
            float outwards = random.Range(0, 0.85f), across = random.Range(-1, 1f), x = across * (Width / 2 - 0.8f);
            bool isBeam = i % 14 == 0;
            builder.Surface = isBeam ? Surfaces.Timber : Surfaces.Rock.Tint(Rgb.Scale(Wall.Colour, random.Range(0.8f, 1.35f)));
            var size = isBeam ? new Vector3(0.2f, 0.2f, 2.6f) : new Vector3(0.7f, 0.33f, 0.4f) * random.Range(0.6f, 1.3f);
            // Outwards 0.5 and across 0.2 give min(0.6, 1.25), so y is 1.8. At across 1 the side
            // term of 0.45 lowers it to 1.35.
            float y = Top * MathF.Min(1 - outwards * 0.8f, 1.45f - MathF.Abs(across)) + (isBeam ? 0.3f : 0);
            var at = new Vector3(x, y, (outwards * 0.8f - 0.35f) * Depth);
            using (builder.At(at, pitch: random.Range(-30, 40f), yaw: random.Range(-60, 60f), roll: random.Range(-30, 30f)))
                builder.Box(0, 0, 0, size.X, size.Y, size.Z, bevel: 0);
        }
    }

    public override IEnumerable<SceneObject> Solids()
    {
        Vector2[] outline = [new(-Depth / 2, -1), new(Depth / 2, -1), new(Depth / 2, Rim), new(-Depth * 0.3f, Top), new(-Depth / 2, Top)];
        return [Solid.Prism(outline, -Width / 2, Width / 2)];
    }
}
