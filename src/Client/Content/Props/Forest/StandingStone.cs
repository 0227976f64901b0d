using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A pale slab on end, with an ochre spiral on both faces; it faces along z.</summary>
/// <param name="Lean">Degrees to the side.</param>
public sealed record StandingStone(float Height, float Lean = 0) : Prop
{
    private const float Width = 3.2f, Thickness = 2.1f, Buried = 1.2f;

    /// <summary>The fraction of its width that it keeps at the top.</summary>
    public float Taper { get; init; } = 0.72f;

    public override void Build(MeshBuilder builder, int seed)
    {
        using (builder.At(0, 0, 0, roll: Lean))
        {
            builder.Block(new(0, -Buried, 0), new(Width, Height + Buried, Thickness), seed, Taper, isPale: true);
            Spiral(builder, side: 1);
            Spiral(builder, side: -1);
        }

        var random = new RandomSource(seed);
        for (int packing = 0; packing < (IsNear(builder) ? 2 : 0); packing++)
        {
            var at = random.OnUnitCircle() * new Vector2(Width, Thickness) * 0.5f;
            using (builder.At(at.OnGround(-0.05f)))
                builder.Boulder(random.Range(0.35f, 0.55f), seed + packing);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width * 0.95f, Height, Thickness)];

    // A raised ribbon: its back lies within the stone, however that bulges.
    private void Spiral(MeshBuilder builder, int side)
    {
        int steps = IsNear(builder) ? 26 : 16;
        float middle = Height * 0.5f;
        builder.Surface = Surfaces.Rock.Tint(0x94422a);
        for (int step = 0; step < steps; step++)
            builder.Face(Vector3.UnitZ * side, Point(step, -1), Point(step, 1), Point(step + 1, 1), Point(step + 1, -1));

        Vector3 Point(int step, int edge)
        {
            float along = step / (float)steps, radius = 0.1f + along * 0.58f + edge * 0.055f;
            var (sine, cosine) = float.SinCosPi(along * 4.8f);
            float y = middle + sine * radius, width = float.Lerp(1, Taper, MathX.InverseLerp(0.15f, 1, (y + Buried) / (Height + Buried)));
            return new Vector3(cosine * radius, y, side * (Thickness * 0.5f * width + 0.02f));
        }
    }
}
