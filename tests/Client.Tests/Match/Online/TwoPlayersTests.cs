using Brakmoor.Shared.Matchmaking;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Client.Tests.Match.Online;

public sealed class TwoPlayersTests : OnlineTest
{
    [Theory]
    [InlineData(150, 0, 3)]
    [InlineData(300, 10, 8)]
    public void Two_players_meet_see_the_same_fight_and_agree_on_its_end(int pingMs, int lossPercent, float maxError)
    {
        Host.FrameLength = FrameLengths.Uneven(seed: 1);
        Guest.FrameLength = FrameLengths.Uneven(seed: 2);
        Online.Games.ForEach(game => NetworkOf(game).Set(pingMs / 2, lossPercent));
        var battles = Online.StartBattle(MakeShort);
        var (host, guest) = (battles[0], battles[1]);
        Assert.Equal(10, guest.Match.PlayersData.Count(player => player.IsBot));

        List<float> errors = [];
        for (int frame = 0; frame < 1000 && !host.State.GameEnded; frame++)
        {
            Online.Step();
            errors.AddRange(host.Vehicles.Select(real => Vector3.Distance(real.CenterPosition, CopyOf(real, guest).CenterPosition)));
        }

        DestroyEnemyBots(guest);
        Online.RunUntil(() => host.State.GameEnded && guest.State.GameEnded);

        Assert.InRange(errors.Order().ElementAt(errors.Count * 95 / 100), 0, maxError);
        Assert.Equal((GameEndReason.CheckpointsWin, host.State.WinnerTeamIndex), (guest.State.GameEndReason, guest.State.WinnerTeamIndex));
    }

    [Fact]
    public void When_the_master_quits_the_bots_fight_on_at_the_guest_without_their_old_triggers()
    {
        var battles = Online.StartBattle(match =>
        {
            MakeShort(match);
            foreach (var bot in match.PlayersData.Where(player => player.IsBot))
                bot.Vehicles[0].Weapons = [new WeaponData { WeaponId = "weapon_nocturne", Tier = 1, UpgradeLevel = 1 }];
        });
        var guest = battles[1];
        VehicleController[] bots = [.. guest.Vehicles.Where(vehicle => Guest.Get<GameQueryService>().IsBot(vehicle.OwnerUserId!))];
        foreach (var bot in bots)
            CopyOf(bot, battles[0]).WeaponsController!.SetAllWeaponsShooting(true);
        Online.RunUntil(() => bots.Any(bot => bot.WeaponsController!.Shooting));

        Online.Quit(Host);
        Online.RunUntil(() => bots[0].IsLocallyControlled, seconds: 3);
        Online.Step();

        Assert.DoesNotContain(bots, bot => bot.WeaponsController!.Shooting && bot.FocusController!.FocusedTarget == null);
        Online.RunFor(5);
        Assert.Contains(bots, bot => bot.Speed > 5);

        DestroyEnemyBots(guest);
        Online.RunUntil(() => guest.State.GameEnded);
        Assert.Equal(GameEndReason.CheckpointsWin, guest.State.GameEndReason);
    }

    [Fact]
    public void A_bot_takes_the_seat_of_a_player_who_quits_before_the_room_exists()
    {
        NetworkOf(Host).Set(lagMs: 500, lossPercent: 0);
        Online.Search(Guest, startsMatch: false);
        Online.Stalled.Add(Guest);
        Online.Search(Host, startsMatch: true);

        Online.QuitBeforeRoomOpens(Guest);

        var battle = Online.RunToBattle(Host);
        battle.ChooseFirstVehicle();
        Online.RunUntil(() => battle.State.GameStarted && battle.Vehicles.Count == 12);
    }

    [Fact]
    public void A_host_whose_machine_is_slow_joins_the_battle_that_its_guest_has_opened()
    {
        Online.Search(Host, startsMatch: false);
        Online.Stalled.Add(Host);
        Online.Search(Guest, startsMatch: true);
        Online.RunUntil(() => Online.Services.Rooms?.RoomCount == 1);
        Online.Stalled.Clear();

        var (guest, host) = (Online.RunToBattle(Guest), Online.RunToBattle(Host));

        Assert.Equal(RecordSerializer.Serialize(guest.Match), RecordSerializer.Serialize(host.Match));
        Assert.Equal((true, false), (Guest.Get<GameQueryService>().LocalPlayerIsMaster(), Host.Get<GameQueryService>().LocalPlayerIsMaster()));
    }

    private static void MakeShort(MatchData match)
    {
        MakeDurable(match);
        match.GameModeParameter = MatchValidator.MinPointsToWin;
    }

    /// <summary>Ends a short match.</summary>
    private static void DestroyEnemyBots(RunningBattle battle)
    {
        foreach (var bot in battle.Enemies.Where(enemy => battle.Game.Get<GameQueryService>().IsBot(enemy.OwnerUserId!)).ToArray())
            battle.Destroy(bot, battle.OwnVehicle!);
    }
}
