using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.Tutorials;

/// <summary>A scenario's order for one vehicle. Scenarios know no player ids, so the vehicle is identified by its spawn point.</summary>
public abstract class VehicleOrder : Component
{
    /// <summary>The spawn group.</summary>
    public byte Team { get; init; }

    /// <summary>The spawn point in that group.</summary>
    public byte Index { get; init; }
}

/// <summary>Puts the vehicle on the ground below this object, with this object's rotation.</summary>
public sealed class VehicleTeleportDataContainer : VehicleOrder
{
    /// <summary>The forward speed after the teleport.</summary>
    public float Speed { get; init; }
}

/// <summary>Makes the vehicle drive to this object.</summary>
public sealed class VehicleFollowTransformDataContainer : VehicleOrder;

/// <summary>An attack that by default lasts while the order is enabled.</summary>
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

/// <summary>Destroys a vehicle and credits another with the kill. Both are identified as in a <see cref="VehicleOrder"/>.</summary>
public sealed class VehicleDeathDataContainer : Component
{
    public byte KilledTeam { get; init; }

    public byte KilledIndex { get; init; }

    public byte KillerTeam { get; init; }

    public byte KillerIndex { get; init; }
}
