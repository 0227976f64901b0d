using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Render.Effects;

/// <summary>Throws burnt copies of a vehicle's tower with its guns, and of a few wheels or limbs, into the air.</summary>
internal static class LooseParts
{
    private const int MaxLimbs = 3;
    private const float PartMass = 80, Tumble = 6;

    private static readonly Between TowerLift = new(8, 11), LimbLift = new(3, 6), LimbSpread = new(4, 7);

    // At a distance a limb is merged into the suspension's mesh, so a loose one keeps its own coarser near level.
    private static readonly float[] LimbDetail = [0];

    /// <returns>A new object of the scene that holds them all.</returns>
    public static SceneObject TearOff(VehicleController vehicle, Material burnt)
    {
        var random = vehicle.World.Stage.Random;
        var parts = vehicle.World.Add(new SceneObject("LooseParts"));
        MeshRenderer[] tower = [.. vehicle.View.TowerAndWeaponRenderers.OfType<MeshRenderer>().Where(part => !part.Material.IsSeeThrough)];
        if (tower.Length > 0)
            Throw(Copy(tower, burnt), (random.OnUnitCircle() * 2.5f).OnGround(TowerLift.Sample(random)));

        var limbs = vehicle.View.SuspensionRenderersContainer?.Renderers.OfType<MeshRenderer>().Where(IsLimb) ?? [];
        foreach (var limb in limbs.OrderBy(_ => random.Value()).Take(MaxLimbs))
        {
            var outwards = (limb.Bounds.Centre - vehicle.Transform.Position).Flat().Normalized() * LimbSpread.Sample(random);
            Throw(Copy([limb], burnt, LimbDetail), outwards + Vector3.UnitY * LimbLift.Sample(random));
        }
        return parts;

        void Throw(RigidBody part, Vector3 velocity)
        {
            parts.AddChild(part);
            part.Velocity = vehicle.Velocity / 2 + velocity;
            part.AngularVelocity = random.OnUnitSphere() * Tumble;
        }
    }

    private static bool IsLimb(MeshRenderer part) => part.Mesh.Triangles(part.Mesh.LevelCount - 1) == 0;

    /// <summary>Creates one rigid body with copies of the meshes in their current pose and a box collider around them.</summary>
    private static RigidBody Copy(MeshRenderer[] meshes, Material burnt, float[]? detailDistances = null)
    {
        var body = new RigidBody { Mass = PartMass, AngularDamping = 0.6f, Interpolates = true, IsContinuous = true };
        body.SceneObject.Layer = Layers.Corpse;
        body.Transform.SetPositionAndRotation(meshes[0].Bounds.Centre, meshes[0].Transform.Rotation);

        var bounds = Bounds.Empty;
        Matrix4x4.Invert(body.Transform.ToWorld, out var toBody);
        foreach (var mesh in meshes)
        {
            var copy = body.SceneObject.AddChild(new MeshRenderer(mesh.Mesh, burnt));
            copy.DetailDistances = detailDistances ?? mesh.DetailDistances;
            copy.Transform.SetPositionAndRotation(mesh.Transform.Position, mesh.Transform.Rotation);
            copy.Transform.LocalScale = mesh.Transform.LossyScale;
            var (low, high) = mesh.Mesh.Bounds.Transformed(copy.Transform.ToWorld * toBody);
            bounds = bounds.With(low).With(high);
        }

        body.CentreOfMass = bounds.Centre;
        body.SceneObject.Components = [new ModelRoot(), new BoxCollider { Centre = bounds.Centre, Size = bounds.Size * 0.8f }];
        return body;
    }
}
