/*
 * Builds a wall from a solid core with loose stones laid over it in courses, and gives it a seen
 * and an unseen collider. The near model has three courses and a cope, while the far one keeps the
 * core and a cope of wider stones. The stones come from one random source, so the order of its
 * calls decides how a seed looks.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A field wall along x. What jumps higher than its stones meets a wall that is not seen.</summary>
/// <param name="Climb">How much higher its end at +x stands than its other end.</param>
public sealed record DrystoneWall(float Length, float Climb) : Prop
{
    private const float Height = 1.5f, Course = 0.4f, UnseenHeight = 3.5f;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        // A shear that adds x * Climb / Length to the height and leaves uprights upright. With
        // Length 10 and Climb 2 the ends stand at -1 and +1. Length must not be zero.
        using var _ = builder.At(Matrix4x4.Identity with { M12 = Climb / Length });
        // Near, the core only shows in the gaps and is dark; from afar it is the face of the wall
        // and takes a stone colour.
        builder.Surface = Surfaces.Rock.Tint(IsNear(builder) ? 0x3e3a34u : 0x66625cu);
        builder.Taper(0, 0.35f, 0, Length, 1.7f, 0.75f, Length, 0.42f, bevel: 0);
        for (int course = IsNear(builder) ? 0 : 3; course < 4; course++)
        {
            bool isCope = course == 3;
            // The body sets width before the step uses it. The last stone isn't cut and can reach
            // past the end.
            for (float x = -Length / 2, width; x < Length / 2; x += width)
            {
                width = isCope ? random.Range(0.4f, 0.7f) : random.Range(0.7f, 1.35f);
                width *= IsNear(builder) ? 1 : 2;
                float depth = 0.86f - course * 0.09f + random.Range(-0.05f, 0.08f);
                float height = Course * (isCope ? random.Range(0.7f, 1.3f) : 1);
                uint stone = Rgb.Mix(0x5c5a55, 0x888276, random.Value());
                // The green share grows with the course: none at the bottom, most on the cope.
                builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(stone, 0x5c6636, random.Value() * course * 0.1f));
                float tilt = random.Range(-5, 5f) * (isCope ? 3 : 1);
                using (builder.At(x + width / 2, (course + 0.4f) * Course, 0, yaw: random.Range(-4, 4f), roll: tilt))
                    builder.Taper(0, 0, 0, width - 0.05f, height, depth, width * 0.84f, depth * 0.84f, bevel: 0);
            }
        }
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Length + 0.4f, Height, 0.8f), Solid.Block(Length + 0.4f, UnseenHeight, 0.8f, layer: Layers.NavigationObstacle)];
}
