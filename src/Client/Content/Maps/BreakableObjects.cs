using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Destructibles;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Modelling;
using BreakableProp = Brakmoor.Client.Battle.Destructibles.DestructableObject;
using DamageableObject = Brakmoor.Client.Battle.Combat.DestructableObject;

namespace Brakmoor.Client.Content;

/// <summary>Creates the scene objects of a plan's <see cref="Breakable"/> props.</summary>
public sealed class BreakableObjects
{
    private const float ChunkMass = 15, MinChunkSize = 0.12f, MinSensorHeight = 1.6f;

    // A prop without health is not drawn from this distance on.
    private static readonly float[] VisibleWithin = [55];

    private readonly Material _material = new Material().Set(MaterialProperty.Mud, 0.3f);
    private readonly Dictionary<(Breakable Prop, int Variant, short Part), Model> _models = [];
    private readonly Dictionary<DamageableObject, float> _healths = [];
    private readonly RandomSource _random = new(1);

    private BreakableObjects() { }

    public static SceneObject Create(MapPlan plan)
    {
        var factory = new BreakableObjects();
        var root = new SceneObject("Breakables") { Children = [.. plan.Breakables.Select(placed => factory.Create(plan, placed))] };
        if (factory._healths.Count > 0)
            root.AddComponent(new DestructableObjectsSettings { GenerateIds = true }).Collect(root, item => factory._healths[item]);
        return root;
    }

    private SceneObject Create(MapPlan plan, Placed placed)
    {
        var prop = (Breakable)placed.Prop;

        // Only a solid prop can hide a vehicle from the camera. The others share their meshes.
        short part = prop.Health > 0 ? plan.PartAt(placed.At) : (short)0;
        var model = ModelOf(prop, variant: placed.At.Seed & 1, part);
        var intact = new SceneObject("Intact")
        {
            Components =
            [
                new MeshRenderer(model.Whole, _material) { DetailDistances = prop.Health > 0 ? [] : VisibleWithin },
                new SceneryPart(part),
            ],
            Children = [.. prop.Solids(), .. prop.Attachments()],
        };
        AddSensor(intact, prop, model.Whole.Bounds);

        RigidBody[] chunks = [.. model.Chunks.Select(CreateChunk)];
        var broken = new SceneObject("Broken")
        {
            IsActive = false,
            Children = [.. chunks.Select(chunk => chunk.SceneObject)],
        };
        broken.AddComponent(new MorvelMeshCombiner()).Combine();
        DestructionPlayable[] playables =
        [
            new DestructionPlayableEffect { Effect = prop.Effect },
            new DestructionPlayablePhysicalChunks { Chunks = chunks, ForceCoeff = 0.9f },
        ];

        var root = plan.Stand(prop.GetType().Name, placed.At, intact, broken);
        root.Components =
        [
            new ModelRoot(),
            new BreakableProp
            {
                SpeedResistance = prop.SpeedResistance, DestructedRoot = intact, ReplacementRoot = broken, Playables = playables,
            },
            .. playables,
        ];
        var slope = Quaternion.FromToRotation(Vector3.UnitY, plan.Land.Normal(placed.At.X, placed.At.Z));
        root.Transform.LocalRotation = slope * root.Transform.LocalRotation;
        return root;
    }

    private void AddSensor(SceneObject intact, Breakable prop, Bounds bounds)
    {
        if (prop.Health > 0)
        {
            var damageable = intact.AddComponent(new DamageableObject());
            intact.AddComponent(new DeathDestructionSensor(damageable));
            _healths[damageable] = prop.Health;
            return;
        }

        // Tall enough to catch the body of a vehicle with legs.
        var size = bounds.Size with { Y = MathF.Max(bounds.Size.Y, MinSensorHeight) };
        intact.AddChild(new SceneObject("Sensor")
        {
            At = bounds.Centre with { Y = size.Y / 2 },
            Components =
                [new BoxCollider { Size = size, IsTrigger = true }, new TriggerDestructionSensor { Layers = Layers.Masks.Vehicle }],
        });
    }

    // Chunks fall differently on every client, so they share the wrecks' layer, which stops neither vehicles nor shots.
    private RigidBody CreateChunk(Mesh mesh)
    {
        var body = new RigidBody
        {
            Mass = ChunkMass,
            LinearDamping = 0.4f,
            AngularDamping = 0.6f,
            Interpolates = true,
            Velocity = (_random.InsideUnitCircle() * 2.5f).OnGround(_random.Range(3, 6f)),
            AngularVelocity = _random.OnUnitSphere() * 5,
        };
        body.SceneObject.Layer = Layers.Corpse;
        body.Transform.LocalPosition = mesh.Bounds.Centre;
        body.SceneObject.AddComponent(new BoxCollider { Size = Vector3.Max(mesh.Bounds.Size, new Vector3(MinChunkSize)) });
        body.SceneObject.AddChild(new SceneObject("Mesh") { At = -mesh.Bounds.Centre, Components = [new MeshRenderer(mesh, _material)] });
        return body;
    }

    private Model ModelOf(Breakable prop, int variant, short part)
    {
        if (_models.TryGetValue((prop, variant, part), out var known))
            return known;

        var whole = new MeshBuilder { Part = part };
        prop.Build(whole, variant);
        var model = new Model(new Mesh(whole.Mesh, new MeshData()), [.. prop.Chunks(variant).Select(chunk => new Mesh(chunk))]);
        _models[(prop, variant, part)] = model;
        return model;
    }

    private sealed record Model(Mesh Whole, Mesh[] Chunks);
}
