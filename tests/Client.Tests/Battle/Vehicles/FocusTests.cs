namespace Brakmoor.Client.Tests.Battle.Vehicles;

public sealed class FocusTests : FieldTest
{
    /// <summary>Degrees to the right of the view, metres from the camera, and the expected result.</summary>
    [Theory]
    [InlineData(0, 50, true, true)]
    [InlineData(2.5f, 50, true, true)]
    [InlineData(-6, 50, true, false)]
    [InlineData(2, 200, true, true)]
    [InlineData(11, 50, false, false)]
    [InlineData(0, 310, false, false)]
    public void The_player_locks_on_near_the_crosshair_and_aims_at_what_is_under_it(float angle, float distance, bool locks, bool aims)
    {
        var focus = Enter(Me).FocusController!;

        var enemy = Enter(Enemy, InView(angle, distance));

        Assert.Equal((locks, aims), (focus.FocusedTarget == enemy, focus.AimIsValid));
    }

    [Fact]
    public void Neither_allies_nor_the_invisible_are_locked_on_to()
    {
        var focus = Enter(Me).FocusController!;
        Enter(Ally, InView(0, 30));
        Enter(Enemy, InView(0, 50)).IsInvisible = true;

        Step();

        Assert.Null(focus.FocusedTarget);
    }

    [Fact]
    public void The_enemy_under_the_crosshair_takes_the_focus_from_a_nearer_one_behind_a_wall()
    {
        var focus = Enter(Me).FocusController!;
        AddBox(InView(4, 30) + Vector3.UnitY * 3, new(3.4f, 6, 0.2f)).Layer = Layers.DamageObstacle;
        Enter(Enemy, InView(4, 40));
        Assert.False(focus.FocusedTargetVisible);

        var far = Enter(Guest, InView(-1, 120));

        Assert.Equal((far, true), (focus.FocusedTarget, focus.FocusedTargetVisible));
    }

    [Fact]
    public void An_enemy_behind_low_cover_is_aimed_at_by_its_tower()
    {
        var focus = Enter(Me).FocusController!;
        AddBox(InView(0, 46), new(10, 3.2f, 0.5f)).Layer = Layers.DamageObstacle;

        var enemy = Enter(Enemy, InView(0, 50));

        Assert.True(focus.FocusedTargetVisible);
        Assert.Near(enemy.AimTransforms![0].Position, focus.TargetAimPoint!.Value, 0.05f);
    }

    [Fact]
    public void The_weapons_follow_the_view_and_rise_to_a_target_until_it_dies()
    {
        var changes = Listen<FocusTargetChanged>();
        var vehicle = Enter(Me);
        Camera.SetCurrentTargetRotation(Vector3.UnitX);
        World.Run(0.5f);
        Assert.Near(Vector3.UnitX, vehicle.FocusPivot.Forward, 0.02f);

        AddBox(new(40, 8, 0), new(6, 1, 6));
        var enemy = Enter(Enemy, new(40, 9, 0));
        World.Run(0.5f);
        Assert.Near((enemy.FocusPosition - vehicle.FocusPivot.Position).Normalized(), vehicle.FocusPivot.Forward, 0.02f);

        ReportHealth(enemy.Id, 0);
        World.Run(0.5f);
        Assert.Near(Vector3.UnitX, vehicle.FocusPivot.Forward, 0.02f);
        Assert.Equal([enemy, null], changes.Select(change => change.NewTarget));
    }

    [Fact]
    public void The_focus_ends_with_the_players_vehicle()
    {
        var updates = Listen<FocusTargetUpdated>();
        var vehicle = Enter(Me);
        Enter(Enemy, InView(0, 50));

        ReportHealth(vehicle.Id, 0);
        Step();

        Assert.Null(updates[^1].Target);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bot_needs_two_seconds_to_notice_a_far_enemy_and_must_see_it(bool isHidden)
    {
        if (isHidden)
            AddBox(new(0, 0, 70), new(20, 20, 1)).Layer = Layers.DamageObstacle;
        var enemy = Enter(Guest, new(0, 0, 150));
        var focus = Enter(Ally).FocusController!;

        World.Run(1.9f);
        Assert.Null(focus.FocusedTarget);

        World.Run(0.2f);
        Assert.Equal(isHidden ? null : enemy, focus.FocusedTarget);
    }

    [Fact]
    public void A_bot_is_aimed_by_whichever_client_is_the_master()
    {
        var (bot, own) = (Enter(Ally, new(9, 0, 0)).FocusController!, Enter(Me).FocusController!);

        Bus.FireSignal(new CurrentClientMasterStateChangedSignal(Master: false));
        Assert.IsType<ExternalFocusProcessor>(bot.FocusProcessor);
        Assert.IsType<PlayerFocusProcessor>(own.FocusProcessor);

        Bus.FireSignal(new CurrentClientMasterStateChangedSignal(Master: true));
        Assert.IsType<BotFocusProcessor>(bot.FocusProcessor);
    }

    [Fact]
    public void Aiming_and_following_allocate_nothing()
    {
        var focus = Enter(Me).FocusController!;
        Enter(Ally, InView(-20, 30));
        Enter(Enemy, InView(0, 50));
        Enter(Guest, InView(5, 60));
        World.Run(3);

        Assert.Equal(0, Allocations.Of(() => World.Run(3)));
        Assert.NotNull(focus.FocusedTarget);
    }

    private Vector3 InView(float angle, float distance) =>
        Camera.Transform.Position.Flat() + Quaternion.Yaw(angle).Rotate(new(0, 0, distance));
}
