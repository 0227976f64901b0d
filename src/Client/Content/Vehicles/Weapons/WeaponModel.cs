using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>The look of one weapon. When mounted it takes the vehicle's livery, but keeps its own enamel.</summary>
/// <param name="BuildGun">
/// Builds it at medium size with the bore along the z axis, at most 0.33 to each side and 0.22 down, around the origin, where the
/// saddle holds it.
/// </param>
public sealed record WeaponModel(string Id, WeaponSlotType Size, WeaponEffects Effects, Action<MeshBuilder> BuildGun)
{
    /// <summary>From the foot to the bore, at medium size.</summary>
    private const float Bore = 0.24f;

    /// <summary>The colours that it has when it is not mounted.</summary>
    public Livery Livery { get; init; } = Livery.Primer;

    private float Scale => Size switch { WeaponSlotType.Light => 0.88f, WeaponSlotType.Heavy => 1.18f, _ => 1 };

    /// <summary>The weapon on its saddle, whose foot is the origin.</summary>
    public void Build(MeshBuilder model)
    {
        using (model.At(0, Bore * Scale, 0, scale: Scale))
        {
            model.Of(Surfaces.Gunmetal).Taper(0, -0.14f, 0, 0.2f, 0.2f, 0.28f, 0.12f, 0.2f, 0, 0.012f);
            BuildGun(model);
        }
    }

    internal SceneObject Create()
    {
        var mesh = VehicleMeshes.Get(Id, Build);
        var muzzle = new SceneObject("Muzzle") { At = new(0, Bore * Scale, mesh.Bounds.Max.Z) };
        var breech = new SceneObject("BackFire") { At = new(0, Bore * Scale, mesh.Bounds.Min.Z), Turned = new(0, 180, 0) };
        var recoil = new Recoil { Travel = Effects.Recoil * Scale };
        var view = new TurretView
        {
            ShootTransform = muzzle.Transform,
            BackFireTransform = breech.Transform,
            ShotEffectId = Effects.Shot,
            BackFireEffectId = Effects.BackFire,
            ShotSoundEffectId = Effects.ShotSound,
            ProjectileEffectId = Effects.Projectile,
            ProjectileHitEffectId = Effects.Hit.EffectId,
            ProjectileHitSoundEffectId = Effects.Hit.SoundId,
            GroundHitEffectId = Effects.Miss.EffectId,
            GroundHitSoundEffectId = Effects.Miss.SoundId,
            Recoil = recoil,
            CameraKick = Effects.CameraKick * Scale,
        };
        var weapon = new SceneObject { Components = [view, recoil, new MeshRenderer(mesh)], Children = [muzzle, breech] };
        return Paintwork.Finish(weapon, Livery);
    }
}
