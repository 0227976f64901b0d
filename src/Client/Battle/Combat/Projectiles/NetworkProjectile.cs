using Brakmoor.Client.Battle.Combat;

namespace QV.Gameplay.Weapons;

/// <summary>A pooled projectile. The processor moves it on the room's clock; subclasses define its flight and what it hits.</summary>
public abstract class NetworkProjectile : Component
{
    public const string Folder = "Prefabs/Projectiles";

    private Action<NetworkProjectile, ProjectileDamageDescriptor?>? _HitCallback;

    public ProjectileSimulationDescriptor SimulationDescriptor { get; private set; } = null!;
    public IProjectileSource ProjectileSource { get; private set; } = null!;
    public ProjectileInitialData InitData { get; private set; } = null!;

    /// <summary>Maximum lifetime in seconds.</summary>
    public float LifeTime { get; protected set; }

    public float AccumulatedLifetime { get; protected set; }
    public bool IsFlying { get; protected set; }

    /// <summary>Extra seconds to simulate in its next update.</summary>
    public float PendingSimulationOffset { get; set; }

    /// <summary>Seconds by which the virtual object of this kind runs ahead.</summary>
    public abstract float SimulationOffset { get; }

    /// <summary>Maximum simulation step in seconds.</summary>
    public abstract float MaxDeltaTime { get; }

    public bool IsVirtual => SimulationDescriptor.VirtualProjectile == this;

    /// <summary>The view of a remote shot checks for hits itself until the room reports one.</summary>
    protected bool ShouldCheckHit => SimulationDescriptor.IsLocal ? IsVirtual : !SimulationDescriptor.HitScheduled;

    protected float TimeLeft => MathF.Max(0, LifeTime - AccumulatedLifetime);
    protected IDamageable Owner => ProjectileSource.OwnerDamageable;

    /// <summary>Only the shooter's client deals damage.</summary>
    protected DamageDescriptor Damage => IsVirtual ? InitData.Damage : default;

    public virtual void Setup(
        ProjectileSimulationDescriptor descriptor, IProjectileSource source, ProjectileInitialData initData,
        Action<NetworkProjectile, ProjectileDamageDescriptor?> hitCallback)
    {
        SimulationDescriptor = descriptor;
        ProjectileSource = source;
        InitData = initData;
        _HitCallback = hitCallback;
        Transform.SetPositionAndRotation(initData.Position, initData.Rotation);
        AccumulatedLifetime = 0;
        IsFlying = true;
        LifeTime = initData.ProjectileSpeed > 0 ? initData.MaxShootRange / initData.ProjectileSpeed : 0;
        PendingSimulationOffset = IsVirtual || !descriptor.IsLocal ? descriptor.SimulationOffset : 0;
    }

    public abstract void Simulate(float dt);

    /// <summary>Advances the flight time, and ends the shot without a hit when its lifetime is over.</summary>
    protected void Age(float seconds)
    {
        AccumulatedLifetime = seconds < TimeLeft ? AccumulatedLifetime + seconds : LifeTime;
        if (TimeLeft <= 0)
            OnHitDetected([], null);
    }

    /// <summary>Casts for the first obstacle, ignoring the shooter.</summary>
    protected bool Cast(Ray ray, float distance, out CastHit hit, out IDamageable? target) =>
        World.Physics.RaycastIgnoreOwner(ray, out hit, distance, Layers.Masks.ProjectileObstacle, Owner, out target);

    /// <inheritdoc cref="Cast(Ray, float, out CastHit, out IDamageable?)"/>
    protected bool Cast(Vector3 from, Vector3 to, out CastHit hit, out IDamageable? target) =>
        World.Physics.LinecastIgnoreOwner(from, to, out hit, Layers.Masks.ProjectileObstacle, Owner, out target);

    /// <summary>Ends the shot at a cast's hit.</summary>
    protected void Strike(in CastHit hit, IDamageable? target)
    {
        Transform.Position = hit.Point;
        OnHitDetected(target == null ? [] : [new(Damage, target, hit.Point - target.DamageablePosition)], new Impact(hit));
    }

    protected void OnHitDetected(ReadOnlySpan<ProjectileDamageInfo> damageInfos, Impact? impact)
    {
        if (!ShouldCheckHit)
            return;

        IsFlying = false;
        SimulationDescriptor.Impact = impact;
        _HitCallback?.Invoke(this, damageInfos.IsEmpty ? null : new(Owner.Id, SimulationDescriptor.Keep(damageInfos)));
    }
}
