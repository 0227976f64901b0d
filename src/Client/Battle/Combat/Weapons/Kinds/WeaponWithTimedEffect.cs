using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Audio;
using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace QV.Gameplay.Weapons;

/// <summary>A weapon with a continuous effect and sound while it fires, on every client.</summary>
public abstract class WeaponWithTimedEffect : Weapon
{
    public override bool RequireShootStateSync => true;

    public bool Playing { get; private set; }

    /// <summary>The track that loops while it fires.</summary>
    protected abstract string SoundEffectName { get; }

    private LastingSound Sound => field ??= new LastingSound(_AudioService, SoundEffectName);

    public override void Initialize(
        StatsController stats, TurretView turretView, int sourceId, int slotIndex, string userOwnerId, IDamageable ownerDamageable,
        IShooter shooter, string weaponId)
    {
        base.Initialize(stats, turretView, sourceId, slotIndex, userOwnerId, ownerDamageable, shooter, weaponId);
        IsShooting.OnChange += OnStateChanged;
        IsReloading.OnChange += OnStateChanged;
        DisconnectLock.OnChange += OnStateChanged;
    }

    protected abstract void ShootingStarted();

    /// <summary>Called every frame while firing, with the point where the stream hits or ends.</summary>
    protected abstract void AimEffect(Vector3 end);

    protected abstract void ShootingEnded();

    // In the late update, after the tower has turned.
    protected override void OnLateUpdate()
    {
        if (!Playing)
            return;

        AimEffect(FindPointAhead());
        Sound.Keep(Muzzle.Position);
    }

    protected override void PlayShotParticleEffect() { }

    private void OnStateChanged(bool _)
    {
        bool fires = IsShooting.Value && !IsReloading.Value && !DisconnectLock.Value;
        if (fires == Playing)
            return;

        Playing = fires;
        if (fires)
        {
            ShootingStarted();
            return;
        }

        ShootingEnded();
        Sound.Stop(fade: false);
    }
}
