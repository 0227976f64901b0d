/*
 * Builds a wall of uneven planks, braced and striped on both faces, with a lamp on top. It has
 * health, so it also gives a solid block that stops vehicles until it is shot away. One random
 * source, made from the seed, runs through all the planks in turn; an extra draw would change
 * every plank after it.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Doors and planks across an alley, along x. The stripes and the red lamp show that it can be shot away.</summary>
public sealed record Barricade(float Width) : Breakable
{
    private const float Height = 2.7f, Depth = 0.8f, PlankWidth = 0.62f;

    private static readonly uint[] Colours = [0x8a7454, 0x4a625c, 0x9c8a70, 0x6e4840, 0x77624a, 0x8a7454];

    /// <summary>A few seconds of fire for a new player's vehicle.</summary>
    public override float Health => 1200;

    public override string Effect => BreakEffects.Collapse;

    public override IEnumerable<MeshData> Chunks(int seed)
    {
        var random = new RandomSource(seed);
        int count = (int)(Width / PlankWidth);
        // Pairs of planks share a chunk to keep the number low. A width of 6 gives 9 planks in 5
        // chunks, and the braces and the lamp make it 8.
        foreach (int[] planks in Enumerable.Range(0, count).Chunk(2))
            yield return Chunk(builder => Array.ForEach(planks, plank => Plank(builder, plank, count, random)));
        yield return Chunk(builder => Brace(builder, yaw: 0));
        yield return Chunk(builder => Brace(builder, yaw: 180));
        yield return Chunk(Lamp);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Height, Depth)];

    private static void Lamp(MeshBuilder builder)
    {
        builder.Surface = Surfaces.TailLight;
        builder.Drum(Axis.Y, 0, Height + 0.1f, 0, 0.2f, 0.4f, bevel: 0, sides: 6);
        builder.Surface = Surfaces.Dark;
        builder.Box(0, Height - 0.45f, 0, 0.12f, 0.7f, 0.3f, bevel: 0);
    }

    private void Plank(MeshBuilder builder, int index, int count, RandomSource random)
    {
        float top = Height + random.Range(-0.5f, 0.3f);
        builder.Surface = Surfaces.Timber.Tint(random.Pick(Colours));
        // Spreads the planks evenly over the width, so 9 planks on a width of 6 stand 0.67 apart,
        // from -2.67 to 2.67. Odd and even ones are 0.1 apart in depth, so that neighbours don't
        // meet in one plane.
        using (builder.At(((index + 0.5f) / count - 0.5f) * Width, 0, index % 2 * 0.1f - 0.05f, roll: random.Range(-5, 5f)))
            builder.Box(0, top / 2, 0, 0.6f, top, 0.13f, bevel: 0);
    }

    private void Brace(MeshBuilder builder, float yaw)
    {
        using var turned = builder.At(0, 0, 0, yaw: yaw);
        builder.Surface = Surfaces.Timber;
        builder.Both(_ => builder.Bar(0.11f, 4, [new(Width / 2 - 0.2f, 0.1f, 0.3f), new(0.3f, 2.3f, 0.2f)]));
        using var tilted = builder.At(0, 1.5f, 0.34f, roll: 3);
        builder.Surface = Surfaces.Dark;
        builder.Box(0, 0, 0, Width - 0.6f, 0.55f, 0.1f, bevel: 0);
        builder.Stripes(-0.1f, 0, 0.06f, Width - 1, 0.48f, 8, new Surface(0xf0b428, Glow: 0.04f));
    }
}
