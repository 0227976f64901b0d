/*
 * Replaces most of the base class's message boxes with windows, and decides when the window for a
 * lost connection may be seen. Fatal failures go through ShowFatal, whose window quits the game
 * when it closes; the base class has frozen the queue by then. For the connection, ConnectionLost
 * and AllowDisconnectWindow are the inputs, and UpdateDisconnectWindow opens or closes the window
 * to match whenever either is set. Bans and unlisted server errors keep the base class's boxes.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using EngineDI.Base;
using MorvelLib.ServerClientUtils;
using UI.Common;

namespace Common.Core.Features.BackendLogging;

/// <summary>
/// The game's reactions to backend failures: critical windows in place of most message boxes, each announced by a signal.
/// </summary>
public sealed class BackendEventProcessor : RequestQueueEventProcessor
{
    /// <summary>After a press on "Try again", further connection problems are ignored for this many seconds.</summary>
    private const float _ConnectionProblemInterval = 5;

    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    /// <summary>
    /// Null while no such window is open. It also tells a press by the player from a closing by
    /// this class.
    /// </summary>
    private string? _ConnectionProblemWindowId;
    /// <summary>
    /// Minus infinity makes the first problem count at any clock value, since the difference is
    /// then infinite.
    /// </summary>
    private double _ConnectionProblemTime = double.NegativeInfinity;
    private bool _hasOfferedRestart;

    /// <summary>False during a battle. A connection that is still lost is reported afterwards.</summary>
    public bool AllowDisconnectWindow
    {
        get;
        set
        {
            // The value must be in place first, because UpdateDisconnectWindow reads this
            // property. The initial true is written straight to the field, so nothing runs before
            // the dependencies are injected.
            field = value;
            UpdateDisconnectWindow();
        }
    } = true;

    /// <summary>
    /// Kept up to date even while the window is not allowed, which is how a loss during a battle
    /// can be shown later.
    /// </summary>
    public bool ConnectionLost { get; private set; }

    public bool ConnectionProblemWindowOpened => _ConnectionProblemWindowId != null;

    // The queue keeps running, so the commands that were saved before the failure still reach the backend.
    protected override void OnSharedLogicException(string message)
    {
        // Offers the restart once, and not on top of a fatal window. CriticalError stays false
        // here, so a fatal failure that follows is still shown.
        if (CriticalError || _hasOfferedRestart)
            return;

        _hasOfferedRestart = true;
        _SignalBus.FireSignal(new ErrorShownSignal("backend", "shared_logic_exception"));
        OpenWindow("Error/SharedLogicException", "Error/SharedLogicException/Restart", World.Application.Restart);
    }

    protected override void ShowWrongSessionMessagebox(string code) => ShowFatal("backend", "wrong_session", "Error/WrongSession");

    protected override void ShowMaintenanceMessagebox() => ShowFatal("backend", "maintenance", "Error/Maintenance");

    protected override void ShowNoResponse(Exception exception) => ShowFatal("backend", "no_response", "Error/NoResponse");

    protected override void HashCheckMismatch(string? debugInfo) => ShowFatal("hash_check_failed", "hash_mismatch", "Error/Hashmismatch");

    protected override void ShowDefenitionsUpdatedMessage() =>
        ShowFatal("definitions_updated", "definitions_updated", "Error/DefinitionsUpdated");

    protected override void ShowOldVersion()
    {
        _SignalBus.FireSignal(new ErrorShownSignal("wrong_client_version", "old_version"));
        // The window's result is ignored: however it closes, the game quits.
        _UIWindowsService.ScheduleWindowOpening<UpdateWindow, bool>(
            WindowParameters.CriticalWindow, SetupDataContainer.Empty, _ => ApplicationExtensions.FullQuit());
    }

    protected override void ShowConnectionProblem()
    {
        // After a press at second 100, a problem at 104.9 is dropped and one at 105 counts.
        if (Clock.RealNow - _ConnectionProblemTime < _ConnectionProblemInterval)
            return;

        ConnectionLost = true;
        UpdateDisconnectWindow();
    }

    protected override void CloseConnectionProblemMessage()
    {
        ConnectionLost = false;
        UpdateDisconnectWindow();
    }

    private void ShowFatal(string errorType, string errorName, string textPrefix)
    {
        _SignalBus.FireSignal(new ErrorShownSignal(errorType, errorName));
        OpenWindow(textPrefix, "Loading/Quit", ApplicationExtensions.FullQuit);
    }

    private string? OpenWindow(string textPrefix, string buttonKey, Action onClosed, string? message = null) =>
        _UIWindowsService.OpenCriticalNotice(textPrefix, buttonKey, onClosed, message);

    /// <summary>
    /// Picks the text by what the player can do about it. A wrong server comes first, then the
    /// general text for local-state mode, own services or a started game. What remains is a joined
    /// server that was not reached during the start, and only there the address is named.
    /// </summary>
    private string? OpenDisconnectWindow()
    {
        var connection = ServicesConnection.Current;
        if (connection is { HasMetWrongServer: true })
            return OpenWindow("Error/WrongServer", "Loading/TryAgain", OnDisconnectWindowClosed);

        // Once the game has started, the address is known to be right.
        if (connection is not { IsOwn: false } || GameInitState.InitComplete)
            return OpenWindow("Error/ConnectionProblem", "Loading/TryAgain", OnDisconnectWindowClosed);

        string message = _localization.Format("Error/ServerNotFound/Message", connection.Address.Root);
        return OpenWindow("Error/ServerNotFound", "Loading/TryAgain", OnDisconnectWindowClosed, message);
    }

    /// <summary>
    /// Can be called at any time: it acts only when the window's state differs from the one needed,
    /// so the error signal is fired once per opening. A null id from OpenDisconnectWindow counts as
    /// not open, and the next call tries again.
    /// </summary>
    private void UpdateDisconnectWindow()
    {
        bool isNeeded = AllowDisconnectWindow && ConnectionLost;
        if (isNeeded && _ConnectionProblemWindowId == null)
        {
            _SignalBus.FireSignal(new ErrorShownSignal("connection", "connection_problem"));
            _ConnectionProblemWindowId = OpenDisconnectWindow();
        }
        else if (!isNeeded && _ConnectionProblemWindowId is { } id)
        {
            // Cleared before the closing, so that OnDisconnectWindowClosed, if that calls it, does
            // not take it for a press on the button.
            _ConnectionProblemWindowId = null;
            _UIWindowsService.CloseWindow(id);
        }
    }

    private void OnDisconnectWindowClosed()
    {
        if (_ConnectionProblemWindowId == null)
            return;

        _ConnectionProblemWindowId = null;
        // Starts the quiet interval before the new attempt, so that an immediate failure of it
        // does not reopen the window.
        _ConnectionProblemTime = Clock.RealNow;
        _requestQueue.TryToConnectImmediately();
    }
}
