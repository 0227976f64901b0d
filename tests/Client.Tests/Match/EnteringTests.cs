using Brakmoor.Client.App;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Network;
using CommonProtocol.Constants;

namespace Brakmoor.Client.Tests.Match;

public sealed class EnteringTests : WholeGameTest
{
    private SignalBus Bus => Game.Get<SignalBus>();

    [Fact]
    public void Escape_and_further_requests_in_every_frame_of_the_way_lead_into_one_battle()
    {
        int matches = 0;
        Bus.Subscribe<LoadBattleSignal>(_ => matches++, this);

        do
        {
            Bus.FireSignal(new TryStartBattleSignal());
            Bus.FireSignal(new BackButtonPressedSignal());
            Assert.False(Game.Get<UIWindowsService>().AnyWindow);
            Game.Step();
        }
        while (Game.Scenes.NextSceneLoading);

        Assert.Equal((1, SceneType.LumberMill), (matches, Game.Scenes.CurrentSceneType));
    }

    [Theory]
    [InlineData(SceneType.Matchmaking)]
    [InlineData(SceneType.LumberMill)]
    public void Closing_the_game_before_everybody_has_loaded_costs_nothing(SceneType loading)
    {
        PlayerScript.Give(ItemsConstants.LeagueRating, 50);
        var before = Ledger.Of(Game);

        Bus.FireSignal(new TryStartBattleSignal());
        Game.RunUntil(() => Game.Scenes.NextScene == loading);

        Assert.Equal(before, Ledger.Of(Game.Start().RunTo(SceneType.Menu)));
    }

    [Fact]
    public void A_client_that_learns_of_the_start_a_minute_late_starts_at_once()
    {
        var battle = HearOfTheStart(millisecondsLeft: -60_000);
        Game.Step(2);

        Assert.True(battle.State.GameStarted);
    }

    [Theory]
    [InlineData(2500, "2")]
    [InlineData(900, null)]
    public void The_countdown_shows_the_whole_seconds_to_the_start(int millisecondsLeft, string? shown)
    {
        HearOfTheStart(millisecondsLeft);

        Assert.Equal(shown, Game.World.Find<StartGameCountdownController>()?.SceneObject.AllBelow<Title>()[0].Value);
    }

    [Fact]
    public void A_list_that_was_abandoned_while_entering_a_room_stays_out_of_the_next_attempt()
    {
        Queue<Task> answers = new([new WaitForSignalTask<PlayerLoadedSignal>(), new WaitForSignalTask<JoinedRoomSignal>()]);
        Game.Get<TaskPlanningService>().SetScriptedTask(new PhotonTasks.EnterRoom(() => [answers.Dequeue()]));
        List<string> entered = [];
        PhotonTasks.ExecuteRoom.RunTask(() => entered.Add("abandoned"), null);
        PhotonTasks.ExecuteRoom.RunTask(() => entered.Add("next"), null);

        Bus.FireSignal(new PlayerLoadedSignal(""));
        Assert.Empty(entered);

        Bus.FireSignal(new JoinedRoomSignal());
        Assert.Equal(["next"], entered);
    }

    private RunningBattle HearOfTheStart(int millisecondsLeft)
    {
        bool hasHeard = false;
        Bus.Subscribe<TimeSnapshotUpdatedSignal>(Delay, this);
        var battle = RunningBattle.Enter(Game);
        Game.RunUntil(() => hasHeard);
        return battle;

        void Delay(TimeSnapshotUpdatedSignal time)
        {
            if (hasHeard || time.Snapshot.GameStartTimestamp is not { } start)
                return;

            hasHeard = true;
            Game.Time.Skip(TimeSpan.FromMilliseconds(start - TimeSynchronizationService.ServerTimestamp - millisecondsLeft));
        }
    }
}
