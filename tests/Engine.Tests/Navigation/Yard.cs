using Brakmoor.Engine.Navigation;
using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Tests.Navigation;

/// <summary>
/// A baked map of 120 by 120 m: a bridge along x = 0, a wall along z = 0 to the west of it, a closed court in the north-west,
/// a low slab that is no ground in the south-west, and hills with rocks in the east.
/// </summary>
public sealed class Yard : IDisposable
{
    public const float Half = 60;
    public static readonly Vector3 Court = new(-40, 0, 40), Slab = new(-40, 0, -40);

    private const int ObstacleLayer = 5;

    public Yard()
    {
        World.Add(MeshCollider.Terrain(new(2 * Half + 4), 2, HeightAt));
        AddWalls(Vector3.Zero, Half);
        AddWalls(Court, 8);
        AddBox(new(-35, 1, 0), new(30, 4, 0.5f));
        AddBox(Slab, new(10, 0.4f, 10)).Layer = ObstacleLayer;
        AddBox(new(0, 4.75f, 0), new(10, 0.5f, 40));
        foreach (int end in (int[])[-1, 1])
            AddBox(new(0, 2.25f, end * 29.9f), new(10, 0.5f, 20.6f)).Transform.LocalEulerAngles = new(end * 14.04f, 0, 0);

        var random = new RandomSource(11);
        for (int i = 0; i < 25; i++)
        {
            float x = random.Range(22f, 55f), z = random.Range(-55f, 55f);
            var rock = new HullCollider([.. Enumerable.Range(0, 14).Select(_ => random.OnUnitSphere() * 2.5f)]);
            World.Add(rock).Transform.Position = new(x, HeightAt(x, z) + 0.7f, z);
        }

        // A vehicle that is present during the bake cuts no hole.
        AddBox(new(-12, 1, -50), new(2)).AddComponent<RigidBody>();
        World.Add(new NavigationSurface(NavMeshFile.Load(new MemoryStream(File = Bake()))));
    }

    public World World { get; } = new();
    public byte[] File { get; }

    public byte[] Bake()
    {
        var ground = new ColliderGround(World.Physics, obstacleLayers: LayerMask.Of(ObstacleLayer));
        using var file = new MemoryStream();
        NavMeshFile.Save(NavMeshBake.Run(ground, new BakeSettings { Half = Half }, [Vector3.Zero, Court]), file);
        return file.ToArray();
    }

    public void Dispose() => World.Dispose();

    private static float HeightAt(float x, float z) => 3 * MathX.SmoothStep(10, 30, x) * MathF.Sin(x * 0.09f) * MathF.Cos(z * 0.1f);

    private SceneObject AddBox(Vector3 centre, Vector3 size) =>
        World.Add(new SceneObject { At = centre, Components = [new BoxCollider { Size = size }] });

    private void AddWalls(Vector3 centre, float half)
    {
        foreach (float side in (float[])[-half, half])
        {
            AddBox(centre + new Vector3(side, 0, 0), new(0.6f, 14, 2 * half));
            AddBox(centre + new Vector3(0, 0, side), new(2 * half, 14, 0.6f));
        }
    }
}
