/*
 * Listens to the request queue and the command processor and turns their events into what the
 * player sees. Every critical failure passes through TryGoCritical, which lets the first one
 * through and freezes the queue; the Show methods after it are virtual, so a subclass can change
 * the look without touching that rule. Connection problems are not critical, and their box goes
 * away with the next completed response. Such a response can also announce maintenance, which
 * OnUpdate counts down and finally treats as a critical failure.
 */
using System.Text.Json;
using Brakmoor.Client.Ui.Framework;
using EngineDI.Base;
using GoogleSpreadsheet;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicClient;
using MorvelLib.UI;
using MorvelLib.Utils;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Tells the player of refusals, connection problems and maintenance in message boxes.</summary>
/// <remarks>The first critical failure of a run freezes the request queue. Later ones are only logged.</remarks>
public class RequestQueueEventProcessor : Component
{
    [Dependency] protected readonly RequestQueue _requestQueue = null!;
    [Dependency] protected readonly ILocalization _localization = null!;
    [Dependency] protected readonly Config _config = null!;
    [Dependency] protected readonly Gui _gui = null!;
    [Dependency] protected readonly SharedTime _sharedTime = null!;
    [Dependency] protected readonly CommandProcessor _commandProcessor = null!;

    /// <summary>
    /// Null while no box is open, which is what limits it to one at a time.
    /// </summary>
    private GenericMessageBoxScreen? _connectionProblemBox;
    private GenericStatusMessage? _statusMessage;
    /// <summary>
    /// The announced start in UTC, or null when none is pending. OnUpdate does nothing while it is
    /// null.
    /// </summary>
    private DateTime? _maintenanceStart;
    /// <summary>
    /// The number of seconds last written to the status message. It means nothing while there is no
    /// such message.
    /// </summary>
    private long _shownSecondsLeft;

    public bool CriticalError { get; private set; }

    /// <summary>The page from which the game is downloaded; empty if there is none.</summary>
    public string PlatformMarketUri => _config.StorePageURL;

    /// <summary>For developers: logs an error for each table that differs from the backend's.</summary>
    public void RequestServerDefs() =>
        _requestQueue.SendRequest(BackendMethods.Definitions, new Request { DefsRequest = new() }, (_, envelope) =>
        {
            var client = (Definitions)ContainerHolder.Container.Require<IGameDefinitions>();
            // A fresh object is filled from the response, so the definitions in use stay
            // untouched.
            var server = new Definitions();
            DefinitionsUtils.UpdateDefinitions(RecordSerializer.Deserialize<DefsData>(envelope.Data) ?? new(), server);

            // Pages are compared as JSON text, so a different order of rows counts as a difference
            // too.
            foreach (var page in DefinitionPage.All.Where(page => JsonOf(page.RowsIn(client)) != JsonOf(page.RowsIn(server))))
                EngineLog.Error($"Definitions '{page.Name}' are different on client and server");
        });

    protected override void OnCreated()
    {
        // Must come first: the queue and the processor used below are null until they are
        // injected.
        this.Inject();
        // The handler is virtual, so an override in a subclass is what gets called.
        _commandProcessor.OnSharedLogicExceptionEvent += OnSharedLogicException;
        _requestQueue.OnFailed += OnFailedRequest;
        _requestQueue.OnConnectionProblem += OnConnectionProblem;
        _requestQueue.OnConnectionWarning += OnConnectionWarning;
        _requestQueue.OnComplete += OnConnectionRestored;
        _requestQueue.OnDefUpdate += OnDefsUpdated;
    }

    protected override void OnDestroyed()
    {
        // Mirrors OnCreated. A subscription left out here would keep calling this component after
        // its end.
        _commandProcessor.OnSharedLogicExceptionEvent -= OnSharedLogicException;
        _requestQueue.OnFailed -= OnFailedRequest;
        _requestQueue.OnConnectionProblem -= OnConnectionProblem;
        _requestQueue.OnConnectionWarning -= OnConnectionWarning;
        _requestQueue.OnComplete -= OnConnectionRestored;
        _requestQueue.OnDefUpdate -= OnDefsUpdated;
    }

    protected override void OnUpdate()
    {
        if (_maintenanceStart is not { } start)
            return;

        var timeLeft = start - _sharedTime.Now;
        // The countdown also ends early if another critical failure has occurred; then the message
        // is only hidden, since TryGoCritical returns false below.
        if (timeLeft > TimeSpan.Zero && !CriticalError)
        {
            ShowCountdown(timeLeft);
            return;
        }

        // Cleared so that the end of the countdown is handled once and not at each update.
        _maintenanceStart = null;
        HideStatusMessage();
        if (TryGoCritical())
            ShowMaintenanceMessagebox();
    }

    /// <summary>Returns false if an earlier critical failure is already on the screen.</summary>
    protected bool TryGoCritical()
    {
        if (CriticalError)
            return false;

        // Never set back to false, so a run has one critical failure at most.
        CriticalError = true;
        _requestQueue.Freeze();
        return true;
    }

    protected virtual void OnSharedLogicException(string message)
    {
        if (TryGoCritical())
            ShowBox("SystemErrorException", message);
    }

    /// <summary>
    /// The code is appended in brackets, for example (WRONG_SESSION), because two response codes
    /// share this text.
    /// </summary>
    protected virtual void ShowWrongSessionMessagebox(string code) =>
        ShowBox("SystemServerErrorProcessingRequest", $"{_localization.Get("SystemServerErrorWrongSession")} ({code})");

    protected virtual void ShowBannedMessage(string? reason)
    {
        // A ban without a reason has a text of its own, as the other one has a place for the
        // reason.
        string text = string.IsNullOrEmpty(reason)
            ? _localization.Get("SystemUserBannedNoReasonDesc")
            : _localization.Format("SystemUserBannedDesc", reason);
        ShowBox("SystemUserBannedCaption", $"{text}\nID={_requestQueue.PlayerId}.");
    }

    protected virtual void ShowDefaultCriticalServerError(string message) => ShowBox("SystemServerErrorProcessingRequest", message);

    protected virtual void ShowMaintenanceMessagebox() =>
        ShowBox("SystemServerMaintenanceCaption", _localization.Get("SystemServerMaintenanceDescription"));

    protected virtual void ShowNoResponse(Exception exception) => ShowBox("SystemErrorNoServerResponse", exception.Message);

    protected virtual void HashCheckMismatch(string? debugInfo) =>
        ShowBox("SystemErrorHashMismatch", _localization.Get("SystemErrorHashMismatchDescription"));

    /// <summary>
    /// Without a store page the button's label is empty.
    /// </summary>
    protected virtual void ShowOldVersion() => GenericMessageBoxScreen.ShowError(new GenericMessageBoxDef
    {
        Caption = _localization.Get("SystemErrorWrongVersionCaption"),
        Description = _localization.Get("SystemErrorWrongVersionAndroid"),
        ButtonALabel = PlatformMarketUri == "" ? "" : _localization.Get("SystemErrorWrongVersionUpdate"),
        ButtonAAction = () => World.Application.OpenAddress(PlatformMarketUri),
    });

    protected virtual void ShowDefenitionsUpdatedMessage() =>
        ShowBox("SystemDefinitionsUpdateCaption", _localization.Get("SystemDefinitionsUpdateDescription"));

    /// <summary>
    /// While a box is open, further problems leave it as it is. The retry clears the field through
    /// CloseConnectionProblemMessage, so a later problem can open a new box.
    /// </summary>
    protected virtual void ShowConnectionProblem() => _connectionProblemBox ??= GenericMessageBoxScreen.ShowError(new GenericMessageBoxDef
    {
        Caption = _localization.Get("SystemConnectionProblemCaption"),
        Description = _localization.Get("SystemConnectionProblemDescription"),
        ButtonALabel = _localization.Get("SystemConnectionProblemRetry"),
        ButtonAAction = () =>
        {
            _requestQueue.TryToConnectImmediately();
            CloseConnectionProblemMessage();
        },
    });

    /// <summary>
    /// Runs after each completed response, so having no box to close is the usual case.
    /// </summary>
    protected virtual void CloseConnectionProblemMessage()
    {
        if (_connectionProblemBox != null)
            _gui.Close(_connectionProblemBox);

        _connectionProblemBox = null;
    }

    protected virtual void TryShowStatusMessage() =>
        _statusMessage ??= _gui.Show<GenericStatusMessage>(GuiScreenType.ConnectionStatusOverlay);

    /// <summary>
    /// Does nothing if there is no status message.
    /// </summary>
    protected virtual void UpdateStatusMessageText(string text) => _statusMessage?.Message = text;

    protected virtual void HideStatusMessage()
    {
        if (_statusMessage != null)
            _gui.Close(_statusMessage);

        _statusMessage = null;
    }

    /// <summary>
    /// Fields have to be included, as the serializer skips them by default and differences in them
    /// would go unnoticed. The parameter is an object, so the rows are written by their run-time
    /// type.
    /// </summary>
    private static string JsonOf(object rows) => JsonSerializer.Serialize(rows, new JsonSerializerOptions { IncludeFields = true });

    /// <summary>
    /// The only button quits the game, as the queue is frozen by the time this is shown.
    /// </summary>
    private void ShowBox(string captionKey, string description) => GenericMessageBoxScreen.ShowError(new GenericMessageBoxDef
    {
        Caption = _localization.Get(captionKey), Description = description, Icon = "warning",
        ButtonALabel = _localization.Get("Loading/Quit"), ButtonAAction = World.Application.Quit,
    });

    private void ShowCountdown(TimeSpan timeLeft)
    {
        // Fractions are cut off: 61.9 and 61.2 seconds both give 61, so the text is rebuilt once a
        // second and not at each update.
        long secondsLeft = (long)timeLeft.TotalSeconds;
        if (_statusMessage != null && secondsLeft == _shownSecondsLeft)
            return;

        _shownSecondsLeft = secondsLeft;
        TryShowStatusMessage();
        UpdateStatusMessageText(_localization.Format("SystemMaintenanceBeginsIn", FormatTime.Format(timeLeft)));
    }

    // The response itself is not logged: it may hold the session and the profile.
    private void OnFailedRequest(Response? response, Exception exception)
    {
        // Logged before the check below, so that failures after the first critical one still leave
        // a trace.
        EngineLog.Warning($"TaskInitRequestQueue: {response?.ResponseCode} {response?.DebugInfo}");
        if (!TryGoCritical())
            return;

        // The offer to retry would be pointless next to a critical failure, whose queue is frozen.
        CloseConnectionProblemMessage();
        // A missing response means that the backend gave no answer at all. Codes without a case of
        // their own end in the default.
        switch (response?.ResponseCode)
        {
            case null:
                ShowNoResponse(exception);
                break;
            case ResponseCode.HASH_CHECK_FAILED:
                HashCheckMismatch(response.DebugInfo);
                break;
            case ResponseCode.WRONG_CLIENT_VERSION:
                ShowOldVersion();
                break;
            case ResponseCode.LOST_COMMANDS or ResponseCode.WRONG_SESSION:
                ShowWrongSessionMessagebox(response.ResponseCode.ToString());
                break;
            case ResponseCode.SERVER_MAINTENANCE:
                ShowMaintenanceMessagebox();
                break;
            case ResponseCode.BANNED:
                ShowBannedMessage(response.DebugInfo);
                break;
            default:
                ShowDefaultCriticalServerError(exception.Message);
                break;
        }
    }

    private void OnDefsUpdated(DefsData defsData)
    {
        // The new definitions are not applied here; the player is only told of them.
        if (TryGoCritical())
            ShowDefenitionsUpdatedMessage();
    }

    private void OnConnectionProblem(Response? response, Exception exception) => ShowConnectionProblem();

    // Later the player can go on without the backend, but the start cannot.
    private void OnConnectionWarning(Response? response, Exception exception)
    {
        if (!GameInitState.InitComplete)
            ShowConnectionProblem();
    }

    private void OnConnectionRestored(Response response, DataCollection envelope)
    {
        CloseConnectionProblemMessage();
        // A zero leaves an announced start as it is. Responses that repeat the same start are
        // skipped too, so it is logged once while the countdown runs.
        if (response.MaintenanceTimestamp == 0 || response.MaintenanceTimestamp == _maintenanceStart?.Ticks)
            return;

        // The timestamp is in ticks of 100 nanoseconds. A start that has already passed is handled
        // at the next update, without a countdown.
        _maintenanceStart = new DateTime(response.MaintenanceTimestamp, DateTimeKind.Utc);
        EngineLog.Info($"Maintenance begin in {_maintenanceStart - _sharedTime.Now}");
    }
}
