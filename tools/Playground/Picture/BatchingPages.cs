using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Client.Toolbox;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Physics;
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
        // The blocks share one mesh and one material, and differ only in their transforms and in
        // whether they are active.
        SceneObject[] blocks = [.. Enumerable.Range(0, Blocks).Select(_ => new MeshRenderer(mesh, paint).SceneObject)];

        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 7, -10), Vector3.UnitY, fieldOfView: 45));
        world.Add(new SceneObject { Components = [new MorvelMeshCombiner()], Children = blocks });
        world.Add(new EveryFrame((_, seconds) =>
        {
            foreach (var (i, block) in blocks.Index())
            {
                // Blocks stand 15 degrees apart at a radius of 4.2. Adding the index to the sine's
                // argument puts them out of step, at heights between 0.7 and 2.1.
                var position = Quaternion.Yaw(i * 360f / Blocks).Rotate(new(0, 1.4f + 0.7f * MathF.Sin(seconds * 2 + i), 4.2f));
                block.Transform.SetPositionAndRotation(position, Quaternion.Euler(seconds * 60, i * 40, 0));
                // At the start blocks 0 to 3 are hidden, and a tenth of a second later 23, 0, 1
                // and 2. The gap moves back by one block each time and is round the ring after 2.4
                // seconds.
                block.IsActive = (i + (int)(seconds * 10)) % Blocks >= 4;
            }
        }));
    }

    [Page("control-ring", "A ring on hilly ground: its bases follow the slope, its lights stay level, and steep places are left out.")]
    private static void ControlRingOnHills(World world)
    {
        const float size = 40, square = 0.5f;
        // The collider and the turf below take their heights from the same function at the same
        // spacing, so that what is seen matches what is hit. Change one and the other must follow.
        var ground = MeshCollider.Terrain(new Vector2(size), square, Hill);
        ground.SceneObject.Layer = Layers.Terrain;
        var turf = new MeshBuilder();
        // A step of 0.5 is exact in floating point, so the loops do not drift and give 80 squares
        // each way.
        for (float x = -size / 2; x < size / 2; x += square)
        {
            for (float z = -size / 2; z < size / 2; z += square)
                turf.Face(Vector3.UnitY, On(x, z), On(x + square, z), On(x + square, z + square), On(x, z + square));
        }

        ground.SceneObject.AddComponent(new MeshRenderer(new Mesh(turf.Mesh), new Material(Shading.Ground)));
        world.Add(ground);
        world.Add(new SceneLook().Create());
        world.Add(Orbit.Camera(new(0, 13, -22), Vector3.UnitY, fieldOfView: 45));
        // Added after the ground that it is to be laid on. The segment and the laser are passed as
        // functions, not as finished objects, so that each call makes a new one.
        world.Add(new ControlPointViewConstructor
        {
            ControlPointRadius = 9,
            BaseMaterial = Samples.Paint(),
            GlowMaterial = Samples.Paint(),
            SegmentView = RingSegment,
            LaserView = () => new LineRenderer { Width = 0.02f },
            CentralEmitterYOffset = 5,
        });

        // Gentle waves, plus a jump of 2.5 beyond z = 7. Sampled every 0.5, the jump becomes a
        // slope of nearly 79 degrees, and a ring of radius 9 crosses it at about x = -5.7 and 5.7.
        // That gives the page its steep places.
        static float Hill(float x, float z) => 1.2f * MathF.Sin(x * 0.35f) * MathF.Cos(z * 0.3f) + (z > 7 ? 2.5f : 0);
        static Vector3 On(float x, float z) => new(x, Hill(x, z), z);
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
            // Puts the two sets at -1.3 and 1.3, either side of the middle. The generator joins
            // the world and gets its place before it is told to generate.
            world.Add(generator).Transform.Position = new Vector3(i * 2.6f - 1.3f, 1.3f, 0);
            generator.OnGenerate();
        }
    }

    /// <summary>
    /// Builds two separate trees, one for the bases and one for the glowing parts, each with its
    /// own mesh group. The three bars of a tree all hang from its centre object and start at the
    /// same place. The left and right objects have no mesh; the view is handed only their
    /// transforms. Glow bars are narrower and sit 0.3 higher than the bases.
    /// </summary>
    private static ControlPointSegmentView RingSegment()
    {
        SceneObject bases = new() { Components = [new ControlPointMeshGroup()] };
        SceneObject glows = new() { Components = [new ControlPointMeshGroup { GlowMesh = true }] };
        SceneObject baseCentre = bases.AddChild(new SceneObject()), glowCentre = glows.AddChild(new SceneObject());
        var segment = new ControlPointSegmentView
        {
            CapLMesh = Bar(baseCentre, Surfaces.Gunmetal, width: 0.5f, y: 0),
            CenterMesh = Bar(baseCentre, Surfaces.Gunmetal, width: 0.3f, y: 0),
            CapRMesh = Bar(baseCentre, Surfaces.Gunmetal, width: 0.5f, y: 0),
            CapLGlow = Bar(glowCentre, Surfaces.TeamLight, width: 0.2f, y: 0.3f),
            CenterGlow = Bar(glowCentre, Surfaces.TeamLight, width: 0.1f, y: 0.3f),
            CapRGlow = Bar(glowCentre, Surfaces.TeamLight, width: 0.2f, y: 0.3f),
            MeshLeft = bases.AddChild(new SceneObject()).Transform,
            MeshCenter = baseCentre.Transform,
            MeshRight = bases.AddChild(new SceneObject()).Transform,
            GlowLeft = glows.AddChild(new SceneObject()).Transform,
            GlowCenter = glowCentre.Transform,
            GlowRight = glows.AddChild(new SceneObject()).Transform,
        };
        segment.SceneObject.Children = [bases, glows];
        return segment;
    }

    /// <summary>
    /// Width runs along Z, while the length along X is fixed at 0.9. Each call makes its own mesh
    /// and material, so bars can be changed apart from each other.
    /// </summary>
    private static SceneObject Bar(SceneObject parent, Surface surface, float width, float y)
    {
        var builder = new MeshBuilder { Surface = surface };
        builder.Box(0, y, 0, 0.9f, 0.15f, width, bevel: 0.02f);
        return parent.AddChild(new MeshRenderer(new Mesh(builder.Mesh), new Material())).SceneObject;
    }
}
