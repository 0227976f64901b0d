namespace Brakmoor.Client.Tests.Battle.Vehicles;

/// <summary>Drives a vehicle as a player does, with one input per frame, and records measurements.</summary>
public sealed class TestDriver(VehicleController vehicle, int framesPerSecond) : Component
{
    private readonly MovementInputProcessorJ1 _stick = new();
    private Action? _drive, _watch;
    private double _start;
    private float _heading;
    private Vector3 _position;

    public VehicleController Vehicle => vehicle;
    public RigidBody Body => vehicle.Rigidbody;
    public float Lean => Vector3.Angle(Body.Up, Vector3.UnitY);

    /// <summary>Above where it rests on level ground.</summary>
    public float Height => Body.Position.Y - vehicle.MovementController!.RideHeight;

    // Since the present leg of the drive began.
    public float Seconds => (float)(Clock.Now - _start);
    public float Way { get; private set; }
    public float Turned { get; private set; }
    public float MaxLean { get; private set; }
    public float MaxHeight { get; private set; }

    /// <summary>One leg with the stick held toward a heading.</summary>
    public void Steer(float seconds, float heading, Action? watch = null) =>
        Run(seconds, () => _stick.ProcessMovementInput(vehicle, Quaternion.Yaw(heading).Rotate(Vector3.UnitZ).XZ()), watch);

    /// <summary>One leg with keys held, as the game is set up for a new player. The camera itself must look along +z.</summary>
    public void HoldKeys(float seconds, Vector2 keys, float viewHeading, Action? watch = null)
    {
        var steering = new KeySteering { AvoidsWalls = true };
        var stick = new MovementInputProcessorJ2 { EnableAssist = true, IsKeySteered = true };
        Run(seconds, () =>
        {
            var value = steering.ToStick(keys, viewHeading, vehicle, stick.ReverseSectorSize * 180);
            stick.ProcessMovementInput(vehicle, Quaternion.Yaw(viewHeading).Rotate(value.OnGround()).XZ());
        }, watch);
    }

    /// <summary>One leg with bare throttle and rudder.</summary>
    public void Drive(float seconds, float throttle, float rudder = 0, Action? watch = null) =>
        Run(seconds, () => Hold(throttle, rudder), watch);

    public void Hold(float throttle, float rudder = 0)
    {
        vehicle.SetThrottle(throttle);
        vehicle.SetRudder(rudder);
        vehicle.SetWorldInput(Quaternion.Yaw(rudder * 90).Rotate(Body.Forward.Flat().Normalized()) * MathF.Sign(throttle));
    }

    /// <param name="drive">Called in every frame.</param>
    /// <param name="watch">Called before every physics step.</param>
    public void Run(float seconds, Action drive, Action? watch = null)
    {
        _drive = drive;
        _watch = watch;
        _start = Clock.Now;
        _position = Body.Position;
        _heading = Body.Rotation.Heading();
        Way = Turned = MaxLean = MaxHeight = 0;
        World.Run(seconds, framesPerSecond);
    }

    protected override void OnUpdate() => _drive?.Invoke();

    protected override void OnFixedUpdate()
    {
        Way += Vector3.Distance(_position, Body.Position);
        Turned += MathX.DeltaAngle(_heading, Body.Rotation.Heading());
        _position = Body.Position;
        _heading = Body.Rotation.Heading();
        MaxLean = MathF.Max(MaxLean, Lean);
        MaxHeight = MathF.Max(MaxHeight, Height);
        _watch?.Invoke();
    }
}
