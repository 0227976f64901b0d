using GameServerProtocol.Sources.Data;

namespace GameServerProtocol;

/// <summary>One projectile's shot and, once known, its hit. It travels only inside other messages.</summary>
[Record]
public sealed class ProjectileStatus : GameMessage
{
    [Key(0)] public int ProjectileId { get; set; }

    /// <summary>The slot id of the weapon that fired.</summary>
    [Key(1)] public int SourceId { get; set; }

    [Key(2)] public int FireTimestamp { get; set; }

    /// <summary>0 while the projectile has not hit.</summary>
    [Key(3)] public int HitTimestamp { get; set; }

    [Key(4)] public List<DamageInfoData>? Damage { get; set; }

    /// <summary>What the weapon's kind needs to replay the shot, such as a rocket's target.</summary>
    [Key(5)] public byte[]? AttachedData { get; set; }
}
