/*
 * Checks how the checkpoint service turns enter and exit signals, deaths and room snapshots into a
 * point's state, messages to the room and announcements. The constructor sets up one point before
 * it loads the service. DriveIn enters vehicles and fires their enter signals, and ReportPoint
 * plays the part of a snapshot from the room. Results are read from Point, from Sent and from
 * signals that a test listens to before it acts.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Client.Tests.Battle;

public sealed class CheckpointTests : FieldTest
{
    private const byte Neutral = TeamConstants.NeutralTeam;

    private readonly CheckpointsService _points;

    public CheckpointTests()
    {
        var view = World.Add(new ControlPointView());
        // Far from the vehicles, which enter at x from -20 to 10, so that the signals fired by the
        // tests say who is inside.
        view.Transform.Position = new(100, 0, 0);
        World.Add(new CheckpointsSettings { Datas = [new("A", view.Transform)] });
        Container.RegisterInstance(new CheckpointsConfig { CheckpointsCapturePointsAmountMax = 100 });
        _points = Load<CheckpointsService>();
    }

    private ICheckpointInfo Point => _points.GetCheckpointInfo(0);

    [Fact]
    public void Only_vehicles_driven_here_are_reported_and_a_new_master_reports_its_bots()
    {
        ClientMatch.MasterClient = false;
        DriveIn(Me, Enemy, Guest);
        Assert.Equal([Me], ReportedInside());

        Sent.Clear();
        ClientMatch.MasterClient = true;
        Bus.FireSignal(new CurrentClientMasterStateChangedSignal(Master: true));
        // Guest is missing because another client drives that vehicle. Me is reported again, since
        // the list was cleared before the change of master.
        Assert.Equal([Me, Enemy], ReportedInside());
    }

    [Fact]
    public void An_enemy_counts_as_inside_until_the_last_one_has_left_or_died()
    {
        var enemies = DriveIn(Enemy, Guest);

        ReportHealth(enemies[0].Id, 0);
        // The death has already taken this vehicle off the point. If its exit counted as well, the
        // point would look empty while the second enemy still stands there.
        Bus.FireSignal(new VehicleCheckpointExitSignal(0, enemies[0]));
        Assert.True(Point.EnemyVehicleInside);

        Bus.FireSignal(new VehicleCheckpointExitSignal(0, enemies[1]));
        Assert.False(Point.EnemyVehicleInside);
        Assert.Empty(Sent.OfType<VehicleCheckpointExit>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_ring_shows_a_capture_going_on_and_then_fades_to_the_owners_colour(byte team)
    {
        var ring = World.Find<ControlRing>()!;
        var neutral = ring.Colour;
        ReportPoint(owner: Neutral, defender: team, progress: 40);
        World.Run(1);
        // 40 of the configured 100 points give 0.4, and the colour stays neutral as long as nobody
        // owns the point.
        Assert.Equal((neutral, 0.4f), (ring.Colour, ring.Progress));

        var owners = team == 0 ? Hue.OwnTeam : Hue.OtherTeam;
        ReportPoint(owner: team, defender: team, progress: 100);
        World.Run(0.2f);
        // After 0.2 s the colour must lie between the two, which shows a fade and not a jump.
        Assert.DoesNotContain(ring.Colour, (Colour[])[neutral, owners]);
        World.Run(3);
        Assert.Equal((owners, 1f), (ring.Colour, ring.Progress));
    }

    [Fact]
    public void A_capture_is_announced_once_with_those_of_the_team_who_stand_inside()
    {
        var (scored, own) = (Listen<CheckpointCaptureScoredSignal>(), Listen<CheckpointCapturedByLocalPlayerSignal>());
        DriveIn(Me, Enemy);
        Enter(Ally, new(-20, 0, 0));

        ReportPoint(owner: 0, defender: 0, progress: 100);
        // The owner is the same as before, so this lower progress must update the figures without
        // a second announcement.
        ReportPoint(owner: 0, defender: 0, progress: 80);
        Assert.Equal((0.8f, 1), (Point.CaptureProgressNormalized, _points.GetControlledCount(0)));

        // The point loses its owner here, which is no capture. Its colour then follows the
        // defending team, 1, although the owner is neutral.
        ReportPoint(Neutral, defender: 1, progress: 20);
        Assert.Equal((Neutral, 1), (_points.CheckPointsData[0].OwnerTeamIndex, Point.TeamColor));
        // Enemy is inside but in the other team, and Ally is in the team but never drove in, so
        // only Me took part.
        Assert.Equal([(0, Me)], Assert.Single(scored).ParticipantPlayerIds);
        Assert.Single(own);
    }

    private VehicleController[] DriveIn(params string[] players)
    {
        // Ten units apart, so that the vehicles do not overlap. The signals follow once all of
        // them have entered.
        VehicleController[] vehicles = [.. players.Select((player, place) => Enter(player, new(10 * place, 0, 0)))];
        foreach (var vehicle in vehicles)
            Bus.FireSignal(new VehicleCheckpointEnterSignal(0, vehicle));
        return vehicles;
    }

    private IEnumerable<string> ReportedInside() =>
        Sent.OfType<VehicleCheckpointEnter>().Select(message => Query.IdConverter.GetStringPlayerId(message.PlayerByteId));

    private void ReportPoint(byte owner, byte defender, int progress) => Bus.FireSignal(
        new CheckpointSnapshotUpdateSignal(new() { Id = 0, OwningTeam = owner, DefendingTeam = defender, PointsAmount = progress }));
}
