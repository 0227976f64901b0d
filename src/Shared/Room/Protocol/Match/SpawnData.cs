namespace GameServerProtocol.Sources.Data;

/// <summary>One appearance of a vehicle in the arena, in compact ids.</summary>
[Record]
public sealed class SpawnData
{
    [Key(1)] public byte PlayerId { get; set; }
    [Key(2)] public int VehicleId { get; set; }
    [Key(3)] public int ViewId { get; set; }
    [Key(4)] public List<int>? WeaponsViewsIds { get; set; }
    [Key(5)] public int WeaponPlatformId { get; set; }
    [Key(6)] public byte SpawnPoint { get; set; }
    [Key(7)] public byte SpawnGroup { get; set; }
}

/// <summary>The spawn points of one team.</summary>
[Record]
public sealed class SpawnGroupData
{
    [Key(0)] public byte Id { get; set; }
    [Key(1)] public byte PointsAmount { get; set; }
    [Key(2)] public byte DefaultTeam { get; set; }
}

/// <summary>A bot and the vehicle it spawns. Part of the protocol, though no message carries it.</summary>
[Record]
public sealed class BotSpawnData
{
    [Key(0)] public string? UserId { get; set; }
    [Key(1)] public string? VehicleId { get; set; }
}
