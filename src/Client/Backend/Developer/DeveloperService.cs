/*
 * Routes the text typed as a promo code either to a local developer command or to the backend, and
 * keeps on/off switches as bits in the preferences. UsePromocode picks the way. A code for the
 * backend goes through SendPromocode to OnPromoResponse, and a timer releases it if no answer
 * comes. These steps share _unansweredOrActivatedCodes, which holds a code for as long as it must
 * not be sent again. Load has to run before a switch is read or set, because SetFlag writes back
 * the whole word that Load has read.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Shared.Backend;
using GameServerCommon.Timer;
using MorvelLib.ServerClientUtils;
using S;

namespace MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

/// <summary>Handles what is typed into the promo code box, and keeps the developer switches.</summary>
/// <remarks>Unless the game was started with --developer, all switches are off and developer codes are ordinary promo codes.</remarks>
public sealed class DeveloperService : ILoadableService, IUnloadableService
{
    /// <summary>
    /// Each text must pass IsDeveloperCode, or UsePromocode would send it to the backend as a promo
    /// code. The switch in UseDeveloperCode compares them with regard to case.
    /// </summary>
    public const string
        LockAnalyticsCommand = "[mute_telemetry]", UnlockAnalyticsCommand = "[unmute_telemetry]",
        CompletePlayerExperience = "[newbie_complete]", ResetPlayerExperience = "[newbie_rewind]",
        ShowDebugCommand = "[panel_view]", HideDebugCommand = "[panel_shut]",
        ShowPhotonLagSimulation = "[latency_visible]", HidePhotonLagSimulation = "[latency_covered]",
        OverrideBackend = "[swap_server_host]", ResetAllModulesToDefault = "[wipe_progress]";

    /// <summary>
    /// Part of the stored preference names, so a change would lose the switches that are already
    /// saved.
    /// </summary>
    private const string DebulKeys = "debugKeys";
    /// <summary>
    /// Only bits 0 to 29 of an int are used, so a stored word is never negative.
    /// </summary>
    private const int FlagsPerWord = 30;
    private const int PromoTimeoutMs = 5000;

    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly World _World = null!;

    /// <summary>
    /// Whole words for all switches: 4 switches give 4 / 30 + 1 = 1 word, and 31 would give 2.
    /// </summary>
    private readonly int[] _FlagsData = new int[Enum.GetValues<DeveloperFlags>().Length / FlagsPerWord + 1];

    // The backend repeats an activation until its command has arrived, so asking twice could run the command twice.
    private readonly HashSet<string> _unansweredOrActivatedCodes = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Null until the debug switch is first seen on. Afterwards the same object is shown and
    /// hidden.
    /// </summary>
    private SceneObject? _Console;

    public bool IsDeveloper { get; } = LaunchOptions.Current.IsDeveloper;

    public bool LockAnalytics { get => CheckFlag(DeveloperFlags.Analytics_Lock); set => SetFlag(DeveloperFlags.Analytics_Lock, value); }

    public bool ShowDebug { get => CheckFlag(DeveloperFlags.Debug_Panel); set => SetFlag(DeveloperFlags.Debug_Panel, value); }

    public bool LockUserExperience => CheckFlag(DeveloperFlags.User_Experience_Lock);

    public bool ShowPhotonLag => CheckFlag(DeveloperFlags.Photon_Lag);

    /// <summary>While true, the battle leaves the mouse to the developer's panels.</summary>
    public bool IsMouseFree { get; set; }

    /// <summary>
    /// Needs at least one character between the brackets: "[a]" matches, while "[]", an empty text
    /// and null do not.
    /// </summary>
    public static bool IsDeveloperCode(string? code) => code is ['[', _, .., ']'];

    public void Load()
    {
        // Read even when the game is not run by a developer, so that a later SetFlag keeps the
        // other bits of the word. CheckFlag still reports them as off.
        for (int word = 0; word < _FlagsData.Length; word++)
            _FlagsData[word] = _World.Preferences.GetInt(PreferenceOf(word));

        if (!IsDeveloper)
            return;

        AddOverlay(Path.DebugPanel);
        AddOverlay(Path.PhotonLag);
        UpdateConsole();
        // Subscribed with this object as the owner, by which Unload removes it.
        _SignalBus.Subscribe<TestPurchaseCompleteSignal>(_ => OnTestPurchaseComplete(), this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>
    /// With flag index 2 this tests word 0 against mask 4. The stored bit is ignored unless
    /// IsDeveloper is true.
    /// </summary>
    public bool CheckFlag(DeveloperFlags flag) => IsDeveloper && (_FlagsData[(int)flag / FlagsPerWord] & MaskOf(flag)) != 0;

    public void SetFlag(DeveloperFlags flag, bool value)
    {
        int word = (int)flag / FlagsPerWord;
        _FlagsData[word] = value ? _FlagsData[word] | MaskOf(flag) : _FlagsData[word] & ~MaskOf(flag);
        // The word is stored and saved before the signal is fired, so listeners that read the
        // switch or the preference find the new value.
        _World.Preferences.Set(PreferenceOf(word), _FlagsData[word]);
        _World.Preferences.Save();
        UpdateConsole();
        _SignalBus.FireSignal(new DebugCodeUpdateSignal(flag));
    }

    public void UsePromocode(string? code, Action<PromoCodeResponseCode>? callback = null)
    {
        // Null and blank input both become an empty text, which is answered with NO_PROMO without
        // a request.
        code = code?.Trim() ?? "";
        // Developer codes are tested first and are not remembered, so they can be repeated. The
        // test of the set comes last because Add also claims the code: "ABC" after "abc" is
        // answered with ALREADY.
        if (IsDeveloper && IsDeveloperCode(code))
            UseDeveloperCode(code, callback);
        else if (code == "")
            Report(PromoCodeResponseCode.NO_PROMO, callback);
        else if (!_unansweredOrActivatedCodes.Add(code))
            Report(PromoCodeResponseCode.ALREADY, callback);
        else
            SendPromocode(code, callback);
    }

    /// <summary>
    /// Index 3 gives 1 &lt;&lt; 3 = 8. Index 31 would give 1 &lt;&lt; 1 = 2, in word 1.
    /// </summary>
    private static int MaskOf(DeveloperFlags flag) => 1 << ((int)flag % FlagsPerWord);

    private static string PreferenceOf(int word) => $"{DebulKeys}_{word}";

    private void SendPromocode(string code, Action<PromoCodeResponseCode>? callback)
    {
        EngineLog.Info("use promocode " + code);
        var request = _RequestQueue.SendRequest(BackendMethods.Promo, new Request { UsePromo = new() { Promo = code } }, (_, envelope) =>
            OnPromoResponse(code, RecordSerializer.Deserialize<UsePromoResponse>(envelope.Data) ?? new(), callback));
        // No request was queued, so no response will come. Handling it as a refusal frees the code
        // and still informs the caller.
        if (request == null)
            OnPromoResponse(code, new UsePromoResponse { PromoResponseCode = PromoCodeResponseCode.NO_PROMO }, callback);
        else
            _TimerProvider.ScheduledAction(() => GiveUpUnanswered(request, code), PromoTimeoutMs);
    }

    /// <summary>The player can enter the code again. If only the response was lost, the backend repeats it.</summary>
    private void GiveUpUnanswered(RequestQueueItem request, string code)
    {
        // The timer is not stopped by a response, so it also fires for requests that have been
        // answered.
        if (request.Finished)
            return;

        _RequestQueue.CancelRequest(request);
        // Without this the code would be answered with ALREADY until the service is created anew.
        // The caller's callback is not called here; the signal alone tells of the timeout.
        _unansweredOrActivatedCodes.Remove(code);
        _SignalBus.FireSignal(new PromocodeFailedSignal(Reason: null));
    }

    private void OnPromoResponse(string code, UsePromoResponse response, Action<PromoCodeResponseCode>? callback)
    {
        // An activated code stays in the set, so it cannot be sent again. Any other outcome
        // releases it for another try.
        if (response.PromoResponseCode == PromoCodeResponseCode.ACTIVATED)
            SharedLogicCommand.PromoModule.UsePromo(response.PromoCode ?? "", response.Function ?? "", response.Parameter ?? "");
        else
            _unansweredOrActivatedCodes.Remove(code);

        Report(response.PromoResponseCode, callback);
    }

    /// <summary>
    /// Listeners of the signals hear of the outcome before the caller's callback, which may be
    /// null.
    /// </summary>
    private void Report(PromoCodeResponseCode outcome, Action<PromoCodeResponseCode>? callback)
    {
        if (outcome == PromoCodeResponseCode.ACTIVATED)
            _SignalBus.FireSignal(new PromocodeActivatedSignal());
        else
            _SignalBus.FireSignal(new PromocodeFailedSignal(outcome));

        callback?.Invoke(outcome);
    }

    private void UseDeveloperCode(string code, Action<PromoCodeResponseCode>? callback)
    {
        switch (code)
        {
            case LockAnalyticsCommand or UnlockAnalyticsCommand:
                // One case serves both codes of a pair: the switch goes on for the first and off
                // for the other.
                LockAnalytics = code == LockAnalyticsCommand;
                EngineLog.Info(LockAnalytics ? "analytics locked" : "analytics unlocked");
                Report(PromoCodeResponseCode.ACTIVATED, callback);
                break;
            case CompletePlayerExperience or ResetPlayerExperience:
                SetFlag(DeveloperFlags.User_Experience_Lock, code == CompletePlayerExperience);
                if (LockUserExperience)
                    EngineLog.Info("Player experience set to completed");
                Report(PromoCodeResponseCode.ACTIVATED, callback);
                break;
            case ShowDebugCommand or HideDebugCommand:
                ShowDebug = code == ShowDebugCommand;
                // Here success is announced by the signal alone, without the callback. The latency
                // codes do the same.
                _SignalBus.FireSignal(new PromocodeActivatedSignal());
                break;
            case ShowPhotonLagSimulation or HidePhotonLagSimulation:
                SetFlag(DeveloperFlags.Photon_Lag, code == ShowPhotonLagSimulation);
                _SignalBus.FireSignal(new PromocodeActivatedSignal());
                break;
            case OverrideBackend:
                OpenOverrideBox();
                break;
            case ResetAllModulesToDefault:
                ConfirmWipe();
                break;
            default:
                EngineLog.Error("unknown code! " + code);
                Report(PromoCodeResponseCode.NO_PROMO, callback);
                break;
        }
    }

    // The own services get a new port at each start, so their address is no use as a default. An empty text returns to them.
    private void OpenOverrideBox()
    {
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Developer/Server/Title",
            HintLocalizationKey = "Developer/Server/Hint",
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        // Empty in local-state mode and with the game's own services. The address of joined
        // services is only a default: a stored override takes precedence.
        string joined = ServicesConnection.Current is { IsOwn: false } connection ? connection.Address.ToString() : "";
        // The check lets through an empty text or an address that ServerAddress can parse.
        var input = new InputBoxWindowSetupData(
            _World.Preferences.GetText(ServicesConnection.OverrideKey, joined),
            "Developer/Server/Invalid",
            text => text == "" || ServerAddress.TryParse(text, out _))
        { IsWide = true };
        _UIWindowsService.OpenInputBox(WindowParameters.Default, dialog, input, address =>
        {
            // The running connection does not change. ServicesConnection.Open reads this text when
            // it next runs, provided that the launch options name no server.
            _World.Preferences.Set(ServicesConnection.OverrideKey, address);
            _World.Preferences.Save();
            _SignalBus.FireSignal(new PromocodeActivatedSignal());
        });
    }

    // The services and screens hold on to the old state, so the game restarts.
    private void ConfirmWipe()
    {
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Developer/Wipe/Title",
            MessageLocalizationKey = "Developer/Wipe/Message",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
            IsRisky = true,
        };
        _UIWindowsService.OpenDialog(WindowParameters.DefaultCachedModal, dialog, result =>
        {
            if (result != DialogWindowResult.Accept)
                return;

            // The reset has to be issued before the restart, which ends the run that holds the old
            // state.
            SharedLogicCommand.AccountInfoModule.SetAllModulesToDefaultState();
            _World.Application.Restart();
        });
    }

    private void OnTestPurchaseComplete()
    {
        EngineLog.Info("disable analytics on test purchase");
        LockAnalytics = true;
    }

    /// <summary>
    /// Runs after every switch change, whichever switch it was, so it must be harmless to repeat.
    /// </summary>
    private void UpdateConsole()
    {
        // Created only when first needed. If creation gave null, the next call with the switch on
        // tries again.
        if (ShowDebug)
            _Console ??= AddOverlay(Path.LogConsole);

        _Console?.IsActive = ShowDebug;
    }

    /// <summary>
    /// Returns null, and adds nothing to the scene, if the resource could not be created.
    /// </summary>
    private SceneObject? AddOverlay(string path) => _World.Resources.Create(path) is { } overlay ? _World.Scenes.Lasting.Add(overlay) : null;
}
