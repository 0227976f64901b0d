namespace GameServerProtocol.Sources.Data;

/// <summary>A vehicle as it enters a match: its parts, and the numbers that the room needs to keep its health.</summary>
[Record]
public sealed class VehicleData
{
    [Key(0)] public float MaxHealth { get; set; }

    /// <summary>Multiplies the damage dealt: 1 for players, drawn for bots.</summary>
    [Key(1)] public float DamageCoefficient { get; set; }

    /// <summary>Unique in the match: the user id, "_" and the vehicle's own id.</summary>
    [Key(2)] public string VehicleId { get; set; } = "";

    [Key(3)] public string ChassisId { get; set; } = "";
    [Key(4)] public int ChassisUpgradeLevel { get; set; }
    [Key(5)] public int ChassisTier { get; set; }
    [Key(6)] public string? SuspensionId { get; set; }
    [Key(7)] public int SuspensionUpgradeLevel { get; set; }
    [Key(8)] public int SuspensionTier { get; set; }

    /// <summary>One entry for each slot of the chassis; an empty slot is null.</summary>
    [Key(9)] public List<WeaponData?> Weapons { get; set; } = [];

    [Key(10)] public List<AbilityData> Abilities { get; set; } = [];

    /// <summary>The most health that healing may restore.</summary>
    [Key(11)] public float HealCap { get; set; }

    /// <summary>The share of each damage that also lowers the heal cap.</summary>
    [Key(12)] public float HealCapCoeff { get; set; }
}

/// <summary>The weapon in one slot.</summary>
[Record]
public sealed class WeaponData
{
    [Key(0)] public string WeaponId { get; set; } = "";
    [Key(1)] public int UpgradeLevel { get; set; }
    [Key(2)] public int Tier { get; set; }
}

/// <summary>An active ability of a vehicle.</summary>
[Record]
public sealed class AbilityData
{
    /// <summary>The item id: which ability it is.</summary>
    [Key(0)] public string AbilityTypeId { get; set; } = "";

    [Key(1)] public List<AbilityDamageableData> Damageables { get; set; } = [];

    /// <summary>Unique in the match: the user id followed by the ability's own id.</summary>
    [Key(2)] public string AbilityId { get; set; } = "";

    [Key(3)] public int UpgradeLevel { get; set; }
    [Key(4)] public int Tier { get; set; }
}

/// <summary>Something that an ability puts into the world and that can be shot, such as a shield.</summary>
[Record]
public sealed class AbilityDamageableData
{
    [Key(0)] public int MaxHealth { get; set; }
    [Key(1)] public string DamageableId { get; set; } = "";
}
