/*
 * Simulates days of play through the real user interface and reports faults, opened windows and
 * win rates. `Run` reads the arguments, `Play` goes through the evenings, and `PlayEvening` starts
 * the game anew, makes a round of the home screen's buttons and fights the day's battles. Nearly
 * all of it goes through `Visit`, which opens a screen, does its business there, checks the menu
 * and returns home, so each step can count on starting from the home screen. Results and window
 * counts add up over the whole run, and the inspector's faults decide the exit code.
 */
using System.Globalization;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Playground.Ui;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;
using QV.UI.Menu.Leagues;
using QV.UI.Markers;
using QV.UI.StrategicMap;

namespace Brakmoor.Playground;

/// <summary>A player who starts the game every evening, collects what is due, fights and improves the garage.</summary>
internal sealed class CareerRun(RunningGame game, int battlesPerDay, int seed)
{
    /// <summary>
    /// `FirstCountedBattle` counts from one. The battles before it are left out of the judged win
    /// rate.
    /// </summary>
    private const int FirstCountedBattle = 30, BattlesInSlice = 30, MaxClicksInRow = 12, PagesInList = 4, WheelLinesInPage = 8;
    private const float MinWinRate = 0.45f, MaxWinRate = 0.6f;

    private static readonly DateTimeOffset FirstEvening = new(2027, 3, 10, 19, 0, 0, TimeSpan.Zero);

    private readonly Inspector _inspector = new(game);
    private readonly SensibleGarage _garage = new(game);
    private readonly List<BattleResult> _results = [];
    private readonly List<string> _clickedToday = [];
    private readonly HashSet<(string Window, int Month)> _seasonWindows = [];
    private readonly Dictionary<string, int> _windowsOpened = [];

    /// <summary>
    /// Created at each use, so that it drives the current world of the game.
    /// </summary>
    private UiDriver Player => new(game.World);

    [ConsoleRun("career", "DAYS BATTLES_A_DAY SEED")]
    private static int Run(string[] words)
    {
        if (words.Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray() is not [int days, int battles, int seed])
            return ConsoleRun.WrongArguments;

        using var game = RunningGame.InMenuWithServices();
        return new CareerRun(game, battles, seed).Play(days);
    }

    private int Play(int days)
    {
        for (int day = 0; day < days; day++)
        {
            // A dead end costs only the rest of that evening. Battles already finished stay in the
            // results, and the next evening starts the game again.
            try
            {
                PlayEvening(day);
            }
            catch (TimeoutException deadEnd)
            {
                // Like a player, who would start the game again.
                _inspector.Complain($"Stuck in {_inspector.Whereabouts()}: {deadEnd.Message}");
            }
        }

        var windows = _windowsOpened.OrderByDescending(window => window.Value).Select(window => $"{window.Key} {window.Value}");
        Console.WriteLine($"Windows: {string.Join(", ", windows)}");
        // The last slice may be shorter: 70 battles give slices of 30, 30 and 10.
        var slices = _results.Chunk(BattlesInSlice).Select(slice => $"{WinRate(slice):P0}");
        Console.WriteLine($"Won of each {BattlesInSlice} battles: {string.Join(", ", slices)}");
        // Battle 30 has index 29, so with exactly 30 results one battle is counted. With fewer,
        // the rate is not judged at all.
        if (_results.Count >= FirstCountedBattle)
        {
            var counted = _results[(FirstCountedBattle - 1)..];
            float rate = WinRate(counted);
            Console.WriteLine($"Won {rate:P0} of the {counted.Count} battles from number {FirstCountedBattle} on.");
            if (rate is < MinWinRate or > MaxWinRate)
                _inspector.Complain($"The win rate is not between {MinWinRate:P0} and {MaxWinRate:P0}.");
        }

        return _inspector.Finish(errorsOfServices: []);
    }

    /// <summary>
    /// Needs at least one result, as zero divided by zero would give NaN. The cast comes before the
    /// division, which would otherwise drop the fraction.
    /// </summary>
    private static float WinRate(IReadOnlyCollection<BattleResult> results) => (float)results.Count(result => result.IsWon) / results.Count;

    private void PlayEvening(int day)
    {
        // Two minutes later each day, so that whatever returns after 24 hours is due.
        game.Time.Skip(FirstEvening.AddDays(day).AddMinutes(2 * day) - game.Time.GetUtcNow());
        game.Start().PlayOn(SceneType.LumberMill, SceneType.GhostTown, SceneType.Carrier, SceneType.Snowstorm, SceneType.Forest);
        // Makes an evening repeatable: seed 2 on day 5 gives 2005. It follows the start because it
        // is set on the started game's world.
        game.World.Random.Seed(1000 * seed + day);
        _inspector.Watch();
        // Subscribed after every start, like the inspector's own signals, and before the menu
        // appears, so that windows opening on arrival are counted too.
        game.Get<SignalBus>().Subscribe<WindowOpenedSignal>(signal => OnWindowOpened(signal.WindowDescriptor.Name), this);
        ArriveInMenu();

        Visit(game.World.Find<HomeLinks>()!.OffersButton, () => ClickAll("DailyRewards/Free"));
        // Checked after the visit, so a reward that is still available means that the clicks did
        // not get it.
        if (game.Get<DailyRewardsService>().RewardAvailable)
            _inspector.Complain("The daily reward is due, but could not be claimed.");
        Visit(Find("Menu/UI/Home/Chests"), OpenChests);
        Visit(game.World.Find<HolidayButtonWidget>(), Celebrate);
        Visit(game.World.Find<MenuMainPanel>()!.BattleButton, RunWorkshop);
        // The garage comes before each battle, so what one battle earned can be spent before the
        // next. If its button cannot be reached, the battle is fought all the same.
        for (int left = battlesPerDay; left > 0; left--)
        {
            Visit(game.World.Find<HomeLinks>()!.GarageButton, _garage.Improve);
            Fight();
        }

        Visit(game.World.Find<BattlePassButton>(), ClaimPassRewards);
        // There is nothing to do here, but the visit still opens the screen and checks the menu.
        Visit(game.World.Find<LeagueDisplayWidget>(), () => { });
        string results = string.Join(", ", _results.TakeLast(battlesPerDay));
        string clicks = string.Join(' ', _clickedToday.Distinct());
        Console.WriteLine(
            $"{game.Time.GetUtcNow():dd MMM}  {results}  level {Ledger.Of(game).Level}  league {game.Get<LeagueService>().CurrentLeagueId}"
            + $"  deck {_garage}  has {Inspector.BalancesOf(game)}  clicked {clicks}");
        _clickedToday.Clear();
    }

    private void Fight()
    {
        Player.Click(game.World.Find<MenuMainPanel>()!.BattleButton);
        game.RunFor(1);
        int arenaLevel = game.Get<RemoteConfigService>().GetValue<int>("arena_required_level");
        // Without the level or a ticket for the rating battle, the player takes the casual one.
        bool isRated = game.Get<PlayerLevelManagementService>().CurrentLevel >= arenaLevel
            && game.Get<TicketsService>().CanAfford("admission_battle_rating");
        Player.Click(Marker(isRated ? MapModes.Rating : MapModes.Casual).Button);
        game.RunFor(1);
        Player.Click(game.World.Find<BasicModePanelContent>()!.StartBattleTransform);
        game.RunUntil(() => game.Scenes is { NextSceneLoading: false, IsGameScene: true }, seconds: 120);

        var battle = new RunningBattle(game);
        // The number of earlier results goes into the seed, so each battle of a run gets a
        // different one.
        _results.Add(new Newcomer(battle, 1000 * seed + _results.Count).PlayToEnd());
        game.RunToEndButtons();
        TryClick("Game/UI/End/ToHangar");
        ArriveInMenu();
    }

    private void OpenChests()
    {
        // The count is checked before the click, and the limit ends the loop even if chests never
        // run out. Going home leaves the chest screen, so each round has to open it again.
        for (int left = MaxClicksInRow; left > 0 && CanOpenChest() && TryClick("Menu/Chests/Open"); left--)
        {
            Player.Press(Key.Space);
            game.RunFor(5);
            _inspector.GoHome();
            TryClick("Menu/UI/Home/Chests");
        }

        bool CanOpenChest() => game.Get<ChestsService>().GetAvailableChestsCount("product_chest_tin") > 0;
    }

    private void Celebrate()
    {
        // The number of free points is part of the button's words, so it must be filled in for the
        // button to be found.
        TryClick("Menu/UI/Holiday/TakePoints", game.Get<HolidayService>().FreePoints);
        game.CloseAllWindows();
        TryClick("Menu/UI/Holiday/UsePoints");
        game.RunFor(3);
        ClickAll("Menu/UI/Holiday/Take");
    }

    private void RunWorkshop()
    {
        if (!game.Get<WorkshopService>().IsWorkshopUnlocked)
            return;

        game.OpenPanel(MenuPanelNames.Workshop);
        // Collecting comes first, so that slots emptied by it can be filled in the loop below.
        // That loop ends as soon as either of its two clicks finds no button.
        ClickAll("Workshop/Slot/Collect");
        for (int left = MaxClicksInRow; left > 0 && TryClick("Workshop/Slot/Choose") && TryClick("Workshop/ProductionWindow/Start"); left--)
            game.CloseAllWindows();
    }

    private void ClaimPassRewards()
    {
        game.RunFor(5);
        // The panel may not have opened; then there is nothing to claim.
        if (game.World.Find<BattlePassPanel>() is not { } panel)
            return;

        panel.TabGroup.SetSelectedTab(BattlePassPanel.RewardsTabIndex);
        game.RunFor(1);
        ClickAll("Menu/UI/BattlePass/Claim");
    }

    private void ArriveInMenu()
    {
        game.RunTo(SceneType.Menu).RunFor(1);
        _inspector.CheckMenu();
        ReturnHome();
    }

    /// <summary>Does nothing if the home screen does not offer the button.</summary>
    private void Visit(Control? button, Action business)
    {
        // Also covers a button that is null, which `Find` returns when its words are not on the
        // screen.
        if (button is not { IsUsable: true } || !Player.CanReach(button))
            return;

        Player.Click(button);
        game.RunFor(1);
        business();
        _inspector.CheckMenu();
        ReturnHome();
    }

    private void ReturnHome()
    {
        _inspector.GoHome();
        _inspector.CheckLog();
    }

    /// <summary>Clicks every button with these words in a list, which it scrolls.</summary>
    private void ClickAll(string key)
    {
        for (int page = 0; page < PagesInList; page++)
        {
            // Clicks until no usable button with these words is left on the page, since a click
            // may remove one or open a window over the rest. The limit stops a button that stays.
            for (int left = MaxClicksInRow; left > 0 && TryClick(key); left--)
                game.CloseAllWindows();
            // The pointer goes to the middle of the screen first, so that the wheel turns over the
            // list.
            game.World.Input.Feed.MoveMouse(game.World.Screen.Size / 2);
            game.World.Input.Feed.TurnWheel(-WheelLinesInPage);
            game.RunFor(1);
        }
    }

    /// <summary>
    /// Returns false, without clicking or waiting, if no usable button has these words. Only the
    /// last part of the key is kept for the evening's report: "Workshop/Slot/Collect" becomes
    /// "Collect".
    /// </summary>
    private bool TryClick(string key, params object[] values)
    {
        if (Find(key, values) is not { } control)
            return false;

        Player.Click(control);
        game.RunFor(1);
        _inspector.Note(key);
        _clickedToday.Add(key.Split('/')[^1]);
        return true;
    }

    /// <summary>
    /// Searches by the translated words, as a player would, so of several controls with the same
    /// words the first usable one is taken.
    /// </summary>
    private Control? Find(string key, params object[] values) =>
        Player.FindControls(game.Get<ILocalization>().Format(key, values)).FirstOrDefault(control => control.IsUsable);

    /// <summary>
    /// Throws unless exactly one marker has this mode.
    /// </summary>
    private StrategicMapMarkerWidget Marker(string modeId) =>
        game.World.FindAll<StrategicMapMarkerWidget>().Single(marker => marker.MarkerModeId == modeId);

    private void OnWindowOpened(string name)
    {
        _windowsOpened[name] = _windowsOpened.GetValueOrDefault(name) + 1;
        // `Add` returns false for a window already seen in that month. Other windows never reach
        // it, because the name is tested first.
        if (name.Contains("Season", StringComparison.Ordinal) && !_seasonWindows.Add((name, game.Time.GetUtcNow().Month)))
            _inspector.Complain($"{name} comes twice in one month.");
    }
}
