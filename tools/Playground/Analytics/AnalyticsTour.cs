/*
 * Leads one new player through tutorials, battles, screens, purchases and crafting, so that the
 * game itself produces the analytics events which the audit then looks for. Run carries out the
 * stages in a fixed order on one game, and each stage builds on the progress, the items and the
 * clock left by those before it. Each start goes through Start, which hooks up the audit before
 * the first frame. Stages call services directly or click through the UiDriver, and GoHome brings
 * them back to the home panel in between. The exit code is 0 only if neither the game nor the
 * audit reports anything.
 */
using Brakmoor.Client.Analytics;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Shared.Realtime;
using Brakmoor.Testing;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI;
using QV.UI.Markers;
using QV.UI.Menu;
using QV.UI.Menu.Leagues;
using QV.UI.StrategicMap;
using UI.Menu.TopBar;

namespace Brakmoor.Playground.Analytics;

/// <summary>
/// Plays a new player's game through its own services, without a window and without firing a signal, and then checks the analytics
/// file. Promo codes pay for the later features, and the enemies of the later battles are weakened.
/// </summary>
internal sealed class AnalyticsTour(RunningGame game)
{
    /// <summary>
    /// Counts the battles of the whole tour, and keeps the wait for the rating prompt from going on
    /// forever if it does not come.
    /// </summary>
    private const int MaxBattles = 20;
    private const string PassTutorialId = "tutorial_menu_battle_pass";

    /// <summary>
    /// One audit for the whole tour, since its steps and starting balances must outlast the
    /// restarts.
    /// </summary>
    private readonly AnalyticsAudit _audit = new(game);

    /// <summary>
    /// Made anew at each use, so that it drives the world which the game has at that moment.
    /// </summary>
    private UiDriver Player => new(game.World);

    private int Battles => game.Get<BattleRewardService>().BattlesCount;

    /// <param name="words">The path to which the analytics file is copied, if any.</param>
    [ConsoleRun("analytics-tour", "[FILE]")]
    private static int Run(string[] words)
    {
        // Stays undisposed until the end of Run, because the check asks it for balances and the
        // copy is taken from its data folder.
        using var game = new RunningGame { IsNewPlayer = true, Launch = new LaunchOptions() };
        var tour = new AnalyticsTour(game);
        // The order matters: Pay buys the pass before UsePass claims its rewards, for instance.
        Action[] stages =
        [
            tour.PlayTutorials, tour.WinUntilAskedForRating, tour.ReturnTwoDaysLater, tour.VisitScreens,
            tour.Pay, tour.Spend, tour.UsePass, tour.MakeAndRecycle, tour.ReturnTwoDaysLater,
        ];
        foreach (var stage in stages)
        {
            Console.WriteLine(stage.Method.Name);
            stage();
        }

        var faults = tour._audit.Check();
        faults.ForEach(Console.Error.WriteLine);
        // The copy is made even if the check has found faults.
        if (words is [var copy])
            File.Copy(System.IO.Path.Combine(game.DataFolder, AnalyticsFile.Name), copy, overwrite: true);

        // The sum is formed before the comparison, so errors of the game and faults of the audit
        // both lead to 1.
        return game.ReportErrors() + faults.Count == 0 ? 0 : 1;
    }

    // The restart makes the first battle begin again, and the funnel must not repeat its steps.
    private void PlayTutorials()
    {
        // Holds on to the game rather than to a world, so the same pupil can go on after the
        // second start.
        var pupil = new BattleTutorialPlayer(game) { SkipsCutscenes = true };
        Start(SceneType.Tutorial1);
        pupil.PlayUntilStep(3);
        Start(SceneType.Tutorial1);
        pupil.PlayFirstBattle();
        game.PlayMenuTutorial();

        var battle = EnterBattle(SceneType.LumberMill);
        pupil.TurnControlsPages();
        // The connection breaks in the middle of the battle, and that same battle is then played
        // to its end.
        LoseConnection();
        Finish(battle);

        // A lost battle may not be enough for the level at which the pass is taught.
        game.PlayMenuTutorial();
        while (!game.Get<TutorialService>().TutorialCompleted(PassTutorialId))
        {
            Fight(MapModes.Casual, SceneType.LumberMill);
            game.PlayMenuTutorial();
        }

        // Unless the game rests in the menu, a battle is on its way. It is finished here, because
        // the next stage expects to begin in the menu.
        if (game.Scenes is not { NextSceneLoading: false, CurrentSceneType: SceneType.Menu })
            Finish(EnterBattle(SceneType.LumberMill));
    }

    // A further map is downloaded once the player has fought on all that are there.
    private void WinUntilAskedForRating()
    {
        var leagues = game.ReachLevel(12).Get<LeagueService>();
        var nextLeague = leagues.GetLeagueDef(leagues.GetNextLeague(leagues.CurrentLeagueId))!;
        // One point below the threshold, so a rated victory can bring the change of league. If the
        // next league requires 300 points, 299 are given.
        PlayerScript.Give(ItemsConstants.LeagueRating, nextLeague.RequiredPoints - 1);
        Fight(MapModes.Rating, SceneType.GhostTown);
        game.CloseAllWindows().Get<TicketsService>().TryAdBuy(ItemsConstants.TicketId);
        // Lets the advert run to its end, with two seconds to spare, before a battle begins.
        game.RunFor(DemoAdvertCard.Seconds + 2);

        // The prompt gives way to any other window, such as that of a new level.
        game.Get<Config>().StorePageURL = "https://brakmoor.example/store";
        // Looks for the prompt before each battle, so none is fought if it is there already.
        // Reaching the limit ends the loop without an error.
        while (game.World.Find<RateWindow>() == null && Battles < MaxBattles)
            Fight(MapModes.Casual, SceneType.LumberMill);

        game.CloseAllWindows();
    }

    // Reminders fall due meanwhile, and an offer pops up.
    private void ReturnTwoDaysLater()
    {
        // The pause comes before the jump of the clock, so that the two days pass while the player
        // is away. The start afterwards opens a new session at the later time.
        game.World.Application.SetPaused(true);
        game.Time.Skip(TimeSpan.FromDays(2));
        Start(SceneType.Menu);
        game.CloseAllWindows();
    }

    /// <summary>
    /// Each visit ends at home, because the next link is found and clicked there.
    /// </summary>
    private void VisitScreens()
    {
        foreach (var link in The<HomeLinks>().SceneObject.AllBelow<Button>())
            Visit(link);
        Visit(The<BattlePassButton>());
        Visit(The<LeagueDisplayWidget>());

        Open(The<TopBarOverlayPanel>().SceneObject.GetBelow<ChangePanelButton>()!);
        // Changes a setting while the panel is open, since the audit also expects a "settings"
        // event.
        game.Get<SettingsService>().Settings.MusicEnabled.SetValue(false);
        GoHome();

        foreach (string building in (string[])["Workshop", "Laboratory", "Recycler"])
        {
            Open(The<MenuMainPanel>().BattleButton);
            Player.Click(building);
            GoHome();
        }

        // The part is acquired first, so that the list of owned items for its slot cannot be empty
        // when VisitPart takes the first one.
        foreach (string part in (string[])["weapon_cyclone", "suspension_4x4_rusty", "ability_shield"])
            VisitPart(Acquire(part).ItemDef.ItemType);

        var now = game.Time.GetUtcNow();
        // Moves the clock to noon (UTC) on 22 December of the current year. From midnight on 1
        // March that is 296 days and 12 hours. The restart lets the menu be built at the new date,
        // and only then is the holiday button looked up.
        game.Time.Skip(new DateTimeOffset(now.Year, 12, 22, 12, 0, 0, TimeSpan.Zero) - now);
        Start(SceneType.Menu);
        GoHome();
        Visit(The<HolidayButtonWidget>());
        // Five points more than the step costs, so a cost of 20 means a gift of 25.
        PlayerScript.Give(ItemsConstants.CurrencyHoliday, game.Get<HolidayService>().GetStepCost(1) + 5);
        game.Get<HolidayService>().UsePoints();
    }

    /// <summary>
    /// Goes from the garage to the slot of this type, to its first owned item and to "Manage". Each
    /// lookup must wait for the Open before it, which gives the next widgets a second to appear.
    /// </summary>
    private void VisitPart(ItemType type)
    {
        Open(The<HomeLinks>().GarageButton);
        Open(game.World.FindAll<ItemSlotWidget>().First(slot => slot.RelevantItemType == type).InventoryItemHost);
        Open(The<SlotContentsSelectionWidget>().OwnedItems.Hosts[0]);
        Open(FindText("Manage"));
        GoHome();
    }

    private void Pay()
    {
        var store = (DemoStore)game.Get<IStoreController>();
        // The refused payment comes first. The loop ends with Faults.None, and the purchases of
        // the pass and the offer below rely on that.
        foreach (var fault in (DemoStore.Faults[])[DemoStore.Faults.Declined, DemoStore.Faults.None])
        {
            store.Fault = fault;
            game.Get<PurchaseService>().PurchaseInappProduct("softpack_1", CartType.InappShop, null);
            ConfirmPayment();
        }

        game.Get<BattlePassService>().InitiateBattleBassPurchase(onSeasonEnd: false);
        ConfirmPayment();

        var offers = game.Get<OffersService>();
        // The pass has been bought just above, so another offer is needed here. First throws if
        // none is active.
        string offerId = offers.CurrentActiveOffers.First(offer => offer.Id != "pass").Id;
        game.Get<UIWindowsService>().ScheduleWindowOpening<OfferWindow, bool>(
            WindowParameters.DefaultUncached, new SetupDataContainer().Set(offerId));
        game.RunFor(2);
        Open(FindText("Buy for"));
        ConfirmPayment();
    }

    private void Spend()
    {
        // The currencies are given before the spending starts, so that the purchases below can be
        // paid for.
        PlayerScript.Give(ItemsConstants.CurrencySoft, 500_000);
        PlayerScript.Give(ItemsConstants.CurrencyHard, 5_000);
        PlayerScript.Give(ItemsConstants.CurrencyKeys, 500);
        // The lambdas fetch their services when their turn comes. The last entry is a method
        // group, so its service is fetched while the list is built, but it is called only after
        // the chest was opened.
        InTurn(
            () => game.Get<DailyRewardsService>().ClaimReward(""),
            () => game.Get<PurchaseService>().PurchaseProduct("vehicle_buffalo"),
            () => game.Get<UpgradesManagementService>().UpgradeItem(game.Get<VehicleManagementService>().OwnedVehicles[0].Id),
            () => game.Get<ChestsService>().OpenChest("product_chest_tin", 2, out _),
            game.Get<ChestsService>().PlayerGotChestRewards);
    }

    private void UsePass()
    {
        var pass = game.Get<BattlePassService>();
        // Read once in advance, so that the challenge which is completed is also the one whose
        // reward is claimed.
        string challenge = pass.UnClaimedDailyChallenges[0].Id;
        InTurn(
            () => game.Get<ChallengesService>().ForceCompleteChallenge(challenge),
            () => pass.ClaimChallengeReward(challenge),
            () =>
            {
                // The purchase asks for a confirmation, which gets a second to appear before Enter
                // accepts it. The pending rewards are read in the next action, when the new level
                // counts.
                pass.PurchaseLevel();
                game.RunFor(1);
                Player.Press(Key.Enter);
            },
            () => pass.ClaimBattlePassReward(pass.GetPengingRewards()[0].Id));
    }

    private void MakeAndRecycle()
    {
        const string Slot = "workshop_slot_1";
        var workshop = game.Get<WorkshopService>();
        var laboratory = game.Get<MergingService>();
        var recipe = laboratory.GetRecipeDescriptor(laboratory.RecepiList[0])!;
        // Pairs each slot of the recipe with an item acquired for it, in the form in which
        // TryMergeItems takes them.
        var components = recipe.ComponentDescriptors.Select(slot => (slot.Key, PlayerScript.Acquire(slot.Value.ItemDef.Id))).ToList();
        var spare = Acquire("weapon_hurricane");
        // The three workshop calls belong together: production begins in the slot, is finished at
        // once for cash, and is collected from the same slot.
        InTurn(
            () => workshop.SetProduction(Slot, "recipe_weapon_hurricane"),
            () => workshop.BoostWithCash(Slot),
            () => workshop.CollectItem(Slot),
            () => laboratory.TryMergeItems(recipe.RecipeId, components),
            () => game.Get<DisassemblingService>().Disassemble([spare]));
    }

    /// <summary>
    /// The subscriptions stand between the start and the first frame, since signals sent while
    /// loading would otherwise be missed. They are made again for each start, on the bus of that
    /// start.
    /// </summary>
    private void Start(SceneType firstScene)
    {
        game.Start();
        _audit.Watch();
        game.Get<SignalBus>().Subscribe<LoadBattleSignal>(_ => game.ChangeNextMatch(WeakenEnemies), this);
        game.RunTo(firstScene).RunFor(2);
    }

    /// <summary>
    /// The first two battles stay as they are. From the third on, each enemy vehicle has one point
    /// of health and deals a hundredth of its damage.
    /// </summary>
    private void WeakenEnemies(MatchData match)
    {
        if (Battles < 2)
            return;

        // Expects exactly one human in the match, and throws otherwise.
        byte ownTeam = match.PlayersData.Single(player => !player.IsBot).TeamIndex;
        foreach (var vehicle in match.PlayersData.Where(player => player.TeamIndex != ownTeam).SelectMany(player => player.Vehicles))
        {
            // The cap for healing falls too, so that repairs cannot lift the health above 1 again.
            vehicle.MaxHealth = vehicle.HealCap = 1;
            vehicle.DamageCoefficient = .01f;
        }
    }

    /// <summary>
    /// The map is set before the battle is requested, and the same map is then awaited. Single
    /// demands exactly one marker for the mode.
    /// </summary>
    private void Fight(string mode, SceneType map)
    {
        game.PlayOn(map);
        GoHome();
        Open(The<MenuMainPanel>().BattleButton);
        Open(game.World.FindAll<StrategicMapMarkerWidget>().Single(marker => marker.MarkerModeId == mode).Button);
        Player.Click(game.World.FindAll<BasicModePanelContent>().Single().StartBattleTransform);
        Finish(EnterBattle(map));
    }

    /// <summary>
    /// Does not start a battle, but waits for one that has been requested. Enter is pressed only
    /// after the players have loaded and two more seconds have passed.
    /// </summary>
    private RunningBattle EnterBattle(SceneType map)
    {
        var battle = new RunningBattle(game.RunTo(map));
        game.RunUntil(() => battle.State.PlayersLoaded).RunFor(2);
        Player.Press(Key.Enter);
        return battle;
    }

    private void LoseConnection()
    {
        var network = game.Get<RealtimeClient>().Simulation;
        network.Set(lagMs: 0, lossPercent: 100);
        // All packets are lost for longer than the timeout, so the connection counts as broken.
        // The timeout is in milliseconds and RunFor takes seconds: 5000 ms would make 7 s.
        game.RunFor(RoomProtocol.TimeoutMs / 1000f + 2);
        network.IsEnabled = false;
        game.RunUntil(() => game.World.Find<ConnectionIndicator>() == null);
    }

    private void Finish(RunningBattle battle)
    {
        // The number of battles serves as the seed, so battles differ from each other but a
        // repeated tour plays them alike.
        new Newcomer(battle, seed: Battles).PlayToEnd();
        Console.WriteLine($"  battle {Battles}: {battle.State.GameEndReason}, won: {battle.State.WinnerTeamIndex == battle.Own.TeamIndex}");
        game.RunToEndButtons();
        Press("Game/UI/End/ToHangar");
        game.RunTo(SceneType.Menu).RunFor(2);
    }

    /// <summary>
    /// Expects a purchase to be under way. The waits give the payment sheet time to appear and the
    /// result time to arrive before the windows are closed.
    /// </summary>
    private void ConfirmPayment()
    {
        game.RunFor(2);
        Press("Menu/Store/Demo/Get");
        game.RunFor(2);
        GoHome();
    }

    private InventoryItemDescriptor Acquire(string itemId)
    {
        var items = game.Get<ItemsService>();
        return items.GetItemDescriptor(items.GetItemState(itemId, PlayerScript.Acquire(itemId))!);
    }

    /// <summary>
    /// Going home before each action removes what the last one opened, and the final call does so
    /// for the last action.
    /// </summary>
    private void InTurn(params Action[] actions)
    {
        foreach (var action in actions)
        {
            GoHome();
            action();
        }
        GoHome();
    }

    private void Visit(SceneObject link)
    {
        Open(link);
        GoHome();
    }

    private void Open(SceneObject link)
    {
        Player.Click(link);
        game.RunFor(1);
    }

    /// <summary>
    /// Each round closes all windows before it looks at the panel, and Escape then leaves one
    /// panel. Two panels deep, that takes two presses and three looks. After five presses it gives
    /// up without an error.
    /// </summary>
    private void GoHome()
    {
        const int MaxDepth = 5;
        game.RunFor(1);
        for (int depth = 0; game.CloseAllWindows().Get<UIManager>().CurrentPanel != MenuPanelNames.Home && depth < MaxDepth; depth++)
            Player.Press(Key.Escape);
    }

    private void Press(string key) => Player.Click(game.Get<ILocalization>().Get(key));

    /// <summary>
    /// Takes the last of the reachable texts that begin this way, and throws if there is none.
    /// </summary>
    private Text FindText(string beginning) =>
        game.World.FindAll<Text>().Last(text => text.Value.StartsWith(beginning, StringComparison.Ordinal) && Player.CanReach(text));

    /// <summary>
    /// Throws unless the world has exactly one such component, so call it only when the right panel
    /// is open.
    /// </summary>
    private T The<T>() where T : Component => game.World.FindAll<T>().Single();
}
