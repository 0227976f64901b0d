/*
 * Turns a destroyed vehicle into a burning wreck carried by this effect's own rigid body. PlayTask
 * hands the vehicle to Replace, which loads the chassis wreck, throws loose parts and copies the
 * physics state, then calls Ignite and waits on the fire. Vehicle has to be set before each Play,
 * because the routine uses it once and clears it.
 */
using System.Collections;
using Brakmoor.Client.Battle;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Render.Effects;

/// <summary>What a destroyed vehicle leaves: an explosion, parts that fly off, and a wreck that lasts as long as it burns.</summary>
public sealed class VehicleCorpseEffect : VisualEffect
{
    public const string Name = "VehicleCorpseEffect", Fire = "CarBurnEffect_v2", Explosion = "CarExplosionEffect";

    /// <summary>A wreck that stopped dead would look as if it had hit a wall.</summary>
    private const float KeptSpeed = 0.6f;

    private static readonly Between Push = new(30, 80);

    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;

    private readonly RigidBody _Rigidbody;
    private SceneObject? _View, _looseParts;

    [Template(Folder + Name)]
    public VehicleCorpseEffect()
    {
        SceneObject.Layer = Layers.Corpse;
        SceneObject.Components = [_Rigidbody = new RigidBody(), new ModelRoot()];
    }

    /// <summary>To be set before it is played. It may be destroyed right after.</summary>
    public VehicleController? Vehicle { get; set; }

    /// <summary>
    /// The wreck and the loose parts are created anew for each vehicle, so they are destroyed here,
    /// while the effect itself is only deactivated and can be played again.
    /// </summary>
    public override void Stop()
    {
        _View.IfAlive()?.Destroy();
        _looseParts.IfAlive()?.Destroy();
        _View = _looseParts = null;
        base.Stop();
    }

    protected override void OnCreated() => this.Inject();

    protected override IEnumerator PlayTask()
    {
        if (Vehicle.IfAlive() is { } vehicle)
        {
            Replace(vehicle);
            Vehicle = null;
            var fire = Ignite();
            // The fire is pooled too. If it is reused elsewhere it is still alive but has another
            // target, and this wreck must end.
            while (fire.IsAlive() && fire?.Target == Transform)
                yield return null;
        }
        Stop();
    }

    private void Replace(VehicleController vehicle)
    {
        _Rigidbody.Teleport(vehicle.Transform.Position, vehicle.Transform.Rotation);
        string chassisId = _GameQueryService.IdConverter.GetVehicle(vehicle.Id).ChassisId;
        _View = _ResourceLoader.LoadResourceOnScene<SceneObject>(Path.FindChassisCorpse(chassisId), SceneObject);
        // The loose parts share the wreck's animated material, so they change with it. Without
        // that material none are thrown.
        if (_View?.Get<DissolveWithTime>()?.AnimatedMaterial is { } burnt)
            _looseParts = LooseParts.TearOff(vehicle, burnt);

        // Has to come before the push, since it overwrites mass, velocity and spin.
        TakeOver(vehicle.Rigidbody);
        var random = World.Stage.Random;
        // Up to a quarter of the extents from the centre on each axis, so extents of 2 give at
        // most 0.5. Pushing off centre makes the wreck tilt as it rises.
        var offCentre = new Vector3(random.Range(-1, 1f), random.Range(-1, 1f), random.Range(-1, 1f)) * vehicle.Collider.Bounds.Extents / 4;
        _Rigidbody.AddAccelerationAt(Vector3.UnitY * Push.Sample(random), _Rigidbody.Position + Transform.TransformDirection(offCentre));
    }

    private void TakeOver(RigidBody body)
    {
        _Rigidbody.Mass = body.Mass;
        _Rigidbody.InertiaSize = body.InertiaSize;
        _Rigidbody.LinearDamping = body.LinearDamping;
        _Rigidbody.AngularDamping = body.AngularDamping;
        _Rigidbody.UseGravity = body.UseGravity;
        _Rigidbody.IsKinematic = body.IsKinematic;
        _Rigidbody.Constraints = body.Constraints;
        _Rigidbody.Interpolates = body.Interpolates;
        _Rigidbody.IsContinuous = body.IsContinuous;
        _Rigidbody.Velocity = body.Velocity * KeptSpeed;
        _Rigidbody.AngularVelocity = Vector3.Zero;
    }

    private AttachedParticleEffect? Ignite()
    {
        if (GetEffect<ParticleEffect>(Explosion) is { } explosion)
        {
            explosion.Transform.SetPositionAndRotation(Transform.Position, Transform.Rotation);
            explosion.Play();
        }

        var fire = GetEffect<AttachedParticleEffect>(Fire);
        fire?.SetTarget(Transform, resetPosAndRot: true);
        fire?.Play();
        return fire;
    }
}
