/*
 * Runs the controls tutorial inside an ordinary battle. Start waits for the players if need be;
 * then a vehicle is selected, the panel is loaded, the battle is held and the controller turns the
 * pages. Complete lets go again, and is reached from the controller's OnComplete as well as from
 * the end of the game.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>Holds an ordinary battle still while the controls pages are shown. The match clock runs meanwhile.</summary>
public sealed class SoftControlTutorial
{
    /// <summary>The vehicle that the first menu tutorial buys.</summary>
    private const string PreferredChassis = "vehicle_cobra";

    [Dependency] private readonly UIManager _GameUIRoot = null!;
    [Dependency] private readonly GameHUD _GameHUD = null!;
    [Dependency] private readonly GameOverlay _GameOverlay = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly StateService _StateService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly VehicleMoveInputService _VehicleMoveInputService = null!;
    [Dependency] private readonly UINavigationService _UINavigationService = null!;

    /// <summary>
    /// Null until the players have loaded, and the game may end before that.
    /// </summary>
    private SoftTutorialController? _panel;

    public void Start()
    {
        _SignalBus.FireSignal(new TutorialStartedSignal(TutorialService.SoftTutorialId));

        // Also fired when the map is left. The tutorial stays pending then, for the next battle.
        _SignalBus.Subscribe<GameEndSignal>(_ => Complete(), this);
        // Checks the state first, since waiting for a signal that has already been fired could
        // last forever.
        if (_StateService.PlayersLoaded)
            OnPlayersLoaded();
        else
            _SignalBus.Subscribe<PlayersLoadedSignal>(_ => OnPlayersLoaded(), this);
    }

    private void OnPlayersLoaded()
    {
        var vehicles = _GameQueryService.IdConverter.GetPlayer(_GameQueryService.LocalPlayerId).Vehicles;
        // True sorts before false when descending, so vehicles with a SuspensionId lead, and among
        // equals the preferred chassis. Remaining ties keep their given order, and an empty list
        // throws.
        var chosen = vehicles
            .OrderByDescending(vehicle => vehicle.SuspensionId != null)
            .ThenByDescending(vehicle => vehicle.ChassisId == PreferredChassis)
            .First();
        _SignalBus.FireSignal(new VehicleSelectedSignal(chosen.VehicleId));
        StartTutorial();
    }

    private void StartTutorial()
    {
        _panel = _ResourceLoader.LoadResourceOnScene<SoftTutorialController>(Path.SoftTutorial, _GameHUD.SceneObject)
            ?? throw new MissingResourceException(Path.SoftTutorial);
        // Comes after loading, so a missing resource throws before anything is locked.
        Hold(true);
        _GameUIRoot.SetCurrentPanel(_GameHUD.Name, SetupDataContainer.Empty);
        _panel.OnComplete += Complete;
        _panel.StartTutorial();
    }

    private void Complete()
    {
        // Also drops a pending wait for the players, so the tutorial cannot start after the game
        // has ended.
        _SignalBus.UnSubscribeFromAll(this);
        Hold(false);
        _panel.IfAlive()?.Destroy();
    }

    /// <summary>
    /// Sets and clears the same switches in one place; a switch added here is released too.
    /// </summary>
    private void Hold(bool isHeld)
    {
        _VehicleMoveInputService.SetForcedLock(isHeld);
        _UINavigationService.HardwareButtonDisabled = isHeld;
        _GameOverlay.IfAlive()?.FleeButtonEnabled = !isHeld;
        _GameHUD.IsCovered = isHeld;
    }
}
