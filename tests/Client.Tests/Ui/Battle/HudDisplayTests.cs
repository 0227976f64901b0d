/*
 * Checks what the HUD shows during a battle: hits, the kill feed, names, the clock and the markers
 * of control points. The cases arrange the world directly, by teleporting vehicles, moving the
 * marker providers or firing signals, and then let the game run before they read words and screen
 * rectangles, since markers glide and notices fade over time. Hit and Replace are the shared
 * helpers; a service is replaced before the widget that is to use it is added.
 */
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogicClient.Gameplay.Time;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class HudDisplayTests : HudTest
{
    private SignalBus Bus => Game.Get<SignalBus>();

    private KillAnnouncerWidget Feed => Game.Get<GameOverlay>().SceneObject.GetBelow<KillAnnouncerWidget>()!;

    [Fact]
    public void A_hit_shows_on_the_crosshair_and_as_a_number_and_only_the_players_own_does()
    {
        var enemy = Enemies[0];
        // Places the enemy 12 units straight ahead, where the player's aim meets it.
        enemy.Rigidbody.Teleport(Own.CenterPosition + Own.Transform.Forward * 12 + Vector3.UnitY, Own.Transform.Rotation);
        // The enemy hits first, so that the idle crosshair and the missing number show that damage
        // taken causes neither.
        Hit(enemy, Own, 100);
        Assert.Equal(Own.NormalizedHealthRaw, Hud.LocalHealthBarWidget.Bar.Value);
        Assert.True(Own.NormalizedHealthRaw < 1);
        Assert.Equal(0, Hud.Crosshair.HitFeedback.Progress);
        Assert.Empty(Shown<DamageNumber>());

        Hit(Own, enemy, 123.9f);
        Assert.True(Hud.Crosshair.HitFeedback.Progress > 0);
        // The fraction is cut off, not rounded: 123.9 reads "123".
        Assert.Equal("123", Assert.Single(Shown<DamageNumber>()).Value);
        Assert.True(Assert.Single(Shown<TargetFrame>()).WillHit);
        Assert.Contains(Shown<NameMark>(), mark => WordsOn(mark).Contains($"{enemy.OwnerNickname} [bot]"));

        Game.RunFor(1);
        Assert.Empty(Shown<DamageNumber>());
    }

    [Fact]
    public void The_numbers_of_a_burst_stand_one_above_the_other()
    {
        var enemy = Enemies[0];
        enemy.Rigidbody.Teleport(Own.CenterPosition + Own.Transform.Forward * 12 + Vector3.UnitY, Own.Transform.Rotation);
        // Each hit runs the game for six steps, so the burst takes 72, and at its end exactly
        // three numbers are to be seen.
        for (int hit = 0; hit < 12; hit++)
            Hit(Own, enemy, 10);

        float[] heights = [.. Shown<DamageNumber>().Select(number => number.Box.LocalPosition.Y).Order()];
        Assert.Equal(3, heights.Length);
        // Pairs each sorted height with the next one; a gap above the size of the text keeps the
        // numbers from overlapping.
        Assert.All(heights.Zip(heights[1..]), pair => Assert.True(pair.Second - pair.First > TextStyles.Heading.Size));
    }

    [Fact]
    public void The_kill_feed_keeps_the_newest_three_for_some_seconds()
    {
        // The third name contains markup, which has to appear as plain characters.
        foreach (string victim in (string[])["a", "b", "<b>c</b>"])
            Feed.ShowAnnounce("x", allyKill: false, victim);
        var enemy = Enemies[0];
        Battle.Destroy(enemy, Own);
        Game.RunFor(1);
        // Four kills have been announced and three remain, the newest first, so "a" has dropped
        // out.
        Assert.Equal([Own.OwnerNickname, enemy.OwnerNickname, "x", "<b>c</b>", "x", "b"], WordsOn(Feed));
        // The three earlier announcements went only to the feed, so the real kill still counts as
        // the first of the battle.
        Assert.Equal([TextOf("Game/UI/Streak/FirstBlood")], WordsOn(Shown<KillStreakAnnouncerWidget>().Single()));

        Game.RunFor(5);
        Assert.Empty(WordsOn(Feed));
    }

    [Fact]
    public void The_marker_of_a_point_glides_into_the_hud_while_the_player_takes_it()
    {
        var points = Game.Get<CheckpointsService>();
        var marker = Shown<ControlPointMarkerWidget>().Single(widget => WordsOn(widget).Contains("A"));
        var slot = Hud.ControlPointExtentionWidget.ControlPointPivot.Box;
        // Without their controllers the bots cannot drive to the point and disturb the capture.
        foreach (var bot in Game.World.FindAll<BotAIController>())
            bot.RemoveComponentNow();

        Own.Rigidbody.Teleport(points.CheckPointsData[0].View.Transform.Position + new Vector3(3, 1.5f, 0), Own.Transform.Rotation);
        Game.RunFor(1);
        Assert.True(slot.ScreenRect.Contains(marker.Box.ScreenRect.Centre));

        // Two seconds after the point has changed hands the marker has to be out of the slot and
        // faded out, which leaves it to the small mark to show the owner.
        Game.RunUntil(() => points.GetCheckpointInfo(0).OwnerTeam == Own.TeamIndex).RunFor(2);
        Assert.False(slot.ScreenRect.Contains(marker.Box.ScreenRect.Centre));
        Assert.InRange(marker.SceneObject.Require<CanvasGroup>().Alpha, 0, .01f);
        var mark = Hud.CheckpointsWidget.SceneObject.AllBelow<PointMark>()[0];
        Assert.Equal((Hue.Ally, 1), (mark.Team, mark.Taken));
        Assert.Equal([TextOf("Game/UI/Point/Taken", "A")], WordsOn(Shown<CaptureAnnouncerWidget>().Single()));
    }

    [Fact]
    public void Points_behind_the_player_rest_at_the_sides_without_covering_each_other()
    {
        // At about 20 degrees for a travel of 160, this turns the view by some 125 degrees.
        Hands.MoveMouseBy(new Vector2(1000, 0));
        Game.RunFor(2);

        var screen = new Rect(0, 0, Game.World.Screen.Size.X, Game.World.Screen.Size.Y);
        Rect[] signs = [.. Shown<ControlPointMarkerWidget>().Select(marker => marker.Box.ScreenRect)];
        Assert.Equal(3, Shown<PivotedArrowWidget>().Count);
        Assert.All(signs, sign => Assert.True(screen.Contains(sign)));
        // Each sign is compared with the whole list, itself included, so exactly one match means
        // that no other sign is closer than its height.
        Assert.All(signs, sign => Assert.Single(signs, other => Vector2.Distance(sign.Centre, other.Centre) < sign.Height));
    }

    [Fact]
    public void Distances_to_points_can_be_read_at_the_sides_while_the_view_turns_fast()
    {
        for (int frame = 0; frame < 300; frame++)
        {
            // Turns 150 frames one way and 150 back, checking after each frame, so that an overlap
            // that lasts a single frame fails too.
            Hands.MoveMouseBy(new Vector2(frame < 150 ? 30 : -30, 0));
            Game.Step();
            Rect[] notes = [.. Shown<DistanceNote>().Select(note => note.Box.ScreenRect)];
            // A note overlaps itself, so a single match means that it overlaps no other.
            Assert.All(notes, note => Assert.Single(notes, note.Overlaps));
        }
    }

    [Fact]
    public void The_markers_of_two_points_in_line_stand_side_by_side()
    {
        var points = Game.Get<CheckpointsService>().CheckPointsData;
        // Both points lie on one line from the player, 60 and 90 units ahead, and would otherwise
        // be drawn on nearly the same spot.
        foreach (var (index, metres) in new[] { (0, 60), (1, 90) })
        {
            var sign = points[index].View.SceneObject.GetBelow<ControlPointMarkerProvider>()!;
            sign.Transform.Position = Own.CenterPosition + Own.Transform.Forward * metres;
        }

        Game.RunFor(1);

        Rect[] signs = [.. Shown<ControlPointMarkerWidget>().Select(marker => marker.Box.ScreenRect)];
        Assert.All(signs, sign => Assert.Single(signs, other => Vector2.Distance(sign.Centre, other.Centre) < sign.Height));
    }

    // Of the whole column of light, the nearest piece is high above and all but beside the lens.
    [Fact]
    public void The_marker_of_a_point_behind_rests_at_its_side_while_the_view_tilts_up()
    {
        var point = Game.Get<CheckpointsService>().CheckPointsData[1].View.SceneObject.GetBelow<ControlPointMarkerProvider>()!.Transform;
        var marker = Shown<ControlPointMarkerWidget>().Single(widget => WordsOn(widget).Contains("B")).Box;
        Game.Get<GameCameraBehaviour>().DefaultCameraData.CollisionOffset.LocalEulerAngles = new(-23, 0, 0);
        // In the vehicle's own directions the point is 47 to the left, 31 up and 12.7 behind.
        point.Position = Own.CenterPosition + Own.Transform.Rotation.Rotate(new Vector3(-47, 31, -12.7f));

        Game.RunFor(1);

        // The left quarter of the screen, which is the side on which the point lies.
        Assert.InRange(marker.ScreenRect.Centre.X, 0, Game.World.Screen.Size.X / 4);
    }

    /// <summary>
    /// Each row holds the difference in height and the angle of the arrow, 90 for up and -90 for
    /// down. A difference of 2 is still the same floor and shows no arrow.
    /// </summary>
    [Theory, InlineData(11, 90), InlineData(-11, -90), InlineData(2, null)]
    public void An_arrow_tells_that_a_point_is_on_another_floor(float above, int? direction)
    {
        var point = Game.Get<CheckpointsService>().CheckPointsData[1].View.SceneObject.GetBelow<ControlPointMarkerProvider>()!.Transform;
        // The provider stands at the top of the column, so MarkerHeight is added to make a
        // difference of 0 mean level ground.
        point.Position = Own.CenterPosition + Own.Transform.Forward * 40 + Vector3.UnitY * (ControlPointView.MarkerHeight + above);

        Game.RunFor(1);

        var note = Shown<ControlPointMarkerWidget>().Single(widget => WordsOn(widget).Contains("B")).SceneObject.GetBelow<DistanceNote>()!;
        var arrow = note.SceneObject.Parent!.GetBelow<Icon>();
        // Wrapping gives the angle a sign, so that an arrow pointing down compares as -90 and not
        // as 270.
        Assert.Equal(direction, arrow == null ? null : (int)MathF.Round(MathX.WrapAngle(arrow.Box.LocalEulerAngles.Z)));
    }

    [Fact]
    public void The_marker_of_a_near_point_stands_on_its_column_of_light()
    {
        var point = Game.Get<CheckpointsService>().CheckPointsData[1].View.SceneObject.GetBelow<ControlPointMarkerProvider>()!.Transform;
        var marker = Shown<ControlPointMarkerWidget>().Single(widget => WordsOn(widget).Contains("B")).Box;
        point.Position = Own.CenterPosition + Own.Transform.Rotation.Rotate(new Vector3(12, ControlPointView.MarkerHeight, 12));

        Game.RunFor(1);

        var camera = Game.World.Stage.MainCamera!;
        // Projects 200 places from the top of the column downwards onto the screen; the marker may
        // stand at any height of it, but within 8 of one of them.
        var column = Enumerable.Range(0, 200)
            .Select(part => camera.WorldToViewport(point.Position - Vector3.UnitY * ControlPointView.MarkerHeight * part / 200))
            .Select(place => place.XY() * Game.World.Screen.Size);
        Assert.Contains(column, place => Vector2.Distance(place, marker.ScreenRect.Centre) < 8);
    }

    [Fact]
    public void The_time_goes_on_while_the_hud_is_hidden()
    {
        var time = Shown<GameTimeWidget>().Single();
        Assert.Equal(["10:00"], WordsOn(time));

        Hud.IsActive = false;
        Game.RunFor(2);
        Hud.IsActive = true;
        Game.RunFor(1);
        // Two seconds hidden and one shown make three, so a clock that had stopped while hidden
        // would read 9:59.
        Assert.Equal(["9:57"], WordsOn(time));
    }

    [Fact]
    public void A_marker_slips_below_a_notice_and_comes_back_after_it()
    {
        var point = Game.Get<CheckpointsService>().CheckPointsData[1].View.SceneObject.GetBelow<ControlPointMarkerProvider>()!;
        var marker = Shown<ControlPointMarkerWidget>().Single(widget => WordsOn(widget).Contains("B")).Box;
        // As far up as ahead, so 45 degrees above the player, which brings the marker to where
        // notices appear.
        point.Transform.Position = Own.CenterPosition + (Own.Transform.Forward + Vector3.UnitY) * 100;
        Game.RunFor(1);
        var place = marker.ScreenRect;

        Bus.FireSignal(new CheckpointCaptureScoredSignal(CheckpintId: 0, []));
        Game.RunFor(1);
        var notice = Shown<Banner>().Single().Box.ScreenRect;
        // The notice has to cover the marker's earlier place, or the marker would have no reason
        // to move.
        Assert.True(notice.Intersect(place) is { Width: > 0, Height: > 0 });
        // Screen heights grow upwards, so a top at or under the notice's bottom means that the
        // marker is below it.
        Assert.True(marker.ScreenRect.Top <= notice.Bottom);

        Game.RunUntil(() => marker.ScreenRect.Top > notice.Bottom + 20, seconds: 4);
    }

    [Fact]
    public void A_far_enemy_shows_its_name_while_it_hits_the_player()
    {
        Hands.MoveMouseBy(new Vector2(200, 0));
        Game.RunFor(1);
        // The list is fixed before the hits, because they change which names are shown and so
        // would change the selection.
        var far = Enemies.Where(enemy => enemy.SceneObject.GetBelow<VehicleStatusMarkerProvider>()!.Visible && !IsNamed(enemy)).ToList();
        far.ForEach(enemy => Hit(enemy, Own, 1));
        Assert.Contains(far, IsNamed);   // the others have no room for theirs

        bool IsNamed(VehicleController vehicle) => WordsOn(Hud).Contains($"{vehicle.OwnerNickname} [bot]");
    }

    [Fact]
    public void The_longest_names_leave_the_score_uncovered()
    {
        Feed.ShowAnnounce(new string('W', 20), allyKill: true, new string('M', 20));
        Game.RunFor(.5f);
        // Wide letters stretch the line to the left, towards the score; its left edge has to stay
        // right of the strip.
        Assert.True(Feed.SceneObject.AllBelow<KillLine>().Single().Box.ScreenRect.Left > Shown<ScoreStrip>().Single().Box.ScreenRect.Right);
    }

    [Fact]
    public void Without_any_health_the_bar_is_empty()
    {
        // The share of a maximum of zero has no defined value, and the bar has to show 0 for it.
        Own.MaxHealth = 0;
        Hud.LocalHealthBarWidget.SetTarget(Own);
        Assert.Equal(0, Hud.LocalHealthBarWidget.Bar.Value);
    }

    [Fact]
    public void A_map_with_fewer_control_points_shows_fewer_signs()
    {
        // Replaced before the new widget is added, so that it finds two points and shows only "A"
        // and "B".
        Replace(new CheckpointsSettings { Datas = [.. Game.Get<CheckpointsSettings>().Datas.Take(2)] });
        var signs = Hud.SceneObject.AddChild(new CheckpointsWidget());
        Game.Step();
        Assert.Equal(["A", "B"], WordsOn(signs));
    }

    [Fact]
    public void The_time_stands_at_the_whole_duration_until_the_room_has_named_the_end()
    {
        // A fresh service, supplied by the container with what it needs but not yet told when the
        // battle ends, so the clock must not run down.
        var clock = new TimeService();
        Game.Container.BuildUp(clock);
        Replace(clock);
        var time = Hud.SceneObject.AddChild(new GameTimeWidget());
        Game.RunFor(2);
        Assert.Equal(["10:00"], WordsOn(time));
    }

    /// <summary>
    /// Reports damage through the bus without firing a weapon, then runs six steps so that the HUD
    /// can react before the caller looks.
    /// </summary>
    private void Hit(VehicleController shooter, VehicleController target, float damage)
    {
        Bus.FireSignal(new ApplyDamageRawSignal(shooter.Id, target, new DamageDescriptor(damage, IsCritical: false), WeaponId: null));
        Game.Step(6);
    }

    /// <summary>
    /// T has to be the type under which the service was registered, since both the removal and the
    /// new registration go by it.
    /// </summary>
    private void Replace<T>(T service) where T : class
    {
        Game.Container.Unregister(typeof(T));
        Game.Container.RegisterInstance(service);
    }
}
