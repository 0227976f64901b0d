using Brakmoor.Client.Render.Effects;

namespace QV.Gameplay.Weapons;

/// <summary>
/// One shot. A local shot has two projectiles: the virtual one runs ahead to find the hit in time to report it, and the view
/// is the visible one. A remote shot has only a view, or nothing if its weapon is unknown here.
/// </summary>
public sealed class ProjectileSimulationDescriptor
{
    private readonly List<ProjectileDamageInfo> _damageInfos = [];

    public int Id { get; private set; }
    public int SourceId { get; private set; }
    public IProjectileSource? Source { get; private set; }
    public bool IsLocal { get; private set; }

    /// <summary>Room time in milliseconds; for a remote shot, when it was first received.</summary>
    public int FireTimestamp { get; private set; }

    /// <summary>0 until a hit is scheduled.</summary>
    public int HitTimestamp { get; set; }

    public bool HitScheduled => HitTimestamp != 0;

    /// <summary>Seconds by which the virtual projectile leads, or which a remote shot has to catch up.</summary>
    public float SimulationOffset { get; set; }

    public bool FireMessageSent { get; set; }
    public byte[]? CachedAttachedData { get; set; }

    /// <summary>Null for a miss.</summary>
    public ProjectileDamageDescriptor? DamageDescriptor { get; set; }

    /// <summary>Null for a shot that expires in the air and for a hit reported by the room.</summary>
    public Impact? Impact { get; set; }

    /// <summary>Null once the hit is performed.</summary>
    public NetworkProjectile? ViewProjectile { get; set; }

    /// <summary>Null once it has found its hit.</summary>
    public NetworkProjectile? VirtualProjectile { get; set; }

    /// <summary>The pooled effect that was attached to this shot; it may have been reused since.</summary>
    public ProjectileEffect? Effect { get; set; }

    /// <summary>The effect outlives its shot by a moment.</summary>
    public bool IsShown => Effect.IfAlive() is { SceneObject.IsActive: true } effect && effect.Target == this;

    public ProjectileDamageInfo? FirstDamage => DamageDescriptor?.DamageInfos[0];

    /// <summary>The expected impact point, if known.</summary>
    public Vector3? HitPoint => FirstDamage?.HitPoint ?? Impact?.Point ?? FirstDamage?.DamageableTarget.DamageablePosition;

    /// <summary>Resets this pooled descriptor for a new shot.</summary>
    public void Begin(int id, int sourceId, IProjectileSource? source, bool isLocal, int fireTimestamp)
    {
        Id = id;
        SourceId = sourceId;
        Source = source;
        IsLocal = isLocal;
        FireTimestamp = fireTimestamp;
        HitTimestamp = 0;
        SimulationOffset = 0;
        FireMessageSent = false;
        CachedAttachedData = null;
        DamageDescriptor = null;
        Impact = null;
        ViewProjectile = null;
        VirtualProjectile = null;
        Effect = null;
    }

    /// <summary>Returns a copy that is valid until this descriptor is reused.</summary>
    public List<ProjectileDamageInfo> Keep(ReadOnlySpan<ProjectileDamageInfo> damageInfos)
    {
        _damageInfos.Clear();
        _damageInfos.AddRange(damageInfos);
        return _damageInfos;
    }
}
