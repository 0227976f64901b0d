using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Tutorials;

namespace Signals.Gameplay;

/// <summary>A scenario object was enabled or disabled. The instance is reused for every firing, so do not keep it.</summary>
public abstract class ScenarioSignal
{
    public bool Enabled { get; set; }
}

/// <summary>A cutscene begins or ends.</summary>
public sealed class CutsceneModeSignal : ScenarioSignal
{
    public bool ShowCutscenePanel { get; set; }

    public bool SetDefaultTarget { get; set; }

    public ManualCameraTarget? DefaultCameraTarget { get; set; }
}

/// <summary>Points the battle camera at something.</summary>
public sealed class SetCutsceneCameraSignal : ScenarioSignal
{
    public ICameraTarget? CameraTarget { get; set; }
}

/// <summary>Gives several vehicles an order each.</summary>
public abstract class VehicleGroupSignal<TOrder> : ScenarioSignal where TOrder : Component
{
    public List<TOrder> Data { get; set; } = [];
}

/// <summary>Teleports vehicles.</summary>
public sealed class VehicleGroupTeleportSignal : VehicleGroupSignal<VehicleTeleportDataContainer>;

/// <summary>Gives bots a point to drive to.</summary>
public sealed class VehicleGroupFollowTransformSignal : VehicleGroupSignal<VehicleFollowTransformDataContainer>;

/// <summary>Makes bots attack vehicles, or stop doing so.</summary>
public sealed class VehicleGroupAttackVehicleSignal : VehicleGroupSignal<VehicleAttackVehicleDataContainer>;

/// <summary>Makes bots attack things in the scene, or stop doing so.</summary>
public sealed class VehicleGroupAttackTargetSignal : VehicleGroupSignal<VehicleAttackTargetDataContainer>;

/// <summary>Destroys vehicles.</summary>
public sealed class VehicleGroupDeathSignal : VehicleGroupSignal<VehicleDeathDataContainer>;
