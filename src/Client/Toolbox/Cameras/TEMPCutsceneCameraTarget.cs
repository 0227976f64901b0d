using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Toolbox;

/// <summary>Holds the battle camera for as long as it is enabled, and then gives it back to the player's vehicle.</summary>
public sealed class TEMPCutsceneCameraTarget : ManualCameraTarget
{
    private static GameCameraBehaviour? BattleCamera => ContainerHolder.Container.ResolveOptional<GameCameraBehaviour>();

    protected override void OnEnabled() => BattleCamera?.SetTarget(this);

    protected override void OnDisabled() => BattleCamera?.SetTarget(VehicleController.LocalPlayerVehicle);
}
