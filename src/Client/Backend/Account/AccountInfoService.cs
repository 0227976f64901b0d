/*
 * Passes the player's name between the account module and the UI, and measures sessions. Load
 * starts a session, a pause ends it, and a resume starts another. While one runs, a routine writes
 * its length to a preference every second; the next StartSession reads that value, clears it and
 * sends it to the account module. A session is therefore reported one session late, which also
 * covers a run that ended without a pause.
 */
using System.Collections;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;

namespace Menu.UserInfoManagement;

/// <summary>Provides the player's name and id, and tracks sessions. A session lasts from a start or resume to a pause.</summary>
public sealed class AccountInfoService : ILoadableService, IUnloadableService
{
    /// <summary>The preference with the length of the session so far; the next session adds it to the account.</summary>
    private const string SessionTimeKey = "SessionTimeMs";

    private const PlatformId DesktopPlatform = PlatformId.Android;

    [Dependency] private readonly ISharedLogic _SharedLogic = null!;
    [Dependency] private readonly AccountInfoModule _AccountInfoModule = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    private Routine? _CurrentSessionTimeCheckRoutine;
    private int _StartCheckTickCount;

    public string Nickname => _AccountInfoModule.Username;

    public string PlayerId => _SharedLogic.PlayerId.ToString();

    public string LastSeenApplicationVersionInfo => _AccountInfoModule.LastSeenApplicationVersionInfo;

    public TimeSpan CurrentSessionLength => TimeSpan.FromMilliseconds(SessionMilliseconds);

    /// <summary>
    /// The module learns of a session's length when the next one starts, so the running session is
    /// added here. With 10 hours in the module and 90,000 ms measured, this gives 10 hours and 1.5
    /// minutes.
    /// </summary>
    public TimeSpan InGameTime => _AccountInfoModule.InGameTime + CurrentSessionLength;

    public int CurrentSessionNumber => _AccountInfoModule.SessionsCount;

    private int SessionMilliseconds => _StartCheckTickCount.TimeStampsAbsIncrement(_Time.GetTickCount());

    public void Load()
    {
        _AccountInfoModule.NameChangeConfirmed.Subscribe(OnNameChangeConfirmed);
        _AccountInfoModule.IncorrectNickname.Subscribe(OnIncorrectNickname);
        _EngineEventProvider.OnAppPause += OnAppPause;
        StartSession();
        // Sent just when the account holds another platform, so that an ordinary start adds no
        // command.
        if (_AccountInfoModule.CurrentPlatformId != DesktopPlatform)
            SharedLogicCommand.AccountInfoModule.UpdatePlatform(DesktopPlatform);

        // The login is counted at the signal, not in Load. The subscription is made in the name of
        // this service, by which Unload removes it.
        _SignalBus.Subscribe<ApplicationStartSignal>(_ => SharedLogicCommand.AccountInfoModule.IncrementLogin(Game.Version), this);
    }

    /// <summary>
    /// Fires no session signal. The length last written by the routine stays in the preference for
    /// the next StartSession to report.
    /// </summary>
    public void Unload()
    {
        _AccountInfoModule.NameChangeConfirmed.Unsubscribe(OnNameChangeConfirmed);
        _AccountInfoModule.IncorrectNickname.Unsubscribe(OnIncorrectNickname);
        _EngineEventProvider.OnAppPause -= OnAppPause;
        _EngineEventProvider.StopRoutineSafe(ref _CurrentSessionTimeCheckRoutine);
        _SignalBus.UnSubscribeFromAll(this);
    }

    /// <summary>
    /// Only sends the command. The outcome comes back through the module's events: a confirmed name
    /// becomes a signal, a refused one opens the error dialog.
    /// </summary>
    public void ChangeNickname(string nickname, bool byUser) => SharedLogicCommand.AccountInfoModule.SetUsername(nickname, byUser);

    public bool IsNameValid(string? name) => AccountInfoModule.CheckSize(name) && AccountInfoModule.CheckInvalidSymbols(name);

    private void OnNameChangeConfirmed(string name) => _SignalBus.FireSignal(new UserNameChangedSignal(name));

    private void OnIncorrectNickname(string name) => _UIWindowsService.OpenDialog(WindowParameters.CriticalWindow, new DialogWindowSetupData
    {
        TitleLocalizationKey = "Error/IncorrectName/Title",
        MessageLocalizationKey = "Error/IncorrectName/Message",
        HintLocalizationKey = "Error/IncorrectName/Hint",
        ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
    });

    /// <summary>
    /// A resume does not continue the old session: however short the pause was, a new one is
    /// counted.
    /// </summary>
    private void OnAppPause(bool isPaused)
    {
        if (isPaused)
            EndSession();
        else
            StartSession();
    }

    private void StartSession()
    {
        EngineLog.Info("new session start");
        // Must come before MeasureSession starts, because that routine writes the new session's
        // length over the same preference.
        ReportLastSession();
        _EngineEventProvider.StartRoutineSafe(MeasureSession(), ref _CurrentSessionTimeCheckRoutine);
        // Sent before the signal below, which reads the session number from the module.
        SharedLogicCommand.AccountInfoModule.NewSessionStarted();
        _SignalBus.FireSignal(new SessionInfoUpdateSignal(SessionStarted: true, TimeSpan.Zero, CurrentSessionNumber));
    }

    private void ReportLastSession()
    {
        int milliseconds = _World.Preferences.GetInt(SessionTimeKey);
        // A session of less than a second may end before the routine has written anything, and is
        // then not reported.
        if (milliseconds <= 0)
            return;

        // Saved at once: a run that is killed would leave the old length behind, to be counted again.
        _World.Preferences.Set(SessionTimeKey, 0);
        _World.Preferences.Save();
        // The log shows whole seconds, the account gets the milliseconds: 90,500 is logged as 90
        // and sent as 90,500.
        EngineLog.Info($"save session time {milliseconds / 1000}");
        SharedLogicCommand.AccountInfoModule.SetLastSessionTime(milliseconds);
    }

    /// <summary>
    /// Saves what the routine wrote last, while the signal carries the length at this moment. After
    /// a pause at 12.7 s the preference may hold about 12 s.
    /// </summary>
    private void EndSession()
    {
        EngineLog.Info("session end");
        _EngineEventProvider.StopRoutineSafe(ref _CurrentSessionTimeCheckRoutine);
        _World.Preferences.Save();
        _SignalBus.FireSignal(new SessionInfoUpdateSignal(SessionStarted: false, CurrentSessionLength, CurrentSessionNumber));
    }

    private IEnumerator MeasureSession()
    {
        _StartCheckTickCount = _Time.GetTickCount();
        var second = Wait.Seconds(1);
        while (true)
        {
            yield return second;
            // The whole length is computed anew from the start tick instead of adding a second, so
            // late wake-ups do not build up an error.
            _World.Preferences.Set(SessionTimeKey, SessionMilliseconds);
        }
    }
}
