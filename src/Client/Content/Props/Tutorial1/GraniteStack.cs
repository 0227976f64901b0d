/*
 * Piles slabs from Slab into one main stack and two lower ones. The three calls draw from the same
 * random source, so their order is part of how a seed looks. Two nested colliders stand for the
 * whole: a low wide one and a tall narrow one.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A stack of weathered granite slabs with two lower stacks beside it.</summary>
public sealed record GraniteStack(float Radius, float Height) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Grain = 0.22f;
        Stack(0, 0, Radius * 0.62f, Height);
        Stack(-Radius * 0.62f, Radius * 0.1f, Radius * 0.44f, Height * 0.6f);
        Stack(Radius * 0.6f, -Radius * 0.2f, Radius * 0.42f, Height * 0.34f);
        builder.Grain = 0.5f;

        void Stack(float x, float z, float radius, float height)
        {
            // Starts 1 below the ground to hide the foot. Each step is 7% less than the slab's
            // thickness, so that neighbours overlap despite their tilt.
            for (float y = -1, thickness; y < height; y += thickness * 0.93f)
            {
                thickness = random.Range(0.1f, 0.22f) * Radius + 0.3f;
                var shift = random.InsideUnitCircle() * radius * 0.16f;
                using (builder.At(x + shift.X, y, z + shift.Y, yaw: random.Range(-35, 35f), roll: random.Range(-4, 4f)))
                    builder.Slab(radius * (1 - 0.42f * y / height) * random.Range(0.85f, 1.12f), thickness, random);
            }
        }
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Radius * 2, Height * 0.4f, Radius * 0.9f), Solid.Block(Radius * 0.8f, Height, Radius * 0.7f)];
}
