namespace QV.Gameplay.Weapons;

/// <summary>One of the pooled objects of a shot. The processor moves it on the room's clock; its kind says how, and what it hits.</summary>
public abstract class NetworkProjectile : Component
{
    public const string Folder = "Prefabs/Projectiles";

    private Action<NetworkProjectile, ProjectileDamageDescriptor?>? _HitCallback;

    public ProjectileSimulationDescriptor SimulationDescriptor { get; private set; } = null!;
    public IProjectileSource ProjectileSource { get; private set; } = null!;
    public ProjectileInitialData InitData { get; private set; } = null!;

    /// <summary>Seconds after which it ends at the latest.</summary>
    public float LifeTime { get; protected set; }

    public float AccumulatedLifetime { get; protected set; }
    public bool IsFlying { get; protected set; }

    /// <summary>Seconds that are added to its next move.</summary>
    public float PendingSimulationOffset { get; set; }

    /// <summary>Seconds by which the virtual object of this kind runs ahead.</summary>
    public abstract float SimulationOffset { get; }

    /// <summary>Its longest step in seconds.</summary>
    public abstract float MaxDeltaTime { get; }

    public bool IsVirtual => SimulationDescriptor.VirtualProjectile == this;

    /// <summary>The view of another client's shot looks for a hit itself until it is told of one.</summary>
    protected bool ShouldCheckHit => SimulationDescriptor.IsLocal ? IsVirtual : !SimulationDescriptor.HitScheduled;

    protected float TimeLeft => MathF.Max(0, LifeTime - AccumulatedLifetime);
    protected IDamageable Owner => ProjectileSource.OwnerDamageable;

    /// <summary>Only the shooter's client deals damage.</summary>
    protected DamageDescriptor Damage => IsVirtual ? InitData.Damage : default;

    public virtual void Setup(
        ProjectileSimulationDescriptor descriptor, IProjectileSource source, ProjectileInitialData initData,
        Action<NetworkProjectile, ProjectileDamageDescriptor?> hitCallback)
    {
        (SimulationDescriptor, ProjectileSource, InitData, _HitCallback) = (descriptor, source, initData, hitCallback);
        Transform.SetPositionAndRotation(initData.Position, initData.Rotation);
        (AccumulatedLifetime, IsFlying) = (0, true);
        LifeTime = initData.ProjectileSpeed > 0 ? initData.MaxShootRange / initData.ProjectileSpeed : 0;
        PendingSimulationOffset = IsVirtual || !descriptor.IsLocal ? descriptor.SimulationOffset : 0;
    }

    public abstract void Simulate(float dt);

    /// <summary>Adds a step to its flight time, and ends it without a hit when that is used up.</summary>
    protected void Age(float seconds)
    {
        AccumulatedLifetime = seconds < TimeLeft ? AccumulatedLifetime + seconds : LifeTime;
        if (TimeLeft <= 0)
            OnHitDetected([], null);
    }

    /// <summary>Looks for the first thing that stops a shot, its shooter aside.</summary>
    protected bool Cast(Ray ray, float distance, out CastHit hit, out IDamageable? target) =>
        World.Physics.RaycastIgnoreOwner(ray, out hit, distance, Layers.Masks.ProjectileObstacle, Owner, out target);

    /// <inheritdoc cref="Cast(Ray, float, out CastHit, out IDamageable?)"/>
    protected bool Cast(Vector3 from, Vector3 to, out CastHit hit, out IDamageable? target) =>
        World.Physics.LinecastIgnoreOwner(from, to, out hit, Layers.Masks.ProjectileObstacle, Owner, out target);

    /// <summary>Ends it on what a cast has found.</summary>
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
