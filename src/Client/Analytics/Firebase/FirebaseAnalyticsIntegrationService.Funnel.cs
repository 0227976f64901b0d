/*
 * Sends the tutorial progress of a new player as numbered funnel steps, and the steps of all
 * tutorials as plain "tutorial" events. LoadFtue has to run first: the state starts empty, and
 * LogFtueStep drops every step unless the state is active. The battle, tutorial and menu helpers
 * only work out a number and a name, then pass them to LogFtueStep, which filters repeats and
 * stores what was sent. The funnel stops when the third battle is done or when the profile proves
 * to come from elsewhere, while LogTutorialStep keeps sending whatever the state is.
 */
using System.Globalization;
using Brakmoor.Client.Tutorials;
using MorvelLib.SharedLogic.Modules;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// The first-time user experience (FTUE) as one numbered funnel, and the steps of all tutorials. Each funnel step is sent once per
// install: 1xx loading, 2xx the first battle, 3xx the menu, 4xx the second battle, 5xx the menu, 6xx the third battle.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const string FtueVersion = "v2";
    private const string FtueStateKey = "analytics_ftue_state", FtueStepsKey = "analytics_ftue_steps";
    private const string FtueActive = "active", FtueDone = "done", FtueNotApplicable = "na";
    private const string TutorialStartStep = "00_tutorial_start", TutorialFinishStep = "99_tutorial_finish";
    private const int FtueBattles = 3;
    /// <summary>
    /// Battle n owns the numbers from n * 200, so battle 2 starts at 400. The finish offset closes
    /// a tutorial's range: the hard tutorial ends at 210 + 19 = 229, so its step numbers must stay
    /// below 19 to keep clear of it.
    /// </summary>
    private const int LoadingStepBase = 100, RestoredAccountStep = 190, StepsPerBattle = 200, TutorialFinishOffset = 19;

    private static readonly string[] FtueBattlePrefixes = ["tutorial_battle_", "pvp1_", "pvp2_"];

    private static readonly Dictionary<string, (int StepBase, string Tag)> FtueTutorials = new()
    {
        [TutorialService.HardTutorialId] = (210, "hard"),
        [TutorialService.MenuTutorialId] = (310, "menu"),
        [TutorialService.SoftTutorialId] = (410, "soft"),
        [TutorialService.BattlePassTutorialId] = (510, "bp"),
    };

    /// <summary>
    /// Sorted, so that Max is the furthest step reached; Max is 0 while the set is empty.
    /// </summary>
    private readonly SortedSet<int> _FtueSteps = [];
    private readonly Dictionary<string, double> _LastTutorialStepTimes = [];
    private string _FtueState = "";

    private bool FtueRunning => _FtueState == FtueActive;

    private void LoadFtue()
    {
        string initial = _FirstStart ? FtueActive : FtueNotApplicable;
        // A stored state wins. Without one, only a first start enters the funnel, and an install
        // that already existed is marked as not applicable for good.
        SetFtueState(Preferences.GetText(FtueStateKey) is { Length: > 0 } stored ? stored : initial);
        foreach (string piece in Preferences.GetText(FtueStepsKey).Split(','))
        {
            // Pieces that are not positive numbers are skipped, so an empty text leaves the set
            // empty.
            if (int.TryParse(piece, CultureInfo.InvariantCulture, out int step) && step > 0)
                _FtueSteps.Add(step);
        }

        if (_FtueState != FtueNotApplicable)
            SetUserProperty("ftue_version", FtueVersion);

        Listen<TutorialStartedSignal>(OnTutorialStarted);
        Listen<TutorialStepCompletedSignal>(OnTutorialStepCompleted);
        Listen<SoftTutorialStepCompleteSignal>(OnSoftTutorialStepComplete);
        Listen<TutorialCompleteSignal>(OnTutorialComplete);
    }

    private void SetFtueState(string state)
    {
        _FtueState = state;
        Store(FtueStateKey, state);
    }

    private void LogFtueStep(int index, string name)
    {
        // Add comes last on purpose: a step that arrives while the funnel is not running must not
        // be recorded as sent.
        if (index <= 0 || !FtueRunning || !_FtueSteps.Add(index))
            return;

        Store(FtueStepsKey, string.Join(',', _FtueSteps));
        LogEvent("ftue_step",
        [
            new("ftue_version", FtueVersion),
            new("step_index", index),
            new("step_name", Truncate(name)),
            new("sec_since_install", SecSinceInstall),
            new("sec_in_session", SecInSession),
        ]);
    }

    private void LogFtueBattleStep(int levelCount, BattleStep step)
    {
        // With levelCount 2 and a step whose value is 5, this gives 405 and the prefix "pvp1_".
        // Battles outside 1 to 3 have no funnel step.
        if (levelCount is >= 1 and <= FtueBattles)
            LogFtueStep(levelCount * StepsPerBattle + (int)step, FtueBattlePrefixes[levelCount - 1] + ToSnakeCase(step));
    }

    private void LogFtueTutorialStep(string tutorialId, int offset, string name)
    {
        // Tutorials without an entry in the table are left out of the funnel.
        if (FtueTutorials.TryGetValue(tutorialId, out var tutorial))
            LogFtueStep(tutorial.StepBase + offset, $"{tutorial.Tag}_{name}");
    }

    private void LogFtueMenuLoaded()
    {
        if (!FtueRunning)
            return;

        switch (BattlesCount)
        {
            case 1:
                LogFtueStep(301, "menu_after_tutorial_battle");
                break;
            case 2:
                LogFtueStep(501, "menu_after_pvp1");
                break;
            case FtueBattles:
                // The last step must go out before the state changes, because LogFtueStep ignores
                // it once the state is done.
                LogFtueStep(660, "ftue_complete");
                SetFtueState(FtueDone);
                UpdateUserProperties();
                break;
        }
    }

    private void CheckFtueOnProfileLoaded() => LeaveFtueIfRestored(Find<BattleStatisticsModule>()?.BattlesCount ?? 0);

    private void CheckFtueOnStart()
    {
        // The restored check runs first, since it may end the funnel as not applicable. What
        // remains with three or more battles is closed here without a step event.
        if (FtueRunning && !LeaveFtueIfRestored(BattlesCount) && BattlesCount >= FtueBattles)
            SetFtueState(FtueDone);
    }

    // Battles in the profile that this install has not seen mean that the player has played elsewhere.
    private bool LeaveFtueIfRestored(int battles)
    {
        // A sent step of 200 or more belongs to a battle, so the battles are this install's own.
        // With 2 battles in the profile and 110 as the highest step, the account counts as
        // restored.
        if (battles <= 0 || !FtueRunning || _FtueSteps.Max >= StepsPerBattle)
            return false;

        LogFtueStep(RestoredAccountStep, "restored_account");
        SetFtueState(FtueNotApplicable);
        return true;
    }

    private void LogTutorialStep(string tutorialId, string stepName)
    {
        double now = SecondsSinceStartUp;
        // The first step of a tutorial falls back to now and so reports 0 ms; steps at 12.5 s and
        // 14 s report 1500 ms for the second.
        double previous = _LastTutorialStepTimes.GetValueOrDefault(tutorialId, now);
        _LastTutorialStepTimes[tutorialId] = now;
        LogEvent("tutorial",
            [new("step_name", stepName), new("tutorial_type", tutorialId), new("step_time_ms", Round((now - previous) * 1000))]);
    }

    private void OnTutorialStarted(TutorialStartedSignal signal)
    {
        LogTutorialStep(signal.Id, TutorialStartStep);
        LogFtueTutorialStep(signal.Id, 0, "start");
    }

    private void OnTutorialStepCompleted(TutorialStepCompletedSignal signal)
    {
        // Shifted by one because offset 0 is taken by the start step: StepNumber 0 of the hard
        // tutorial becomes 211.
        int number = signal.StepNumber + 1;
        string name = $"{number:00}_{ToSnakeCase(signal.StepId)}";
        LogTutorialStep(signal.TutorialId, name);
        LogFtueTutorialStep(signal.TutorialId, number, name);
    }

    private void OnSoftTutorialStepComplete(SoftTutorialStepCompleteSignal signal)
    {
        int number = signal.Step + 1;
        LogTutorialStep(TutorialService.SoftTutorialId, $"{number:00}_hint_{number}");
        LogFtueTutorialStep(TutorialService.SoftTutorialId, number, $"hint_{number}");
    }

    private void OnTutorialComplete(TutorialCompleteSignal signal)
    {
        LogTutorialStep(signal.Id, TutorialFinishStep);
        LogFtueTutorialStep(signal.Id, TutorialFinishOffset, "finish");
        // Forgets the time, so that a replay starts again from 0 ms instead of counting the pause
        // between runs.
        _LastTutorialStepTimes.Remove(signal.Id);
        UpdateUserProperties();
    }
}
