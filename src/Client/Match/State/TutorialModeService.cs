using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.Match;

/// <summary>The tutorial battle: the vehicle is chosen for the player, and the end panel only leads to the menu.</summary>
public sealed class TutorialModeService : GameModeService
{
    [Dependency] private readonly VehicleMoveInputService _VehicleMoveInputService = null!;

    protected override void OnGameStarted()
    {
        var player = _GameQueryService.IdConverter.GetPlayer(_GameQueryService.LocalPlayerId);
        _SignalBus.FireSignal(new VehicleSelectedSignal(player.Vehicles[0].VehicleId));
    }

    protected override void OnLocalVehicleSpawning()
    {
        EnableControls(mayDrive: true);
        _VehicleMoveInputService.SetForcedLock(false);
        ContainerHolder.Container.ResolveOptional<TutorialController>()?.StartTutorial();
    }
}
