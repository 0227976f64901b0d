namespace QV.Gameplay.Weapons;

/// <summary>
/// One shot. A local one has two objects: the virtual one runs ahead and finds the hit, so that the room hears of it in time, and
/// the view flies as it is seen. Another client's has only a view, and none if its weapon is unknown here.
/// </summary>
public sealed class ProjectileSimulationDescriptor(int id, int sourceId, IProjectileSource? source, bool isLocal, int fireTimestamp)
{
    public int Id => id;
    public int SourceId => sourceId;
    public IProjectileSource? Source => source;
    public bool IsLocal => isLocal;

    /// <summary>In the room's milliseconds; for another client's shot, when it was first heard of.</summary>
    public int FireTimestamp => fireTimestamp;

    /// <summary>0 until a hit is scheduled.</summary>
    public int HitTimestamp { get; set; }

    public bool HitScheduled => HitTimestamp != 0;

    /// <summary>Seconds by which the virtual object leads, or which another client's shot has to catch up.</summary>
    public float SimulationOffset { get; set; }

    public bool FireMessageSent { get; set; }
    public byte[]? AttachedData { get; init; }

    /// <summary>None for a miss.</summary>
    public ProjectileDamageDescriptor? DamageDescriptor { get; set; }

    /// <summary>None for a shot that ends in the air, and for a hit that this client was only told of.</summary>
    public Impact? Impact { get; set; }

    /// <summary>None once the hit is performed.</summary>
    public NetworkProjectile? ViewProjectile { get; set; }

    /// <summary>None once it has found its hit.</summary>
    public NetworkProjectile? VirtualProjectile { get; set; }

    public ProjectileDamageInfo? FirstDamage => DamageDescriptor?.DamageInfos[0];

    /// <summary>Where it is going to land, as far as that is known.</summary>
    public Vector3? HitPoint => FirstDamage?.HitPoint ?? Impact?.Point ?? FirstDamage?.DamageableTarget.DamageablePosition;
}
