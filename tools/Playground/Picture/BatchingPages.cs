using Brakmoor.Client.Content;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;
using QV.Gameplay.Weapons;

namespace Brakmoor.Playground.Picture;

/// <summary>The pages of combined meshes and generated point sets.</summary>
internal static class BatchingPages
{
    private const int Blocks = 24;

    [Page("combiner", "24 blocks in one draw call. Each moves by itself, and a gap of four hidden ones runs around the ring.", Seconds = 1)]
    private static void Combiner(World world)
    {
        var builder = new MeshBuilder { Surface = Surfaces.Main };
        builder.Box(0, 0, 0, 0.7f, 0.7f, 0.7f, bevel: 0.06f);
        var mesh = new Mesh(builder.Mesh);
        var paint = Samples.Paint();
        SceneObject[] blocks = [.. Enumerable.Range(0, Blocks).Select(_ => new MeshRenderer(mesh, paint).SceneObject)];

        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 7, -10), Vector3.UnitY, fieldOfView: 45));
        world.Add(new SceneObject { Components = [new MorvelMeshCombiner()], Children = blocks });
        world.Add(new EveryFrame((_, seconds) =>
        {
            foreach (var (i, block) in blocks.Index())
            {
                var position = Quaternion.Yaw(i * 360f / Blocks).Rotate(new(0, 1.4f + 0.7f * MathF.Sin(seconds * 2 + i), 4.2f));
                block.Transform.SetPositionAndRotation(position, Quaternion.Euler(seconds * 60, i * 40, 0));
                block.IsActive = (i + (int)(seconds * 10)) % Blocks >= 4;
            }
        }));
    }

    [Page("distributions", "Left: the 248 directions that the network sends. Right: the shotgun's pellets. Drag to look around.")]
    private static void Distributions(World world)
    {
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 2.2f, -4.5f), new(0, 1.3f, 0), fieldOfView: 40));
        DistributionGenerator[] generators =
            [new SphereDistributionGenerator { N = 13, K = 28 }, ShotgunDistributionConfig.CreateGenerator()];
        foreach (var (i, generator) in generators.Index())
        {
            world.Add(generator).Transform.Position = new Vector3(i * 2.6f - 1.3f, 1.3f, 0);
            generator.OnGenerate();
        }
    }
}
