using Brakmoor.Client.App;
using Brakmoor.Client.Ui.Framework;
using Common.Network;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Tests.Match;

public sealed class BrokenRoadTests : WholeGameTest
{
    private SignalBus Bus => Game.Get<SignalBus>();

    [Theory]
    [InlineData((byte)SceneType.Menu, GameModes.CheckPoints, "not a battle map")]
    [InlineData(99, GameModes.CheckPoints, "not a battle map")]
    [InlineData((byte)SceneType.LumberMill, GameModes.DeadlyFight, "game mode 1 SynchronizationService not implemented")]
    public void A_match_that_cannot_be_played_is_left(byte map, byte mode, string cause)
    {
        Game.ChangeNextMatch(match => (match.GameMapIndex, match.GameModeIndex) = (map, mode));

        AssertLeadsToMenu(cause);
    }

    [Fact]
    public void A_room_that_never_tells_its_time_is_given_up()
    {
        Bus.Subscribe<JoinedRoomSignal>(_ => Game.Get<IGameServer>().Disconnect(), this);

        AssertLeadsToMenu("Waited in vain for the room's time.");
    }

    [Fact]
    public void A_room_that_falls_silent_while_the_map_loads_is_given_up()
    {
        OnceInRoom(() => Game.Get<IGameServer>().Disconnect());

        AssertLeadsToMenu("Waited in vain for the other players.");
    }

    [Fact]
    public void A_room_that_is_lost_while_the_map_loads_is_given_up_and_the_next_battle_is_sound()
    {
        OnceInRoom(() =>
        {
            Game.Get<IGameServer>().Disconnect();
            Game.Get<EngineEventProvider>().CallLater(0, () => Bus.FireSignal(new RoomRejoinFailedSignal("1", "No such room")));
        });

        AssertLeadsToMenu("No such room", limitSeconds: 10);

        Bus.UnSubscribeFromAll(this);
        RunningBattle.Enter(Game).Leave();
    }

    [Fact]
    public void A_machine_that_takes_longer_over_the_map_than_the_room_waits_still_gets_its_battle()
    {
        OnceInRoom(() => Game.Time.Skip(TimeSpan.FromMinutes(2)));

        var battle = RunningBattle.Enter(Game).RunToStart();

        Game.RunUntil(() => battle.Enemies.Length == 6);
    }

    [Fact]
    public void A_room_that_is_lost_in_the_fight_is_told_of_once_and_the_battle_is_settled()
    {
        RunningBattle.Enter(Game).RunToStart();

        Bus.FireSignal(new RoomRejoinFailedSignal("1", "No such room"));
        Bus.FireSignal(new RoomRejoinFailedSignal("1", "No such room"));
        Game.RunFor(0.5f);
        Player.Click(Game.Get<ILocalization>().Get(LocalizationKeys.Ok));
        Game.RunTo(SceneType.Menu);

        Assert.False(Game.Get<UIWindowsService>().AnyWindow);
        Assert.False(Ledger.Of(Game).IsAnythingPending);
    }

    private void OnceInRoom(Action mishap) => Bus.Subscribe<SceneLoadEndSignal>(
        signal =>
        {
            if (signal.Scene == SceneType.Matchmaking)
                mishap();
        },
        this);

    private void AssertLeadsToMenu(string cause, float limitSeconds = 70)
    {
        var before = Ledger.Of(Game);

        Bus.FireSignal(new TryStartBattleSignal());
        Game.RunUntil(() => Game.World.Find<FailurePanel>() != null, seconds: limitSeconds).RunFor(1);
        Assert.Contains(cause, Assert.Single(Game.Log.TakeErrors()));
        Player.Click("Loading/ToHangar");
        Game.RunTo(SceneType.Menu);

        Assert.False(Game.Container.IsRegistred<MatchData>() || Game.Container.IsRegistred<IGameServer>());
        Assert.Equal(before, Ledger.Of(Game));
    }
}
