using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Turns the value of a movement stick into a vehicle's throttle, rudder and direction.</summary>
public abstract class MovementInputProcessor
{
    /// <summary>The angle between stick and heading that means full rudder, in degrees.</summary>
    protected const float FullRudderAngle = 90;

    private const float AssistReach = 5, AssistHeight = 0.7f, AssistSearchRadius = 10;

    private GameCameraBehaviour? _Camera;

    /// <summary>1 while driving forward, −1 while reversing, 0 while that is undecided.</summary>
    public float CurrentMovementDir { get; protected set; }

    /// <summary>Whether the direction is adjusted to avoid obstacles just ahead.</summary>
    public virtual bool EnableAssist { get; set; }

    /// <summary>Switches the assist off while the value comes from <see cref="KeySteering"/>, which avoids obstacles itself.</summary>
    public bool IsKeySteered { get; set; }

    /// <summary>Call every frame. Does nothing until there is a battle camera.</summary>
    /// <param name="value">x to the right, y up, within the unit circle; zero while the stick is released.</param>
    public virtual void ProcessMovementInput(VehicleController vehicle, Vector2 value)
    {
        if (FindCamera() is not { } camera)
            return;

        var input = TransformInput(value, camera.Transform);
        if (EnableAssist && !IsKeySteered && !IsReleased(input))
            input = Assist(input, vehicle);

        float throttle = GetThrottleInput(input, vehicle);
        float rudder = IsReleased(input) ? 0 : GetRudderInput(input, vehicle);
        vehicle.SetWorldInput(input);
        vehicle.SetThrottle(throttle);
        vehicle.SetRudder(rudder);
    }

    /// <summary>Up on the stick is away from the camera.</summary>
    protected virtual Vector3 TransformInput(Vector2 value, Transform camera) =>
        Quaternion.Yaw(camera.EulerAngles.Y).Rotate(value.OnGround());

    protected abstract float GetThrottleInput(Vector3 input, VehicleController vehicle);

    /// <summary>Called after the throttle, and only while the stick is held.</summary>
    protected abstract float GetRudderInput(Vector3 input, VehicleController vehicle);

    protected static bool IsReleased(Vector3 input) => input.LengthSquared() < 1e-10f;

    /// <summary>The angle from the vehicle's predicted heading to the stick; steering by it avoids overshooting.</summary>
    /// <param name="lead">Prediction in degrees per rad/s of yaw rate.</param>
    protected static float AngleToStick(Vector3 input, VehicleController vehicle, float lead = 0)
    {
        var heading = Quaternion.Yaw(vehicle.AngularVelocity.Y * lead).Rotate(vehicle.Rigidbody.Forward.Flat());
        return Vector3.SignedAngle(heading, input, Vector3.UnitY);
    }

    protected static float RudderFor(float angle) => MathX.Clamp(angle / FullRudderAngle, -1, 1);

    /// <summary>At most half rudder, and none with the stick straight back.</summary>
    /// <param name="sector">How many degrees to either side of straight back count as reversing.</param>
    protected static float ReverseRudderFor(float angle, float sector) =>
        MathX.Clamp(angle / 117 * (180 - MathF.Abs(angle)) / sector, -0.5f, 0.5f);

    private GameCameraBehaviour? FindCamera()
    {
        if (!_Camera.IsAlive())
            _Camera = ContainerHolder.Container.ResolveOptional<GameCameraBehaviour>();
        return _Camera;
    }

    private static Vector3 Assist(Vector3 input, VehicleController vehicle)
    {
        var transform = vehicle.Transform;
        var world = vehicle.World;
        var origin = transform.Position + transform.Up * AssistHeight;
        foreach (float aside in (ReadOnlySpan<float>)[0, 1, -1])
        {
            if (!world.Physics.RayCast(origin + transform.Right * aside, input, AssistReach, Layers.Masks.AssistObstacle, out var hit))
                continue;

            return world.Navigation.FindNearest(hit.Point, AssistSearchRadius, out var free)
                ? (free.Position - transform.Position).Flat().Normalized() * input.Length()
                : input;
        }
        return input;
    }
}
