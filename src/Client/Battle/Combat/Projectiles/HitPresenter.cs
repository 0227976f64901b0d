using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Effects;
using Gameplay.Abilities;

namespace QV.Gameplay.Weapons;

/// <summary>Plays the effect and sound of a hit. A shot that expires in the air has neither.</summary>
internal sealed class HitPresenter(AudioService audio)
{
    public const string AlliedShieldHit = "AlliedShieldHit", EnemyShieldHit = "EnemyShieldHit";

    /// <summary>Offset from the surface (m), so that the flash is not half inside it.</summary>
    private const float Clearance = 0.25f;

    private readonly Dictionary<(string Target, string Sound), string> _soundGates = [];

    public void Show(ProjectileSimulationDescriptor shot, IProjectileSource source)
    {
        if (shot.HitPoint is not { } point)
            return;

        var target = shot.FirstDamage?.DamageableTarget;
        (target as ShieldAbilityView).IfAlive()?.ShowHit();
        var (effectId, soundId) = target switch
        {
            null => source.GroundHit,
            ShieldAbilityView shield => ShieldHit(shield, source),
            _ => source.TargetHit,
        };
        if (effectId != "" && VisualEffect.GetEffect<InheritedVelocityEffect>(effectId) is { } effect)
        {
            var outwards = shot.Impact?.Normal ?? shot.FirstDamage?.NormilizedDamagePositionOffset ?? Vector3.UnitY;
            effect.Transform.SetPositionAndRotation(point + outwards * Clearance, Quaternion.FromToRotation(Vector3.UnitZ, outwards));
            effect.StartVelocity = target.IfAlive()?.Velocity ?? Vector3.Zero;
            effect.VelocityTimeFunc = target == null ? null : static (_, velocity) => velocity;
            effect.Play();
        }

        // Miss sounds are rate-limited per shooter, hit sounds per target.
        if (soundId != "")
            audio.PlaySound3D(GateOf((target ?? source.OwnerDamageable).Id, soundId), soundId, forceSingle: false, rise: false, point);
    }

    /// <summary>Rockets explode on a shield as they do on a hull. All other shots make it ripple.</summary>
    private static HitEffects ShieldHit(ShieldAbilityView shield, IProjectileSource source)
    {
        string ripple = shield.IsAllied ? AlliedShieldHit : EnemyShieldHit;
        return source switch
        {
            RocketWeapon => source.TargetHit with { SoundId = "ShieldHit" },
            LaserCannonWeapon or ShotgunWeapon => new(ripple, "ShieldHit"),
            _ => new(ripple, "BulletHitShield"),
        };
    }

    private string GateOf(string targetId, string soundId) =>
        _soundGates.TryGetValue((targetId, soundId), out string? gate) ? gate : _soundGates[(targetId, soundId)] = $"{targetId}_{soundId}";
}
