using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>Shuts the gateway behind the player, and opens the way onto the tip once they have reached the rim.</summary>
public sealed class HardTutorialInvisibleWallsActivator : Component
{
    public required VehicleTrigger PlatoTrigger { get; init; }

    public required SceneObject PlatoTriggerWalls { get; init; }

    public required VehicleTrigger SecondCutsceneTrigger { get; init; }

    public required SceneObject SecondCutsceneWalls { get; init; }

    protected override void OnStart()
    {
        PlatoTrigger.OnEnter += vehicle => Switch(PlatoTriggerWalls, true, vehicle);
        SecondCutsceneTrigger.OnEnter += vehicle => Switch(SecondCutsceneWalls, false, vehicle);
    }

    private static void Switch(SceneObject walls, bool isActive, VehicleController entering)
    {
        if (entering.IsLocalPlayerVehicle)
            walls.IsActive = isActive;
    }
}
