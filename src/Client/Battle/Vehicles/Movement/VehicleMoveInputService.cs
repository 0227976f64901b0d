/*
 * Keeps a list of spawned movement controllers and switches their input on only while the game has
 * started and no forced lock is set. Load subscribes to the spawn and start signals; the start and
 * SetForcedLock each change one flag, then Apply pushes the combined result to the list.
 */
namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Holds every vehicle still until the game starts, and whenever a tutorial asks for it.</summary>
public sealed class VehicleMoveInputService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly List<VehicleMovementController> _vehicles = [];
    private bool _ForcedLock, _GameStarted;

    private bool _IsEnabled => _GameStarted && !_ForcedLock;

    public void Load()
    {
        _SignalBus.Subscribe<VehicleSpawnedSignal>(OnVehicleSpawned, this);
        _SignalBus.Subscribe<GameStartedSignal>(OnGameStarted, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void SetForcedLock(bool isLocked)
    {
        // A lock set before the start is remembered, so the start alone does not release the
        // vehicles.
        _ForcedLock = isLocked;
        Apply();
    }

    private void OnGameStarted(GameStartedSignal signal)
    {
        _GameStarted = true;
        Apply();
    }

    private void OnVehicleSpawned(VehicleSpawnedSignal signal)
    {
        if (signal.VehicleController.MovementController is not { } movement)
            return;

        // Entries leave the list only here, when the next vehicle spawns.
        _vehicles.RemoveAll(vehicle => !vehicle.IsAlive());
        _vehicles.Add(movement);
        // A vehicle that spawns after the start gets no later start signal, so it takes the
        // current state now.
        movement.ReceiveInput = _IsEnabled;
    }

    private void Apply()
    {
        foreach (var vehicle in _vehicles)
            vehicle.ReceiveInput = _IsEnabled;
    }
}
