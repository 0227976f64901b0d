namespace GameServerProtocol.Sources.Data;

/// <summary>Damage that one vehicle deals to one object, in compact ids.</summary>
[Record]
public record struct DamageInfoData
{
    [Key(0)] public float DamageAmount { get; set; }
    [Key(1)] public int DamageableId { get; set; }
    [Key(2)] public int InstigatorId { get; set; }

    /// <summary>The direction from the target's centre to the hit point, as an encoded unit vector.</summary>
    [Key(3)] public byte? DamagePositionOffset { get; set; }
}
