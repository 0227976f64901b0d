using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Tests.Render.Cameras;

public sealed class BattleCameraTests : GameTest
{
    private readonly GameCameraBehaviour _camera;
    private readonly Dummy _vehicle;

    public BattleCameraTests()
    {
        _camera = World.Add(new GameCameraBehaviour());
        _vehicle = World.Add(new Dummy());
        _camera.SetFocusController(_vehicle);
        _camera.SetTarget(_vehicle);
        _camera.SnapToTarget();

        var screen = new ScreenInputWidget();
        World.Add(new Canvas { Children = [screen] });
        Container.RegisterInstance(new GameInput { ScreenInputWidget = screen });
        World.Input.CapturesMouse = true;
    }

    private float Heading => _camera.LookDirection.Heading();

    private Vector3 Lens => _camera.Camera.Transform.Position;

    [Theory]
    [InlineData(30, 1)]
    [InlineData(30, 30)]
    [InlineData(144, 144)]
    public void The_same_mouse_movement_turns_the_view_equally_at_any_frame_rate(int framesPerSecond, int frames)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            World.Input.Feed.MoveMouseBy(new Vector2(720f / frames, 0));
            World.Frame(1f / framesPerSecond);
        }
        Assert.Equal(88.9f, Heading, 0.1f);

        World.Run(1);
        Assert.Equal(88.9f, Heading, 0.1f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_new_target_does_not_jerk_the_view_which_then_creeps_towards_it(int framesPerSecond)
    {
        LockOn(Lens + Quaternion.Yaw(6).Rotate(new Vector3(0, 0, 60)));

        World.Frame(1f / framesPerSecond);
        World.Frame(1f / framesPerSecond);
        Assert.InRange(Heading, 0, 0.06f);

        World.Run(3, framesPerSecond);
        Assert.InRange(Heading, 2, 2.5f);
    }

    [Fact]
    public void The_view_stays_on_a_target_that_drives_past()
    {
        var target = LockOn(new Vector3(0, 0, 40));
        for (int frame = 0; frame < 100; frame++)
        {
            target.Transform.Position += new Vector3(0.3f, 0, 0);
            Step();
        }

        Assert.Equal(0.5f, _camera.Camera.WorldToViewport(target.FocusPosition).X, 0.005f);
        Assert.Equal(0.5f, _camera.Camera.WorldToViewport(target.FocusPosition).Y, 0.02f);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_target_that_is_hidden_or_not_pointed_at_does_not_take_the_mouses_view_along(bool isSeen, bool isPointedAt)
    {
        _vehicle.FocusedTargetVisible = isSeen;
        _vehicle.AimIsValid = isPointedAt;
        var target = LockOn(new Vector3(0, 0, 40));
        Step();

        target.Transform.Position += new Vector3(5, 0, 0);
        Step();
        Assert.Equal(0, Heading);

        _vehicle.FocusedTargetVisible = _vehicle.AimIsValid = true;
        Step();
        Assert.InRange(Heading, 0, 0.03f);
    }

    [Theory]
    [InlineData(true, 54)]
    [InlineData(false, 60)]
    public void Only_a_target_that_is_seen_is_zoomed_in_on(bool isSeen, float fieldOfView)
    {
        _vehicle.FocusedTargetVisible = isSeen;
        LockOn(new Vector3(0, 0, 100));

        World.Run(3);

        Assert.Equal(fieldOfView, _camera.Camera.FieldOfView, 0.1f);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void While_the_view_tilts_up_to_a_target_the_wheels_stay_above_the_health_bar(bool isSeen)
    {
        _vehicle.FocusedTargetVisible = isSeen;
        LockOn(new Vector3(0, 11, 42));

        World.Run(3);

        Assert.InRange(_camera.Camera.WorldToViewport(_vehicle.CenterPosition - Vector3.UnitY * 1.3f).Y, 0.08f, 0.3f);
    }

    [Fact]
    public void A_target_straight_below_and_a_stopped_clock_do_no_harm()
    {
        LockOn(Lens - Vector3.UnitY);

        World.Frame(0);

        Assert.Equal(90, _camera.CameraData.TargetVerticalAngle, 0.1f);
        Assert.True(Lens.IsFinite());
    }

    [Fact]
    public void A_wall_right_behind_the_vehicle_is_not_drawn_and_brings_the_lens_only_a_little_nearer()
    {
        var wall = AddObstacle(centre: new(0, 0, -4), size: new(60, 30, 1));
        World.Run(3);
        var near = Lens;
        Assert.InRange(near.Z, -9, -7);
        Assert.False(IsDrawn(new(0, 1, -3.5f)));
        Assert.True(IsDrawn(new(0, 1, -2)));

        wall.DestroyNow();
        Step();
        Assert.InRange(Vector3.Distance(near, Lens), 0, 1.5f);

        World.Run(3);
        Assert.True(IsDrawn(new(0, 1, -3.5f)));
        Assert.Equal(_camera.Transform.Position.Z, Lens.Z, 0.01f);
    }

    [Fact]
    public void Nothing_is_left_of_a_house_between_the_lens_and_the_vehicle()
    {
        AddObstacle(centre: new(0, 0, -4), size: new(60, 30, 1));
        AddObstacle(centre: new(0, 0, -7), size: new(60, 30, 1));

        World.Run(3);

        Assert.False(IsDrawn(new(0, 1, -3.5f)));
    }

    [Fact]
    public void A_barricade_is_looked_through()
    {
        var plan = LumberMillPlan.Map with { Props = [], Breakables = [new(new(0, -3), new Barricade(7))] };
        World.Add(BreakableObjects.Create(plan));

        World.Run(3);

        Assert.InRange(Lens.Z, -13, -7);
        Assert.False(IsDrawn(new(0, 1, -3)));
    }

    // Only the sea is behind it, and at a slant it would be seen beside the vehicle.
    [Theory, InlineData(0, true), InlineData(50, false)]
    public void A_hull_is_only_looked_through_at_right_angles(float slant, bool isLookedThrough)
    {
        AddObstacle(centre: new(0, 0, -5), size: new(60, 30, 1), isHull: true);
        _camera.SetCurrentTargetRotation(Quaternion.Yaw(slant).Rotate(Vector3.UnitZ));

        World.Run(3);

        Assert.Equal(isLookedThrough, Lens.Z < -5);
        Assert.Equal(isLookedThrough, !IsDrawn(new(0, 1, -5)));
    }

    [Theory, InlineData(1), InlineData(-1)]
    public void Along_a_wall_the_lens_keeps_its_distance_and_stays_in_front(int side)
    {
        AddObstacle(centre: new(3 * side, 0, 0), size: new(1, 30, 60));
        _camera.SetCurrentTargetRotation(Quaternion.Yaw(-10 * side).Rotate(Vector3.UnitZ));

        World.Run(3);

        Assert.InRange(Lens.X * side, 0, 2);
        Assert.InRange(Lens.Z, -13, -10);
        Assert.Empty(_camera.Camera.Cuts);
    }

    // The vehicle drives behind a wall, or a quick turn of the view brings the lens there.
    [Theory]
    [InlineData(10, 0, 1)]
    [InlineData(0, -30, 2.5f)]
    public void The_camera_glides_in_front_of_a_wall_instead_of_jumping(float speed, float mouse, float maxStep)
    {
        AddObstacle(centre: new(25, 0, -5.5f), size: new(40, 30, 1));
        _vehicle.CurrentVelocity = Vector3.UnitX * speed;

        float before = 0, longestStep = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            World.Input.Feed.MoveMouseBy(new Vector2(frame < 15 ? mouse : 0, 0));
            _vehicle.Transform.Position += _vehicle.CurrentVelocity / 60;
            World.Frame(1 / 60f);
            float way = Vector3.Distance(Lens, _camera.Transform.Position);
            longestStep = MathF.Max(longestStep, MathF.Abs(way - before));
            before = way;
        }

        Assert.InRange(Lens.Z, -9, 0);
        Assert.InRange(longestStep, 0, maxStep);
    }

    [Theory]
    [InlineData(0, 0.8f)]
    [InlineData(0, 0.2f)]
    [InlineData(180, 0.8f)]
    public void In_a_hollow_the_camera_stays_above_the_slopes(float roll, float height)
    {
        static float Ground(float x, float z) => MathF.Max(0, new Vector2(x, z).Length() - 3) * 1.5f;
        World.Add(MeshCollider.Terrain(new(40), 1, Ground)).SceneObject.Layer = Layers.Terrain;
        _vehicle.Transform.SetPositionAndRotation(new Vector3(0, height, 0), Quaternion.Euler(0, 0, roll));
        World.Run(1);

        for (int frame = 0; frame < 30; frame++)
        {
            World.Input.Feed.MoveMouseBy(new Vector2(100, 0));
            Step();
            Assert.True(Lens.Y > Ground(Lens.X, Lens.Z) + 0.5f, $"The lens is at {Lens} in frame {frame}.");
        }
    }

    // A barrier, log piles right behind the vehicle and a length behind it, and a wall. The vehicle's guns are 1.3 m above its rail.
    [Theory]
    [InlineData(2.1f, 1.2f)]
    [InlineData(2.1f, 2)]
    [InlineData(5, 2.2f)]
    [InlineData(2.1f, 20)]
    public void An_obstacle_behind_the_vehicle_does_not_hide_it(float distance, float top)
    {
        AddObstacle(centre: new(0, 0, -distance - 1), size: new(12, 2 * top, 2));

        World.Run(1);

        var guns = new Vector3(0, 1.3f, 0);
        Assert.False(World.Physics.LineCast(Lens, guns, Layers.Masks.DamageObstacle, out var hit) && IsDrawn(hit.Point));
        Assert.InRange(_camera.Camera.WorldToViewport(guns).Y, 0.15f, 0.45f);
    }

    [Fact]
    public void A_pole_behind_the_vehicle_is_seen_through_and_does_not_move_the_lens()
    {
        AddObstacle(centre: new(0, 0, -3), size: new(0.4f, 20, 0.4f));

        World.Run(1);

        Assert.Equal(_camera.Transform.Position.Z, Lens.Z, 0.01f);
        Assert.InRange(_camera.Camera.WorldToViewport(Assert.NotNull(_camera.Camera.Subject)).Y, 0.35f, 0.5f);
    }

    [Fact]
    public void Under_a_low_roof_the_camera_stays_below_it()
    {
        AddObstacle(centre: new(0, 1.5f, 0), size: new(60, 0.2f, 60));

        World.Run(2);

        Assert.InRange(Lens.Y, 0, 1);
    }

    [Fact]
    public void A_second_smooth_camera_move_replaces_the_first()
    {
        var evenly = Curve.Linear((0, 0), (1, 1));
        ManualCameraTarget first = World.Add(new ManualCameraTarget()), second = World.Add(new ManualCameraTarget());
        second.Transform.SetPositionAndRotation(new Vector3(100, 0, 0), Quaternion.Yaw(40));

        _camera.SetTargetSmoothly(first, 1, evenly);
        _camera.SetTargetSmoothly(second, 4, evenly);
        World.Run(2);
        Assert.Equal(50, Lens.X, 1f);

        World.Run(2.1f);
        Assert.Equal(second.Transform.Position, Lens);
        Assert.Equal(40, _camera.Forward.Heading(), 0.01f);
    }

    [Fact]
    public void The_camera_stays_where_it_is_when_its_vehicle_is_gone()
    {
        var before = Lens;
        _vehicle.SceneObject.DestroyNow();
        World.Input.Feed.MoveMouseBy(new Vector2(300, 0));

        Step();

        Assert.Equal(before, Lens);
        Assert.Null(_camera.Camera.Subject);
    }

    [Fact]
    public void A_new_camera_shake_adds_to_the_running_one_and_never_shortens_it()
    {
        var rest = Lens;
        Bus.FireSignal(new ApplyCameraShakeSignal(0.05f, 1));
        World.Run(0.2f);
        Assert.Equal(0.12f, _camera.PostProcessController.ColorCorrection.Aberration, 0.001f);

        Bus.FireSignal(new ApplyCameraShakeSignal(0.5f, 0.2f));
        World.Run(0.4f);
        Assert.Equal(0.31f, _camera.PostProcessController.ColorCorrection.Aberration, 0.001f);
        Assert.NotEqual(rest, Lens);

        World.Run(0.5f);
        Assert.Equal(rest, Lens);
    }

    [Theory]
    [InlineData(0, 0.03125f)]
    [InlineData(0.5f, 0.2373f)]
    [InlineData(3, 1)]
    public void Desaturation_from_several_sources_combines(float second, float shown)
    {
        Bus.FireSignal(new ApplyCameraDesaturationSignal("Health", 0.5f));
        Bus.FireSignal(new ApplyCameraDesaturationSignal("Other", 0.9f));
        Bus.FireSignal(new ApplyCameraDesaturationSignal("Other", second));

        Step();

        Assert.Equal(shown, _camera.PostProcessController.ColorCorrection.Desaturation, 0.0001f);
    }

    private FocusTarget LockOn(Vector3 place)
    {
        var target = World.Add(new FocusTarget());
        target.Transform.Position = place;
        _vehicle.FocusedTarget = target;
        Bus.FireSignal(new FocusTargetChanged(target));
        return target;
    }

    private bool IsDrawn(Vector3 point) => _camera.Camera.Cuts.All(cut => Plane.DotCoordinate(cut.Front, point) >= 0);

    private SceneObject AddObstacle(Vector3 centre, Vector3 size, bool isHull = false) => World.Add(new SceneObject
    {
        At = centre,
        Layer = Layers.DamageObstacle,
        Components = [new BoxCollider { Size = size }, new SceneryPart(1, isHull)],
    });
}
