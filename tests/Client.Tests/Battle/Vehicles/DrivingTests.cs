namespace Brakmoor.Client.Tests.Battle.Vehicles;

/// <summary>How every kind of vehicle handles, at every frame rate. The figures that were measured go to the tests' output.</summary>
public sealed class DrivingTests : VehicleTest
{
    private const float Never = float.PositiveInfinity;

    private static readonly string[] Suspensions = [BareParts.FourWheels, BareParts.SixWheels, BareParts.Tracks, BareParts.Legs];
    private static readonly int[] FrameRates = [30, 60, 144];

    public static TheoryData<string> Kinds => new(Suspensions);
    public static MatrixTheoryData<string, int> Drives => new(Suspensions, FrameRates);
    public static MatrixTheoryData<string, int, int> Straights => new(Suspensions, FrameRates, [12, 20]);
    public static MatrixTheoryData<string, int, int> Slopes => new(Suspensions, FrameRates, [0, 90]);
    public static MatrixTheoryData<string, int, int> Drops => new(Suspensions, FrameRates, [0, 25]);

    [Theory, MemberData(nameof(Kinds))]
    public void A_vehicle_set_down_at_its_ride_height_stays_there_and_falls_asleep(string kind)
    {
        var driver = OnGround(kind);
        driver.Drive(2, 0);

        Assert.InRange(driver.Height, -0.01f, 0.01f);
        Assert.True(driver.Body.IsSleeping);
    }

    [Theory, MemberData(nameof(Slopes))]
    public void A_braked_vehicle_does_not_creep_down_a_steep_slope(string kind, int rate, int heading)
    {
        var tilt = Quaternion.Euler(-30, 0, 0);
        AddRamp(tilt.Rotate(new(0, 0, -30)), 30, 60, 60);
        var driver = Seat(Spawn(kind, rotation: tilt * Quaternion.Yaw(heading)), rate);
        driver.Drive(2, 0);
        var from = driver.Body.Position;
        driver.Drive(8, 0, watch: driver.Body.Wake);

        Check("creep mm", Vector3.Distance(from, driver.Body.Position) * 1000, 0, 2);
    }

    [Theory, MemberData(nameof(Drops))]
    public void A_vehicle_dropped_from_three_metres_settles_without_a_second_hop(string kind, int rate, int tilt)
    {
        AddGround();
        var driver = Seat(Spawn(kind, at: new(0, 3, 0), rotation: Quaternion.AngleAxis(tilt, new(1, 0, 0.6f))), rate);
        float? rebound = null;
        float calm = 0;
        driver.Drive(4, 0, watch: () =>
        {
            if (rebound != null || driver.Height < 0.02f)
                rebound = MathF.Max(rebound ?? 0, driver.Height);
            if (driver.Body.Velocity.Length() > 0.1f)
                calm = driver.Seconds;
        });

        Check("rebound m", rebound ?? Never, 0, 0.15f);
        Check("calm s", calm, 0.7f, 2.5f);
        Assert.InRange(driver.Lean, 0, 2);
    }

    [Theory, MemberData(nameof(Straights))]
    public void A_vehicle_reaches_its_speed_and_stops_in_a_short_way(string kind, int rate, int speed)
    {
        var driver = OnGround(kind, rate, speed);
        float fast = Never;
        driver.Drive(8, 1, watch: () => Note(ref fast, driver, driver.Vehicle.Speed > 0.9f * speed));
        Check("to 90 % s", fast, 1, 0.2f * speed);
        Check("top speed", driver.Vehicle.Speed / speed, 0.93f, 1.01f);

        driver.Drive(3, 0);
        Check("stop m", driver.Way, 0.35f * speed, 0.8f * speed);
        Assert.InRange(driver.Body.Position.X, -0.1f, 0.1f);
    }

    [Theory, MemberData(nameof(Drives))]
    public void Full_lock_at_full_speed_leans_a_little_and_lifts_no_wheel(string kind, int rate)
    {
        var driver = OnGround(kind, rate, 20);
        var wheels = driver.SceneObject.AllBelow<WheelController>();
        float minLoad = Never;
        driver.Drive(5, 1);
        driver.Drive(4, 1, 1, () => minLoad = MathF.Min(minLoad, wheels.Min(wheel => wheel.SuspensionLoad)));
        Check("lean °", driver.MaxLean, 0.5f, 6);
        Check("least load", minLoad * wheels.Count / (driver.Body.Mass * 9.81f), 0.15f, 1);

        driver.Drive(2, 1, 1);
        Check("turn °/s", driver.Turned / 2, 125, 165);
        Check("radius m", driver.Way / (driver.Turned * MathX.Deg2Rad), 0, kind == BareParts.Tracks ? 1.5f : 4.5f);
    }

    [Theory, MemberData(nameof(Drives))]
    public void A_vehicle_follows_the_stick_round_a_right_angle_without_overshooting(string kind, int rate)
    {
        var driver = OnGround(kind, rate, 20);
        float heading = Never, course = Never, overshoot = 0;
        driver.Steer(4, 0);
        driver.Steer(4, 90, () =>
        {
            Note(ref heading, driver, driver.Turned > 0.85f * 90);
            Note(ref course, driver, Vector3.Angle(driver.Body.Velocity, Vector3.UnitX) < 12);
            overshoot = MathF.Max(overshoot, driver.Turned - 90);
        });

        Check("heading s", heading, 0.3f, 1.25f);
        Check("course s", course, 0.3f, 1.35f);
        Check("overshoot °", overshoot, 0, 6);
    }

    [Fact]
    public void Tracks_turn_on_the_spot_with_a_rudder_that_only_just_reverses_the_inner_one()
    {
        var driver = OnGround(BareParts.Tracks);
        driver.Drive(1, 0);
        driver.Drive(2, 1, 0.22f);

        Check("turn °/s", driver.Body.AngularVelocity.Y * MathX.Rad2Deg, 40, 140);
    }

    [Theory, MemberData(nameof(Drives))]
    public void A_vehicle_climbs_a_steep_ramp_holds_half_way_and_starts_again(string kind, int rate)
    {
        AddRamp(new(0, 0, 6), 30, 12, 24);
        var driver = OnGround(kind, rate);
        float slowest = Never;
        driver.Run(5, () => driver.Hold(driver.MaxHeight < 4 ? 1 : 0), () =>
        {
            if (driver.Body.Position.Z > 8 && driver.MaxHeight < 4)
                slowest = MathF.Min(slowest, driver.Vehicle.Speed);
        });
        Check("slowest m/s", slowest, 8, 15);

        var halt = driver.Body.Position;
        driver.Drive(1, 0);
        Assert.Near(halt, driver.Body.Position);
        driver.Drive(1, 1);
        Assert.InRange(driver.Body.Position.Y - halt.Y, 1, 5);
    }

    [Theory, MemberData(nameof(Drives))]
    public void A_jump_with_one_side_on_the_ramp_ends_on_the_wheels(string kind, int rate)
    {
        AddRamp(new(1.9f, 0, 35), 25, 4, 8);
        var driver = OnGround(kind, rate, 20);
        driver.Drive(7, 1);

        Assert.InRange(driver.MaxHeight, 2, 8);
        Assert.InRange(driver.Lean, 0, 3);
        Assert.InRange(driver.Vehicle.Speed, 16, 20);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Ramming_a_parked_vehicle_pushes_it_and_nobody_tips_or_climbs(string kind)
    {
        var driver = OnGround(kind);
        var rammed = Seat(Spawn(kind, at: new(1, 0, 35), rotation: Quaternion.Yaw(90)), 60);
        driver.Drive(5, 1);

        Check("lean °", MathF.Max(driver.MaxLean, rammed.MaxLean), 0, 12);
        Check("climb m", MathF.Max(driver.MaxHeight, rammed.MaxHeight), 0, 0.2f);
        Check("pushed m", rammed.Body.Position.Z - 35, 0.5f, 15);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void A_wall_stops_a_vehicle_without_swallowing_it_and_lets_it_reverse(string kind)
    {
        AddBox(new(0, 2, 41), new(30, 4, 2));
        var driver = OnGround(kind);
        driver.Drive(6, 1);
        Assert.InRange(driver.MaxLean, 0, 6);
        Assert.Equal(40, driver.Body.Position.Z + BareParts.HullLength / 2, 0.1f);

        driver.Drive(2, -1);
        Assert.InRange(driver.Way, 8, 20);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void The_same_drive_is_as_long_at_30_frames_a_second_as_at_144(string kind)
    {
        AddGround();
        var (slow, fast) = (DriveAt(30), DriveAt(144));

        Check("way, 30 against 144", slow.Way / fast.Way, 0.99f, 1.01f);
        Check("stop, 30 against 144", slow.Stop / fast.Stop, 0.94f, 1.06f);

        (float Way, float Stop) DriveAt(int rate)
        {
            var driver = Seat(Spawn(kind, 16), rate);
            float way = 0;
            foreach (var (seconds, heading) in ((int, int)[])[(3, 0), (2, 90), (2, -60)])
            {
                driver.Steer(seconds, heading);
                way += driver.Way;
            }
            driver.Drive(2, 0);
            driver.SceneObject.DestroyNow();
            return (way, driver.Way);
        }
    }

    [Theory, MemberData(nameof(Kinds))]
    public void A_speed_of_zero_gives_no_force(string kind)
    {
        var driver = OnGround(kind, speed: 0);
        driver.Drive(1, 1);

        Assert.InRange(driver.Way, 0, 0.02f);
        Assert.Equal(0, driver.Vehicle.NormalizedSpeed);
    }

    private static void Note(ref float moment, TestDriver driver, bool hasCome)
    {
        if (hasCome)
            moment = MathF.Min(moment, driver.Seconds);
    }

    private static void Check(string figure, float value, float least, float most)
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"{figure}: {value:0.###}");
        Assert.True(value >= least && value <= most, $"{figure}: {value} is not between {least} and {most}.");
    }

    private TestDriver OnGround(string kind, int rate = 60, float speed = 15)
    {
        AddGround();
        return Seat(Spawn(kind, speed), rate);
    }

    private TestDriver Seat(VehicleController vehicle, int rate)
    {
        AddCamera();
        return vehicle.SceneObject.AddComponent(new TestDriver(vehicle, rate));
    }
}
