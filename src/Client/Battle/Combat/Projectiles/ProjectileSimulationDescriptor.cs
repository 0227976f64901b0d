namespace QV.Gameplay.Weapons;

/// <summary>
/// One shot. A local one has two objects: the virtual one runs ahead and finds the hit, so that the room hears of it in time, and
/// the view flies as it is seen. Another client's has only a view, and none if its weapon is unknown here.
/// </summary>
public sealed class ProjectileSimulationDescriptor
{
    private readonly List<ProjectileDamageInfo> _damageInfos = [];

    public int Id { get; private set; }
    public int SourceId { get; private set; }
    public IProjectileSource? Source { get; private set; }
    public bool IsLocal { get; private set; }

    /// <summary>In the room's milliseconds; for another client's shot, when it was first heard of.</summary>
    public int FireTimestamp { get; private set; }

    /// <summary>0 until a hit is scheduled.</summary>
    public int HitTimestamp { get; set; }

    public bool HitScheduled => HitTimestamp != 0;

    /// <summary>Seconds by which the virtual object leads, or which another client's shot has to catch up.</summary>
    public float SimulationOffset { get; set; }

    public bool FireMessageSent { get; set; }
    public byte[]? CachedAttachedData { get; set; }

    /// <summary>None for a miss.</summary>
    public ProjectileDamageDescriptor? DamageDescriptor { get; set; }

    /// <summary>None for a shot that ends in the air, and for a hit that this client was only told of.</summary>
    public Impact? Impact { get; set; }

    /// <summary>None once the hit is performed.</summary>
    public NetworkProjectile? ViewProjectile { get; set; }

    /// <summary>None once it has found its hit.</summary>
    public NetworkProjectile? VirtualProjectile { get; set; }

    /// <summary>What was set to follow it; that may be showing another shot by now.</summary>
    public ProjectileEffect? Effect { get; set; }

    /// <summary>An effect arrives a little after its shot has landed.</summary>
    public bool IsShown => Effect.IfAlive() is { SceneObject.IsActive: true } effect && effect.Target == this;

    public ProjectileDamageInfo? FirstDamage => DamageDescriptor?.DamageInfos[0];

    /// <summary>Where it is going to land, as far as that is known.</summary>
    public Vector3? HitPoint => FirstDamage?.HitPoint ?? Impact?.Point ?? FirstDamage?.DamageableTarget.DamageablePosition;

    /// <summary>Makes it a new shot.</summary>
    public void Begin(int id, int sourceId, IProjectileSource? source, bool isLocal, int fireTimestamp)
    {
        (Id, SourceId, Source, IsLocal, FireTimestamp) = (id, sourceId, source, isLocal, fireTimestamp);
        (HitTimestamp, SimulationOffset, FireMessageSent, CachedAttachedData) = (0, 0, false, null);
        (DamageDescriptor, Impact) = (null, null);
        (ViewProjectile, VirtualProjectile, Effect) = (null, null, null);
    }

    /// <summary>A copy that lasts as long as this shot.</summary>
    public List<ProjectileDamageInfo> Keep(ReadOnlySpan<ProjectileDamageInfo> damageInfos)
    {
        _damageInfos.Clear();
        _damageInfos.AddRange(damageInfos);
        return _damageInfos;
    }
}
