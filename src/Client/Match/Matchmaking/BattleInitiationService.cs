using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;
using S;

namespace Brakmoor.Client.Match;

/// <summary>Starts a battle if the player has a vehicle that can drive and the selected mode admits them.</summary>
public sealed class BattleInitiationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;

    private IAdmissionModeSetup? _admissionMode;

    public event Action? RefreshAdmissionStatus;

    /// <summary>A game mode's entry requirements.</summary>
    public interface IAdmissionModeSetup : IDisposable
    {
        event Action StatusMightChange;

        bool AdmissionPossible();

        /// <summary>Returns true if the player is admitted, and charges the entry cost.</summary>
        bool AskAdmission();

        /// <summary>The tick of the shared clock at which admission becomes possible.</summary>
        long? AdmissionTimer();

        /// <summary>The ticket count as display text; empty if the mode uses no tickets.</summary>
        string TicketCount();
    }

    public string AdmissionTicketCount => _admissionMode?.TicketCount() ?? "";

    public void Load() => _SignalBus.Subscribe<TryStartBattleSignal>(_ => TryGoToBattle(), this);

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        SetupAdmissionMode(null);
    }

    public void TryGoToBattle()
    {
        // The scene manager would drop the request, after the admission has been paid for.
        if (_SceneManager.NextSceneLoading)
            return;

        if (FindObstacle() is { } obstacle)
        {
            _SignalBus.NotifyFailure(_Localization.Get(obstacle));
            return;
        }

        ValidateSession();
        if (_admissionMode?.AskAdmission() == false)
            return;

        _SignalBus.FireSignal(new LoadBattleSignal());
        _SceneManager.LoadScene(SceneType.Matchmaking);
    }

    public void SetupAdmissionMode(IAdmissionModeSetup? mode)
    {
        _admissionMode?.StatusMightChange -= OnStatusMightChange;
        _admissionMode?.Dispose();
        _admissionMode = mode;
        _admissionMode?.StatusMightChange += OnStatusMightChange;
    }

    public (bool Possible, long? Unlock) GetAdmissionInfo() =>
        _admissionMode?.AdmissionPossible() == true ? (true, null) : (false, _admissionMode?.AdmissionTimer());

    /// <summary>Returns the text's key if the deck is not fit for a battle.</summary>
    private string? FindObstacle()
    {
        var vehicles = _VehicleManagementService.VehicleDeckState.VehiclesSlots
            .Where(slot => slot.Unlocked)
            .Select(slot => slot.OwnedVehicleId)
            .OfType<string>()
            .ToList();
        if (vehicles.Count == 0)
            return "Error/NoVehicleEquipped/Title";

        return vehicles.Exists(id => _VehicleManagementService.GetVehicleSuspension(id) != null) ? null : "Error/NoSuspensionEquipped/Title";
    }

    // The battle does not wait for the response: a refusal opens its own window.
    private void ValidateSession()
    {
        if (_Config.UseLocalState)
            return;

        var request = new Request { ValidateSessionRequest = new() };
        _RequestQueue.SendRequest(BackendMethods.ValidateSession, request, (_, _) => EngineLog.Info("Session is OK"));
    }

    private void OnStatusMightChange() => RefreshAdmissionStatus?.Invoke();
}
