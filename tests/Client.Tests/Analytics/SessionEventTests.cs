/*
 * Checks the entries that follow a player through starts, pauses, settings, adverts and battles.
 * The base class supplies the first start, and Restart begins another run on the same saved data,
 * which is how the tests see what outlives a run: the session number, the new player funnel and an
 * unfinished battle. Funnel gives the step numbers in the order in which they were written.
 */
using Brakmoor.Client.Analytics;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Tests.Analytics;

public sealed class SessionEventTests : AnalyticsTest
{
    private IEnumerable<long> Funnel => Events("ftue_step").Select(step => step.Number("step_index"));

    [Fact]
    public void Every_start_reports_its_loading_steps_but_the_funnel_has_them_once()
    {
        Restart();

        // Ten entries come from the start in the base class, marked as first start and session 1,
        // and ten from the restart, marked as session 2. The funnel steps 101 to 110 must not come
        // twice.
        string[] starts = [.. Enumerable.Repeat("1 1", 10), .. Enumerable.Repeat("0 2", 10)];
        Assert.Equal(starts, Events("technical").Select(step => step.Values("first_start", "session_num")));
        Assert.Equal(Enumerable.Range(101, 10).Select(step => (long)step), Funnel);
        Assert.Single(Events("tech_data"));
        Assert.Single(Events("Tech_first_login"));
        Assert.Equal("other menu 110", Assert.Single(Events("game_background")).Values("reason", "scene", "ftue_step"));
    }

    /// <summary>
    /// The limit itself counts as a new session: 29 minutes stay in session 1, 30 open session 2.
    /// </summary>
    [Theory]
    [InlineData(29, "1")]
    [InlineData(30, "2")]
    public void Half_an_hour_in_the_background_starts_a_new_session(int minutes, string session)
    {
        Game.World.Application.SetPaused(true);
        Game.Time.Skip(TimeSpan.FromMinutes(minutes));
        Game.World.Application.SetPaused(false);

        // Pausing again only serves to write another entry, from which the current session number
        // can be read.
        Game.World.Application.SetPaused(true);

        Assert.Equal(session, Events("game_background")[^1]["session_num"]);
    }

    [Fact]
    public void A_profile_with_battles_from_another_device_leaves_the_new_player_funnel()
    {
        // Gives the profile a finished battle without one being played here, as if it came from
        // elsewhere.
        SharedLogicCommand.BattleRewardModule.ScheduleReward(new BattleStatisticsPackage { IsVictory = false });
        Game.Get<BattleRewardService>().FinishBattle();

        Restart();

        // Skipping nine leaves 110, the last step of the first start. The restart may add only 190
        // to it.
        Assert.Equal([110, 190], Funnel.Skip(9));
    }

    [Fact]
    public void Only_changed_settings_are_reported()
    {
        var settings = Game.Get<SettingsService>();
        settings.Settings.MusicEnabled.SetValue(false);

        settings.Save();
        // Nothing has changed since the first save, so this one must add no entry.
        settings.Save();

        Assert.Equal("music_enabled off", Assert.Single(Events("settings")).Values("setting", "setting_value"));
    }

    [Fact]
    public void A_missing_advert_is_reported_once_a_minute()
    {
        // The requests come at 0, 25, 50 and 75 seconds. The first is reported, the next two fall
        // within its minute, and the fourth is reported as number 2.
        for (int request = 0; request < 4; request++)
        {
            Fire(new AdFunnelSignal(AdSource.BoostWorkshopProduction, AdFunnelStep.NotAvailable));
            Game.Frame(25);
        }

        var reports = Events("video_ads_available").Select(report => report.Values("placement", "ad_num"));
        Assert.Equal(["boost_workshop 1", "boost_workshop 2"], reports);
    }

    [Fact]
    public void A_battle_that_the_game_never_finished_is_closed_by_the_next_start()
    {
        RunningBattle.Enter(Game).RunToStart();

        // What a killed game leaves behind is only what it has saved by itself.
        string preferences = System.IO.Path.Combine(Game.DataFolder, "preferences.json");
        // The file is not written in step with the frames, so it is polled for up to 30 seconds
        // until it names the step that the last assertion expects.
        Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(preferences).Contains("control"), TimeSpan.FromSeconds(30)));
        Restart();
        // The second restart shows that the battle is closed only once; a record left in place
        // would give a second entry.
        Restart();

        var finish = Assert.Single(Events("level_finish"));
        Assert.Equal("game_closed -1 lumber_mill 1", finish.Values("result", "duration_sec", "level_name", "level_count"));
        Assert.Equal(Assert.Single(Events("level_start"))["match_id"], finish["match_id"]);
        Assert.Equal("control", Assert.Single(Events("level_finish_stats"))["last_battle_step"]);
    }

    [Fact]
    public void The_frames_of_a_battle_are_measured_without_allocating()
    {
        var battle = RunningBattle.Enter(Game).RunToStart();
        var analytics = Game.Get<FirebaseAnalyticsIntegrationService>();
        // The method is bound by its name, so renaming it fails here only at run time. A delegate
        // made beforehand also keeps the cost of reflection out of the measured loop.
        var update = (Action)Delegate.CreateDelegate(typeof(Action), analytics, "OnUpdate");
        // Lets the battle run before the measurement, so that work done only on the first updates
        // is not counted.
        Game.RunFor(2);

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (int frame = 0; frame < 1000; frame++)
                update();
        }));

        battle.Leave();
        Assert.Equal("battle 1 50", Assert.Single(Events("performance")).Values("perf_context", "level_count", "avg_fps"));
    }

    [Fact]
    public void Leaving_a_battle_reports_its_kills_and_no_reward()
    {
        var battle = RunningBattle.Enter(Game).RunToStart();
        foreach (var enemy in battle.Enemies.Take(2))
            battle.Destroy(enemy, battle.OwnVehicle!);
        Game.RunFor(2);

        battle.Leave();

        Assert.Equal("leave fled 2 1", Assert.Single(Events("level_finish")).Values("result", "result_reason", "kills", "place"));
        Assert.Equal("", Assert.Single(Events("level_finish_stats"))["reward"]);
        // The comparison starts above 200 to leave out the steps of the start, 101 to 110.
        Assert.Equal([201, 202, 204, 205, 241, 251], Funnel.Where(step => step is > 200 and not (203 or 240)));
    }
}
