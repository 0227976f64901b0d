/*
 * Builds the same battle field at each run, because its random source starts from a fixed seed.
 * The terrain and the points from Anywhere take their height from the same function, so boxes and
 * query points follow the ground.
 */
using Brakmoor.Engine.Mathematics;
using Brakmoor.Engine.Physics;
using Brakmoor.Engine.Scenes;

namespace Brakmoor.Benchmarks.Physics;

/// <summary>A battle field of 200 by 200 m: hilly ground of 20,000 triangles, 300 kerbs and walls, and a wall around it.</summary>
internal static class Hills
{
    public const float Half = 100;

    public static void AddTo(World world)
    {
        var random = new RandomSource(7);
        // Squares of 2 m on a side of 200 m: 100 x 100 squares of two triangles make the 20,000.
        world.Add(MeshCollider.Terrain(new(2 * Half), 2, HeightAt));
        for (int i = 0; i < 300; i++)
        {
            // Each third box is a kerb: centred on the ground, it rises 0.3 m above its middle,
            // the others 4 m.
            var size = new Vector3(random.Range(1f, 6f), i % 3 == 0 ? 0.6f : 8, random.Range(1f, 6f));
            AddBox(world, Anywhere(random), size, random.Range(0f, 360f));
        }
        // Turns one wall's centre around the origin in four quarter turns. Its inner face lies at
        // 96 m, beyond the 90 m that Anywhere reaches.
        for (int heading = 0; heading < 360; heading += 90)
            AddBox(world, Quaternion.Yaw(heading).Rotate(new(0, 5, Half - 3)), new(2 * Half, 30, 2), heading);
    }

    /// <summary>A point on the ground.</summary>
    public static Vector3 Anywhere(RandomSource random)
    {
        float x = random.Range(-0.9f, 0.9f) * Half, z = random.Range(-0.9f, 0.9f) * Half;
        return new(x, HeightAt(x, z), z);
    }

    private static float HeightAt(float x, float z) =>
        3.5f * MathF.Sin(x * 0.05f) * MathF.Cos(z * 0.06f)
        + 0.8f * MathF.Sin(x * 0.21f + 1) * MathF.Sin(z * 0.17f)
        + 0.08f * MathF.Sin(x * 1.7f) * MathF.Cos(z * 1.9f);

    private static void AddBox(World world, Vector3 centre, Vector3 size, float heading) =>
        world.Add(new SceneObject { At = centre, Turned = new(0, heading, 0), Components = [new BoxCollider { Size = size }] });
}
