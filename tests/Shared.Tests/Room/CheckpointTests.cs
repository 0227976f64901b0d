/*
 * Plays matches in a hosted room and checks how checkpoints are captured, lost and paid for. Tests
 * move players in and out, advance the room's clock by hand and then read the snapshots. Player 0
 * belongs to team 0 and player 1 to team 1. A team alone in a checkpoint moves it by 20 a second,
 * and at 100 owns it.
 */
using Brakmoor.Testing.Room;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Shared.Tests.Room;

public sealed class CheckpointTests
{
    private const int Nobody = TeamConstants.NeutralTeam;

    /// <summary>Each character is one second: who is inside (team 0, team 1, both, nobody).</summary>
    [Theory]
    [InlineData("0000", Nobody, 80, 0)]
    [InlineData("00000", 0, 100, 0)]
    [InlineData("00000---", 0, 100, 3)]
    [InlineData("000--", Nobody, 20, 0)]
    [InlineData("000bbb", Nobody, 60, 0)]
    [InlineData("00111", Nobody, 20, 0)]
    [InlineData("00000bb", 0, 100, 2)]
    [InlineData("000001111", 0, 20, 0)]
    [InlineData("0000011111", Nobody, 0, 0)]
    [InlineData("000001111111111", 1, 100, 0)]
    [InlineData("00000111--0", 0, 60, 3)]
    public void A_checkpoint_is_captured_only_by_a_team_that_is_alone_in_it(string seconds, int owner, int progress, float firstTeamPoints)
    {
        var room = HostedRoom.InGame();
        foreach (char inside in seconds)
        {
            for (int player = 0; player < 2; player++)
            {
                // Both players leave and enter anew before the clock moves, so no time passes
                // between and each character alone decides who is inside.
                room.Exit(player);
                if (inside == 'b' || inside == '0' + player)
                    room.Enter(player);
            }

            room.Time.Advance(1000);
        }

        var checkpoint = room.State.CheckpointSnapshots![0];
        // In "00000111--0" team 0 captures with 100, the enemy takes it to 40, it holds while
        // empty, and the owner adds 20, giving 60. Points come in the seconds when the enemy is
        // not alone inside: 3. Without an owner, progress falls by 20 while empty, so "000--" ends
        // at 20.
        Assert.Equal((owner, progress, firstTeamPoints), ((int)checkpoint.OwningTeam!, checkpoint.PointsAmount, room.Points()[0]));
    }

    [Fact]
    public void An_enter_that_arrives_after_the_death_captures_nothing()
    {
        var room = HostedRoom.InGame();
        room.Kill(0, 1);

        room.Enter(1, checkpoint: 0);
        room.Time.Advance(2000);

        // Had the dead player counted, two seconds would have given 40.
        Assert.Equal(0, room.State.CheckpointSnapshots![0].PointsAmount);
    }

    [Theory]
    [InlineData("dies")]
    [InlineData("leaves the room")]
    [InlineData("says that it is in none")]
    public void A_player_leaves_every_checkpoint_when_it(string what)
    {
        var room = HostedRoom.InGame();
        room.Enter(1, checkpoint: 0);
        // The player is in two checkpoints at once, so leaving has to clear both; a null
        // checkpoint means that it is in none.
        room.Enter(1, checkpoint: 2);

        if (what == "dies")
            room.Kill(0, 1);
        else if (what == "leaves the room")
            room.Leave(1);
        else
            room.Exit(1, checkpoint: null);

        room.Time.Advance(1000);
        Assert.All(room.State.CheckpointSnapshots!, checkpoint => Assert.Equal(0, checkpoint.PointsAmount));
    }

    [Fact]
    public void Players_who_captured_a_checkpoint_share_its_points_wherever_they_are()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 6 });
        room.Enter(0);
        room.Enter(2);
        room.Time.Advance(5000);
        room.Exit(0);
        room.Enter(4);

        room.Time.Advance(4000);

        // Players 0 and 2 make the capture, and the four points of the next four seconds are split
        // between them. Player 0 is paid though it has left, while player 4, who came after the
        // capture, gets nothing.
        Assert.Equal([2, 0, 2, 0, 0, 0], room.State.PlayerPerformanceSnapshots!.Select(player => player.Points));
    }

    [Fact]
    public void The_charge_that_reaches_the_limit_wins_and_adds_no_capture_points()
    {
        var room = HostedRoom.InGame(new MatchPlan { StartPoints = 950, ChargeAmount = 20 });
        room.Enter(1);

        room.Time.Advance(20_000);

        Assert.Equal((GameEndReason.CheckpointsWin, 1), room.End());
        // 950 and the 30 capture points make 980. The winning charge of 20 lifts Points to 1000
        // but leaves CapturePoints at 30.
        Assert.Equal(new TeamPointsSnapshot { Id = 1, Points = 1000, CapturePoints = 30 }, room.State.TeamPointsSnapshots![1]);
    }
}
