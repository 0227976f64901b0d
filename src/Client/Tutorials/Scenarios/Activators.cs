using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Tutorials;

namespace QV.Common.Scenario;

/// <summary>Begins and ends a cutscene.</summary>
public sealed class CutsceneModeActivator : ScenarioSignalActivator<CutsceneModeSignal>
{
    public bool ShowCutscenePanel { get; init; } = true;

    public bool SetDefaultTarget { get; init; } = true;

    public ManualCameraTarget? DefaultCameraTarget { get; init; }

    protected override CutsceneModeSignal CreateSignal() =>
        new() { ShowCutscenePanel = ShowCutscenePanel, SetDefaultTarget = SetDefaultTarget, DefaultCameraTarget = DefaultCameraTarget };
}

/// <summary>Cuts to the camera target on its object.</summary>
public sealed class SetCutsceneCameraActivator : ScenarioSignalActivator<SetCutsceneCameraSignal>
{
    protected override SetCutsceneCameraSignal CreateSignal() => new() { CameraTarget = SceneObject.Get<ICameraTarget>() };
}

/// <summary>Gives the orders that are active on or below its object when it is first switched on.</summary>
public abstract class VehicleGroupActivator<TSignal, TOrder> : ScenarioSignalActivator<TSignal>
    where TSignal : VehicleGroupSignal<TOrder>, new()
    where TOrder : Component
{
    public List<TOrder> Data { get; } = [];

    protected override void OnInitialize() => Data.AddRange(SceneObject.AllBelow<TOrder>());

    protected override TSignal CreateSignal() => new() { Data = Data };
}

/// <summary>Teleports vehicles.</summary>
public sealed class VehicleGroupTeleportActivator : VehicleGroupActivator<VehicleGroupTeleportSignal, VehicleTeleportDataContainer>;

/// <summary>Sends bots to points.</summary>
public sealed class VehicleGroupFollowTransformActivator
    : VehicleGroupActivator<VehicleGroupFollowTransformSignal, VehicleFollowTransformDataContainer>;

/// <summary>Makes bots attack vehicles.</summary>
public sealed class VehicleGroupAttackVehicleActivator
    : VehicleGroupActivator<VehicleGroupAttackVehicleSignal, VehicleAttackVehicleDataContainer>;

/// <summary>Destroys vehicles.</summary>
public sealed class VehicleGroupDeathActivator : VehicleGroupActivator<VehicleGroupDeathSignal, VehicleDeathDataContainer>;
