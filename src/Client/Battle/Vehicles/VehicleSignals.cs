using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A battle vehicle is complete.</summary>
public readonly record struct VehicleConstructedSignal(
    VehicleController VehicleController, PlayerData PlayerData, string OwnerUserId, bool IsLocalPlayer);

/// <summary>A constructed vehicle has been registered as on the field.</summary>
public readonly record struct VehicleSpawnedSignal(VehicleController VehicleController)
{
    public VehicleSpawnedSignal(VehicleConstructedSignal constructed) : this(constructed.VehicleController) { }
}

/// <summary>A vehicle has died and left the field.</summary>
public readonly record struct VehicleDestroyedSignal(string Id);

/// <summary>The chassis of a vehicle has entered a control point.</summary>
public readonly record struct VehicleCheckpointEnterSignal(byte CheckpointId, VehicleController VehicleController);

/// <summary>The chassis of a vehicle has left a control point.</summary>
public readonly record struct VehicleCheckpointExitSignal(byte CheckpointId, VehicleController VehicleController);
