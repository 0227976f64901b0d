/*
 * Runs the loop in which the player picks a vehicle, sees it spawn and picks again after losing
 * it. A choice in the panel is only sent to the room; the deck changes when the spawning signal
 * arrives, which takes the vehicle out of it. A loss opens the panel again, or fires
 * PlayerVehiclesAreOverSignal once the deck is empty.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle;

/// <summary>Lets the local player choose a vehicle of their deck, at the start and after every loss, and asks the room for it.</summary>
public sealed class VehicleSelectionService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly VehicleSelectionPanel _VehicleSelectionPanel = null!;
    [Dependency] private readonly UIManager _GameUIManager = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly StateService _StateService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    /// <summary>
    /// The vehicles of the deck that have not been fielded yet.
    /// </summary>
    private List<VehicleData> _AvailableVehicles = [];
    /// <summary>
    /// _FieldedAny stays set after the first spawn, while _OnField is cleared whenever a selection
    /// starts. Together they keep HasVehiclesAlive true while the last vehicle fights with an empty
    /// deck.
    /// </summary>
    private bool _FieldedAny, _OnField;

    /// <summary>Whether the local player has entered the battle and is still in it.</summary>
    public bool HasVehiclesAlive => _FieldedAny && (_AvailableVehicles.Count > 0 || _OnField);

    public void Load()
    {
        // The room chooses the vehicle when a bot has replaced the player.
        if (!_GameQueryService.IsLocalPlayer(_GameQueryService.LocalPlayerId))
            return;

        // During the gameplay tutorial the first selection is not opened from here, but later
        // spawns and losses are still handled.
        if (!_TutorialService.GameplayTutorialInProgress)
            _SignalBus.Subscribe<PlayersLoadedSignal>(_ => StartVehicleSelection(firstShowMode: true), this);

        _SignalBus.Subscribe<VehicleSelectedSignal>(OnVehicleSelected, this);
        _SignalBus.Subscribe<PlayerSpawningVehicleSignal>(OnVehicleSpawning, this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
        _SignalBus.Subscribe<VehicleDestroyedSignal>(OnVehicleDestroyed, this);
        // Copied into a new list, so that removals here leave the player's data unchanged.
        _AvailableVehicles = [.. _GameQueryService.IdConverter.GetPlayer(_GameQueryService.LocalPlayerId).Vehicles];
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void StartVehicleSelection(bool firstShowMode)
    {
        // Cleared before the deck is checked, so that HasVehiclesAlive is already false when the
        // signal for an empty deck goes out.
        _OnField = false;
        if (_AvailableVehicles.Count == 0)
        {
            _SignalBus.FireSignal(new PlayerVehiclesAreOverSignal(_GameQueryService.LocalPlayerId));
            return;
        }

        _GameUIManager.SetCurrentPanel(_VehicleSelectionPanel.Name, SetupDataContainer.Empty);
        _VehicleSelectionPanel.Refresh(_AvailableVehicles, firstShowMode);
    }

    private void OnVehicleSelected(VehicleSelectedSignal signal)
    {
        byte vehicleId = _GameQueryService.IdConverter.GetByteVehicleId(signal.SelectedId);
        _MessageSender.SendMessage(new PlayerSelectedVehicle { VehicleId = vehicleId }, reliable: false);
        _VehicleSelectionPanel.DisablePanel();
    }

    private void OnVehicleSpawning(PlayerSpawningVehicleSignal signal)
    {
        if (!_GameQueryService.IsLocalPlayer(signal.PlayerId))
            return;

        _AvailableVehicles.RemoveAll(vehicle => vehicle.VehicleId == signal.VehicleId);
        _FieldedAny = _OnField = true;
    }

    /// <summary>A vehicle that is still available here was spawned and destroyed while this client was cut off.</summary>
    private void OnVehicleDestroyed(VehicleDestroyedSignal signal)
    {
        // This signal also follows an ordinary death, but that vehicle left the list when it
        // spawned, so RemoveAll returns 0 and only OnVehicleDied reopens the panel. The removal
        // stands first in the condition and so happens even after the game has ended.
        if (_AvailableVehicles.RemoveAll(vehicle => vehicle.VehicleId == signal.Id) == 0 || _StateService.GameEnded)
            return;

        // The missed spawn counts as fielded, so HasVehiclesAlive stays true if the deck still
        // holds other vehicles.
        _FieldedAny = true;
        StartVehicleSelection(firstShowMode: false);
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal)
    {
        if (_GameQueryService.IsLocalPlayer(signal.Damageable.OwnerUserId) && !_StateService.GameEnded)
            StartVehicleSelection(firstShowMode: false);
    }
}
