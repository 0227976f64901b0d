/*
 * Reports how a session ended, how far the player has come, and how a new player fares minute by
 * minute. LoadSessions subscribes the one handler, which on the end of a session sends the end
 * status, then the progression status if it is due, and then clears the battle count. On a start
 * as well as an end it launches the rookie routine while the account has under 30 minutes of play.
 * The time of the last progression status is kept in the preferences, so it outlives the process.
 */
using System.Collections;
using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using CommonProtocol.Constants;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// The status at the end of a play session, once a day, and every minute of a new player's first half hour.
public sealed partial class FlurryIntegrationService
{
    private const string ProgressionSendTimeKey = "LastProgressionStatusSendTime";
    private const int FirstHourOfDay = 4;
    private const float RookieStatusSeconds = 60;

    private static readonly TimeSpan RookieTime = TimeSpan.FromMinutes(30);

    /// <summary>
    /// Filled when the session handler starts the routine and handed to StopRoutineSafe by Unload,
    /// so both must use this same field.
    /// </summary>
    private Routine? _RookieStatusUpdateRoutine;

    private bool IsProgressionStatusDue
    {
        get
        {
            // A missing or unreadable stamp counts as due, so a player without one gets a status
            // at the next session end.
            if (!long.TryParse(_World.Preferences.GetText(ProgressionSendTimeKey), CultureInfo.InvariantCulture, out long fileTime))
                return true;

            var sent = DateTime.FromFileTimeUtc(fileTime);
            return sent.Date != Now.Date && sent.Hour >= FirstHourOfDay;
        }
    }

    private void LoadSessions() => Listen<SessionInfoUpdateSignal>(OnSessionInfoUpdate);

    private void OnSessionInfoUpdate(SessionInfoUpdateSignal signal)
    {
        if (!signal.SessionStarted)
        {
            SendEndSessionStatus(signal);
            if (IsProgressionStatusDue && Find<AccountInfoModule>() is { } account)
                SendProgressionStatus(account);

            // Cleared only after SendEndSessionStatus has read it; any earlier and
            // MatchesPerSession would be 0.
            _BattlesInSession = 0;
        }

        // The first session starts before the second injection.
        if (Find<AccountInfoService>() is { } info && info.InGameTime < RookieTime)
            _EngineEventProvider.StartRoutineSafe(ReportRookieStatus(info), ref _RookieStatusUpdateRoutine);
    }

    private void SendEndSessionStatus(SessionInfoUpdateSignal signal) => SendFlurryEvent(
        "EndSessionStatus",
        ("SessionLength", signal.SessionLength),
        ("LastMenu", Find<UIManager>()?.CurrentPanel),
        ("SoftBalance", Find<ItemsService>()?.GetItemCount(ItemsConstants.CurrencySoft)),
        ("HardBalance", Find<ItemsService>()?.GetItemCount(ItemsConstants.CurrencyHard)),
        ("MatchesPerSession", _BattlesInSession),
        ("MatchesTotal", BattlesCount),
        ("PlayerLevel", CurrentLevel),
        ("SessionNumber", signal.SessionsCount),
        Group);

    private void SendProgressionStatus(AccountInfoModule account)
    {
        // Computed once so that both events below carry the same number of days.
        int days = Round((Now - account.AccountCreationTime).TotalDays);
        var currencies = Find<CurrencyModule>();
        var pass = Find<BattlePassService>();
        SendFlurryEvent(
            "Progression_status",
            ("Day_since_install", days),
            ("Player_Level", CurrentLevel),
            ("Soft_total", currencies?.GetTotalEarnedCurrency(ItemsConstants.CurrencySoft)),
            ("Hard_total", currencies?.GetTotalEarnedCurrency(ItemsConstants.CurrencyHard)),
            ("Premium_total", Round(Find<InappsPurchaseModule>()?.RealPointsSpent ?? 0)),
            ("Time_total", Round(account.InGameTime.TotalSeconds)),
            ("Battle_total", BattlesCount),
            ("Session_total", CurrentSession),
            ("LP_total", CurrentRating));
        SendFlurryEvent(
            "BattlePass_status",
            ("Day_since_install", days),
            ("BP_season", pass?.CurrentSeasonId),
            ("BP_day", Find<SharedTimeService>()?.UtcNow.Day),
            ("BP_progress", pass?.CurrentBPExperience),
            ("BP_premium", pass?.HasPremium),
            ("Player_lvl", CurrentLevel));
        // Stored as a UTC file time, the form IsProgressionStatusDue reads back. Changing one side
        // alone would break the check.
        _World.Preferences.Set(ProgressionSendTimeKey, $"{Now.ToFileTimeUtc()}");
    }

    /// <summary>
    /// Resumes each frame and adds up frame times until 60 seconds are reached. The excess is
    /// dropped: 59.99 plus a frame of 0.02 sends at 60.01, and counting restarts at 0. The routine
    /// ends by itself once the play time reaches 30 minutes.
    /// </summary>
    private IEnumerator ReportRookieStatus(AccountInfoService account)
    {
        float timer = 0;
        while (account.InGameTime < RookieTime)
        {
            yield return null;
            timer += _World.Clock.Delta;
            if (timer < RookieStatusSeconds)
                continue;

            timer = 0;
            SendFlurryEvent(
                "Rookie_status",
                ("Minute", Round(account.InGameTime.TotalMinutes)),
                ("SessionNumber", CurrentSession),
                ("Status", Find<SceneManagerService>() is { IsGameScene: true } ? $"InBattle_{BattlesCount}" : "Menu"),
                Group);
        }
    }
}
