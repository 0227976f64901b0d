namespace Brakmoor.Client.Tutorials;

/// <summary>What a scenario asks of one vehicle, which it names by where it spawned, for it knows no players.</summary>
public abstract class VehicleOrder : Component
{
    /// <summary>The spawn group.</summary>
    public byte Team { get; init; }

    /// <summary>The spawn point in that group.</summary>
    public byte Index { get; init; }
}

/// <summary>Puts the vehicle on the ground below this object, turned as this object is.</summary>
public sealed class VehicleTeleportDataContainer : VehicleOrder
{
    /// <summary>The speed along its forward direction with which it arrives.</summary>
    public float Speed { get; init; }
}

/// <summary>Makes the vehicle drive to this object.</summary>
public sealed class VehicleFollowTransformDataContainer : VehicleOrder;

/// <summary>An attack that lasts, by default, for as long as the order is switched on.</summary>
public abstract class VehicleAttackOrder : VehicleOrder
{
    public bool StartAttackOnEnable { get; init; } = true;

    public bool StopAttackOnDisable { get; init; } = true;
}

/// <summary>Makes the vehicle attack another one.</summary>
public sealed class VehicleAttackVehicleDataContainer : VehicleAttackOrder
{
    public byte AttackedTeam { get; init; }

    public byte AttackedIndex { get; init; }
}

/// <summary>Makes the vehicle attack something in the scene.</summary>
public sealed class VehicleAttackTargetDataContainer : VehicleAttackOrder
{
    public IFocusable? Target { get; init; }
}

/// <summary>Has one vehicle destroyed in the name of another; both are named as in a <see cref="VehicleOrder"/>.</summary>
public sealed class VehicleDeathDataContainer : Component
{
    public byte KilledTeam { get; init; }

    public byte KilledIndex { get; init; }

    public byte KillerTeam { get; init; }

    public byte KillerIndex { get; init; }
}
