/*
 * Listens to the signals of a running game to learn which funnel steps the player passes, and
 * afterwards compares these and other expectations with the recorded analytics entries. Watch
 * comes after each start because it subscribes on the bus that the game has then, while the steps
 * and the starting balances are kept from start to start. Check reads the entries once and passes
 * them through three comparisons: required names, funnel steps, and currency changes against the
 * balances of the live game. Each difference becomes one sentence in the returned list, so an
 * empty list means success.
 */
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.SharedLogic.Modules;
using Signals.Gameplay;

namespace Brakmoor.Playground.Analytics;

/// <summary>Watches a game, and afterwards compares its analytics file with what has happened.</summary>
internal sealed class AnalyticsAudit(RunningGame game)
{
    /// <summary>Left out: "push_open", since no reminder is shown, and the "ab_" and "AB:" events, since no experiment runs.</summary>
    private const string EventNames = """
        game_background ftue_step tutorial matchmaking_start matchmaking level_start level_finish level_finish_stats reconnect
        technical login bundle_load errors tech_data performance pop_up open_tab settings rate_us level_up
        video_ads_available video_ads_started video_ads_watch currency_change content_unlock item_unlock item_remove league_change
        shop_action payment_start payment_succeed payment_fail offer
        item_equip craft daily_reward gacha_pull battle_pass_action task_action item_upgrade

        FirstFunnel:ApplicationStart FirstFunnel:FirstSceneLoadStart FirstFunnel:FirstBattleEnd FirstFunnel:NewSlotPurchase
        Graphics:DefaultLevel Graphics:BattleGraphicsLevel Account:LevelUp BattlePass:LevelUp resource business
        Tutorial:tutorial_game_hard_1:TutorialStart Tutorial:tutorial_menu_1:TutorialStepComplete
        Tutorial:tutorial_game_soft_1:TutorialEnd Tutorial:tutorial_menu_battle_pass:TutorialEnd

        Currency_Gained CurrencySpent Craft_started Merge_complete Item_dismantled Bundle_Loaded Push_notification Video_Watch
        Tech_first_login Tech_Battle_Start Screen_view Daily_bonus_claimed Tutorial_step_N Car_Selected Battle_Car_status
        Battle_Reward_Received Offer_shown InAppPurchase TimeToLoadFirstScene RATE_APP BattlePass_quest_claimed Rookie_status
        BattleEnd BattleEndPerformance EndSessionStatus Progression_status BattlePass_status
        """;

    /// <summary>
    /// Looked up like the event names, but only among entries of the kind "property".
    /// </summary>
    private const string PropertyNames = """
        payer player_level match_count playtime_min device_tier ftue_done pvp_league pvp_mmr bp_tier bp_level ftue_version
        price_ab_group soft_balance hard_balance
        """;

    /// <summary>
    /// The funnel number of a tutorial step is its base plus the step number plus 1, so step 2 of
    /// "tutorial_menu_1" is 313. An id without a base throws in the signal handler.
    /// </summary>
    private static readonly Dictionary<string, int> TutorialBases = new()
    {
        ["tutorial_game_hard_1"] = 210,
        ["tutorial_menu_1"] = 310,
        ["tutorial_game_soft_1"] = 410,
        ["tutorial_menu_battle_pass"] = 510,
    };

    /// <summary>
    /// Leads from the currency_type of an analytics entry to the item id under which the game
    /// counts that currency. Only currencies listed here have their balances checked.
    /// </summary>
    private static readonly Dictionary<string, string> Currencies = new()
    {
        ["soft"] = ItemsConstants.CurrencySoft,
        ["hard"] = ItemsConstants.CurrencyHard,
        ["keys"] = ItemsConstants.CurrencyKeys,
        ["mega_keys"] = ItemsConstants.CurrencyMegaKeys,
        ["gears"] = ItemsConstants.CurrencyGears,
        ["holiday_points"] = ItemsConstants.CurrencyHoliday,
        ["tickets"] = ItemsConstants.TicketId,
    };

    // The steps that every run passes. The others are added as they happen.
    private readonly SortedSet<long> _passedSteps =
    [
        101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 204, 205, 210, 229, 250, 301, 310, 329,
        401, 402, 404, 405, 410, 429, 450, 501, 510, 529, 601, 602, 604, 605, 650, 660,
    ];

    /// <summary>
    /// Null until the shared logic has loaded for the first time, and unchanged from then on.
    /// </summary>
    private Dictionary<string, long>? _startBalances;
    /// <summary>
    /// The number of the current battle, counted from 1. A battle that begins again after a restart
    /// keeps its number as long as BattlesCount has not grown.
    /// </summary>
    private int _battle;

    /// <summary>Call after each start, before its first frame.</summary>
    public void Watch()
    {
        var bus = game.Get<SignalBus>();
        bus.Subscribe<LoadingStepSignal>(OnLoadingStep, this);
        bus.Subscribe<PlayersLoadedSignal>(_ => _battle = game.Get<BattleRewardService>().BattlesCount + 1, this);
        bus.Subscribe<LocalPlayerDealtDamageSignal>(_ => PassInBattle(40), this);
        bus.Subscribe<LocalPlayerKillScoredSignal>(_ => PassInBattle(41), this);
        bus.Subscribe<CheckpointCapturedByLocalPlayerSignal>(_ => PassInBattle(43), this);
        // The set swallows repetitions, so a step passed again after a restart is still expected
        // just once.
        bus.Subscribe<TutorialStepCompletedSignal>(step => _passedSteps.Add(TutorialBases[step.TutorialId] + step.StepNumber + 1), this);
        // Hints share the numbers of "tutorial_game_soft_1": 411 + 2 is 413, as is 410 + 2 + 1 for
        // that tutorial.
        bus.Subscribe<SoftTutorialStepCompleteSignal>(hint => _passedSteps.Add(411 + hint.Step), this);
    }

    /// <summary>Prints what the file holds, and returns what is wrong with it.</summary>
    public List<string> Check()
    {
        // Needs the game still running, since the balances are asked of it and not of the file.
        var entries = AnalyticsEntry.ReadAll(game);
        var funnel = entries.Where(entry => entry.Name == "ftue_step").Select(step => step.Number("step_index")).ToList();
        var tabs = entries.Where(entry => entry.Name == "open_tab").Select(tab => tab["tab_id"]);
        Console.WriteLine($"{entries.Count} entries\nfunnel: {string.Join(' ', funnel)}\ntabs: {string.Join(' ', tabs.Distinct())}");
        return
        [
            .. Missing(entries, "event", EventNames),
            .. Missing(entries, "property", PropertyNames),
            .. _passedSteps.Except(funnel).Select(step => $"The funnel lacks step {step}."),
            .. funnel.CountBy(step => step).Where(step => step.Value > 1).Select(step => $"The funnel repeats step {step.Key}."),
            .. CheckBalances(entries.Where(entry => entry.Name == "currency_change").ToLookup(change => change["currency_type"])),
        ];
    }

    /// <summary>
    /// The colon added to both sides makes a name match whole segments only. "level_finish_stats:"
    /// does not begin with "level_finish:", so it cannot stand in for that event, whereas
    /// "Account:LevelUp:5:" does satisfy "Account:LevelUp".
    /// </summary>
    private static IEnumerable<string> Missing(List<AnalyticsEntry> entries, string kind, string names) =>
        from name in names.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries)
        where !entries.Exists(entry => entry.Kind == kind && $"{entry.Name}:".StartsWith($"{name}:", StringComparison.Ordinal))
        select $"The {kind} {name} did not come.";

    /// <summary>
    /// Runs lazily while Check builds its list, and needs the starting balances, so Watch must have
    /// seen the shared logic load before.
    /// </summary>
    private IEnumerable<string> CheckBalances(ILookup<string, AnalyticsEntry> changes)
    {
        foreach (var (currency, start) in _startBalances!)
        {
            // Amounts count with their sign: 100 at the start with changes of 50 and -30 must end
            // at 120. A currency without entries yields an empty group, so its balance must equal
            // the start.
            long sum = start + changes[currency].Sum(change => change.Number("amount"));
            var reasons = changes[currency].Select(change => change["eco_reason"]).Distinct();
            Console.WriteLine($"{currency}: {start} and {changes[currency].Count()} changes make {sum} ({string.Join(' ', reasons)})");
            if (sum != BalanceOf(currency))
                yield return $"The balance of {currency} is {BalanceOf(currency)}, not {sum}.";
        }
    }

    /// <summary>
    /// Only the first start sets the balances. Later starts must not replace them, because the
    /// changes of all the starts are added to them.
    /// </summary>
    private void OnLoadingStep(LoadingStepSignal signal)
    {
        if (signal.StepName == LoadingStepSignal.SharedLogic)
            _startBalances ??= Currencies.Keys.ToDictionary(currency => currency, BalanceOf);
    }

    private long BalanceOf(string currency) => game.Get<ItemRoutingModule>().GetItemCount(Currencies[currency]);

    /// <summary>
    /// Battle 2 with offset 41 gives step 441. The funnel expects such steps for the first three
    /// battles only, and the set absorbs the many hits of one battle.
    /// </summary>
    private void PassInBattle(int offset)
    {
        if (_battle <= 3)
            _passedSteps.Add(_battle * 200 + offset);
    }
}
