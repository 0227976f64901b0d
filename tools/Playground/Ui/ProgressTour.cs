/*
 * Plays a whole season in one running game and photographs the screens on the way. Run calls the
 * stages in a fixed order, since each relies on the clock, level, items and windows that earlier
 * ones left behind: the holiday needs the date set by StartSeason, and EndSeason counts its days
 * from there. Items are granted through PlayerScript and the clock is moved by Skip, so nothing
 * has to be waited for or earned. Stages open panels with Open and take most pictures with Shoot.
 */
using Brakmoor.Client.Core;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Testing;
using CommonProtocol.Constants;
using GameServerProtocol.Sources.SignalBus;
using GameServerProtocol.Sources.Snapshots;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Game.Leagues;
using QV.UI.Markers;
using QV.UI.Menu.Leagues;
using QV.UI.StrategicMap;
using Signals.Gameplay;
using UI.Menu.Settings;

namespace Brakmoor.Playground.Ui;

/// <summary>Takes pictures of the settings, the map, the pass, the leagues and a holiday, and of the end of a season.</summary>
internal sealed class ProgressTour(RunningGame game, string folder, string languages)
{
    private const string Waymarks = BattlePassModule.ExperienceItemId;

    /// <summary>
    /// StartSeason sets the game's clock to this moment, and the later skips of 11 and 31 days add
    /// to it, so moving it shifts both the holiday and the ends of the seasons.
    /// </summary>
    private static readonly DateTimeOffset Midwinter = new(2027, 12, 22, 12, 0, 0, TimeSpan.Zero);

    private readonly UiDriver _player = new(game.World);
    private readonly MenuCamera _camera = new(game, folder, languages);

    /// <summary>
    /// Asks the game for the service at each use, so no reference is kept across the reloads of the
    /// menu.
    /// </summary>
    private BattlePassService Pass => game.Get<BattlePassService>();

    [ConsoleRun("progress-tour", "FOLDER WIDTH HEIGHT LANGUAGE,…")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var language])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.Start(width, height, language);
        var tour = new ProgressTour(game, folder, language);
        tour.AsNewPlayer();
        tour.VisitSettings();
        tour.StartSeason();
        tour.VisitMap();
        tour.VisitPass();
        tour.VisitLeagues();
        tour.VisitHoliday();
        tour.FinishEverything();
        tour.EndSeason();
        tour.WinInTheArena();
        return game.ReportErrors();
    }

    private void AsNewPlayer()
    {
        Shoot("home-new");
        Open(nameof(StrategicModePanel));
        Shoot("map-new");
        game.World.FindAll<StrategicMapMarkerWidget>().First(marker => marker.MarkerModeId == MapModes.Rating).Button.Click();
        game.RunFor(.5f);
        // Taken directly after half a second, because Shoot would first let three seconds of game
        // time pass. This way gives one picture in the current language and does not create the
        // folder, which the first Shoot has already done.
        game.TakePicture(System.IO.Path.Combine(folder, "map-refusal.png"));
        game.GoBack();
        Open(nameof(LeaguePanel));
        Shoot("leagues-new");
        game.GoBack();
        // Pressed with no panel left open, where Escape brings up the question whether to quit.
        _player.Press(Key.Escape);
        Shoot("quit");
        game.CloseWindows();
    }

    private void VisitSettings()
    {
        Open(nameof(SettingsPanel));
        Shoot("settings");
        _player.Click(game.World.FindAll<SettingsDropdown>()[0].SceneObject);
        Shoot("settings-choice");
        _player.Press(Key.Escape);
        // The entered code goes nowhere, since the window is opened just for its picture.
        game.Get<UIWindowsService>().OpenPromocodeWindow(_ => { });
        Shoot("promo-code");
        game.CloseWindows();
        game.Get<UIWindowsService>().OpenChangeNicknameWindow(game.Get<AccountInfoService>());
        Shoot("name");
        game.CloseWindows();
        game.GoBack();
    }

    private void StartSeason()
    {
        // Skip takes a distance, so the difference from the current time lands on Midwinter
        // whatever the clock showed before.
        game.Time.Skip(Midwinter - game.Time.GetUtcNow());
        game.ReachLevel(12);
        // Loads the menu again so that it starts with the new date and level.
        Reload();
        Shoot("season-start");
        game.CloseWindows();
        Shoot("pass-challenges");
        game.GoBack();
        // Needs at least one daily challenge; completing it at home raises the toast, which is
        // photographed after one second.
        game.Get<ChallengesService>().ForceCompleteChallenge(Pass.CurrentDailyChallenges[0].Id);
        game.RunFor(1);
        game.TakePicture(System.IO.Path.Combine(folder, "home-toast.png"));
    }

    private void VisitMap()
    {
        Open(nameof(StrategicModePanel));
        Shoot("map");
        // The list is a copy, since the clicks and the time that passes during each picture may
        // change the components being searched.
        foreach (var marker in game.World.FindAll<StrategicMapMarkerWidget>().ToList())
        {
            marker.Button.Click();
            Shoot($"map-{marker.MarkerModeId}");
        }

        var tickets = game.Get<TicketsService>();
        // Repeats until the check for the admission fails, which is the state that the next
        // picture needs. The loop relies on each CancelRefunds bringing that closer.
        while (tickets.RefundablePurchaseValidation("admission_battle_rating"))
            tickets.CancelRefunds();
        Shoot("map-no-ticket");
        tickets.GetMoreTickets(ItemsConstants.TicketId);
        Shoot("tickets");
        game.CloseWindows();
        game.GoBack();
        game.GoBack();
    }

    private void VisitPass()
    {
        var panel = (BattlePassPanel)Open(MenuPanelNames.BattlePass);
        // Must come before the claim below, where First throws if no free reward is pending. The
        // extra 20 leave the player a little past the requirement: 320 if level 3 asks for 300.
        PlayerScript.Give(Waymarks, Pass.GetLevelRequiredExperience(3) + 20);
        panel.TabGroup.SetSelectedTab(BattlePassPanel.RewardsTabIndex);
        Shoot("pass-rewards");
        Pass.ClaimBattlePassReward(Pass.GetPengingRewards().First(reward => !reward.IsPremium).Id);
        Shoot("pass-feature");
        game.CloseWindows();
        Pass.OpenBuyPassWindow();
        Shoot("pass-buy");
        _player.Click(game.World.Find<BattlePassPrevelegeCard>()!.SceneObject);
        Shoot("pass-list");
        game.CloseWindows();
        panel.TabGroup.SetSelectedTab(2);
        Shoot("pass-perks");
        _player.Click(game.World.Find<PerkWidget>()!.SceneObject);
        Shoot("perk");
        game.CloseWindows();
        game.GoBack();
    }

    private void VisitLeagues()
    {
        Open(nameof(LeaguePanel));
        Shoot("leagues");
        // Takes the first IconButton beneath the division widget, so the picture depends on the
        // order of the buttons there.
        _player.Click(game.World.Find<DivisionWidget>()!.SceneObject.AllBelow<IconButton>()[0].SceneObject);
        Shoot("league-info");
        game.CloseWindows();
        game.GoBack();
    }

    private void VisitHoliday()
    {
        var holiday = game.Get<HolidayService>();
        // The points have to be there before UsePoints, and used before the reward is taken.
        PlayerScript.Give(holiday.HolidayCurrencyId, holiday.GetStepCost(1) + 5);
        holiday.UsePoints();
        holiday.TakeReward(0);
        // These nine are not used before the pictures, so the holiday panel appears with points
        // still in hand.
        PlayerScript.Give(holiday.HolidayCurrencyId, 9);
        game.RunFor(1);
        game.CloseWindows();
        Open(nameof(HolidayPanel));
        Shoot("holiday");
        game.GoBack();
        game.Get<UIWindowsService>().OpenInAppPurchasesWindow();
        Shoot("holiday-store");
        game.CloseAllWindows();
    }

    /// <summary>The screens of a player for whom nothing is left to do.</summary>
    private void FinishEverything()
    {
        var holiday = game.Get<HolidayService>();
        // Gives the full maximum without subtracting what was used earlier, so it is enough for
        // every step.
        PlayerScript.Give(holiday.HolidayCurrencyId, holiday.MaxPoints);
        holiday.UsePoints();
        for (int step = 0; step < holiday.StepsCount; step++)
            holiday.TakeReward(step);
        game.CloseAllWindows();
        Open(nameof(HolidayPanel));
        Shoot("holiday-done");
        game.GoBack();

        foreach (var challenge in Pass.UnClaimedDailyChallenges.Concat(Pass.UnClaimedEpicChallenges))
            game.Get<ChallengesService>().ForceCompleteChallenge(challenge.Id);
        ((BattlePassPanel)Open(MenuPanelNames.BattlePass)).TabGroup.SetSelectedTab(0);
        // Catches the completed challenges 1.6 seconds after the tab is chosen, which Shoot would
        // miss; the following minute lets everything settle for the second picture.
        game.RunFor(1.6f);
        game.TakePicture(System.IO.Path.Combine(folder, "pass-challenge-complete.png"));
        game.RunFor(60);
        Shoot("pass-challenges-done");
        game.GoBack();
    }

    private void EndSeason()
    {
        // Eleven days carry the clock from Midwinter past the turn of the year, so that the check
        // below finds the season over while the player has not bought the pass.
        game.Time.Skip(TimeSpan.FromDays(11));
        Pass.CheckSeasonEnd();
        Shoot("season-end-no-pass");
        _player.Press(Key.Enter);
        Shoot("season-end-offer");
        game.CloseAllWindows();
        Pass.InitiateBattleBassPurchase(onSeasonEnd: false);
        game.RunFor(2);
        // Finds the button by its text in the current language, so it works whichever language the
        // tour was started with. This completes the demo purchase, on which the pictures of the
        // owned pass depend.
        _player.Click(game.Get<ILocalization>().Get("Menu/Store/Demo/Get"));
        game.RunFor(1);
        game.CloseAllWindows();
        Pass.ShowBattlePassPuchasedWindow();
        Shoot("pass-thanks");
        game.CloseAllWindows();
        PlayerScript.Give(Waymarks, Pass.GetLevelRequiredExperience(4) + 20);
        ((BattlePassPanel)Open(MenuPanelNames.BattlePass)).TabGroup.SetSelectedTab(BattlePassPanel.RewardsTabIndex);
        Shoot("pass-rewards-owned");
        Pass.PurchaseLevel();
        Shoot("pass-buy-level");
        game.CloseWindows();
        // Enough experience for the whole pass, given before the panel is opened again, so that it
        // appears with the end of the reward track.
        PlayerScript.Give(Waymarks, Pass.MaxBPExperience);
        game.GoBack();
        ((BattlePassPanel)Open(MenuPanelNames.BattlePass)).TabGroup.SetSelectedTab(BattlePassPanel.RewardsTabIndex);
        Shoot("pass-rewards-end");
        // No month is longer than 31 days, so this always reaches another one. Here the season's
        // end shows on the way back to the menu, without a call to CheckSeasonEnd.
        game.Time.Skip(TimeSpan.FromDays(31));
        game.GoBack();
        Shoot("season-end");
        _player.Press(Key.Enter);
        Shoot("season-awarded");
    }

    private void WinInTheArena()
    {
        // The rating mode has to be set before the battle is entered, as it decides which results
        // the end of the battle shows.
        game.CloseAllWindows().Get<BattleRewardService>().SetRatingMode(true);
        PlayerScript.Give(ItemsConstants.LeagueRating, 417);
        var battle = RunningBattle.Enter(game).RunToStart();
        battle.Destroy(battle.Enemies[0], battle.OwnVehicle!);
        game.RunFor(1);
        var end = new GameStateSnapshot { WinnerTeamIndex = battle.Own.TeamIndex, GameEndReason = GameEndReason.KillWin };
        // Announces the victory through the signal bus by hand, with the player's own team as
        // winner.
        game.Get<SignalBus>().FireSignal(new GameStateSnapshotUpdatedSignal(end, TimeSnapshot: null));
        game.RunUntil(() => game.World.Find<MMRWidget>() != null);
        // Four pictures one second apart, rating-0 to rating-3, follow the rating as it moves;
        // Shoot would leave three seconds between them.
        for (int moment = 0; moment < 4; moment++)
        {
            game.RunFor(1);
            game.TakePicture(System.IO.Path.Combine(folder, $"rating-{moment}.png"));
        }

        game.RunToEndButtons();
        Shoot("rating-rewards");
        game.Scenes.LoadScene(SceneType.Menu);
        game.RunTo(SceneType.Menu);
        PlayerScript.Give(ItemsConstants.LeagueRating, 9000);
        game.CloseAllWindows();
        Open(nameof(LeaguePanel));
        Shoot("leagues-top");
    }

    /// <summary>
    /// Opens a panel by name and returns it for callers that go on to work with it. OpenPanel runs
    /// the game for a second first, so the manager has the panel by the time it is asked.
    /// </summary>
    private Component Open(string panelName)
    {
        game.OpenPanel(panelName);
        return game.Get<UIManager>().GetPanel(panelName)!;
    }

    private void Reload()
    {
        game.Scenes.LoadScene(SceneType.Menu);
        game.RunTo(SceneType.Menu);
    }

    /// <summary>
    /// Adds a second to the two that Take runs, so a picture shows the game at least three seconds
    /// after the action before it.
    /// </summary>
    private void Shoot(string name)
    {
        game.RunFor(1);
        _camera.Take(name);
    }
}
