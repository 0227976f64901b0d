using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Vehicle.Suspension;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Passes the driver's input to the suspension, levels the vehicle in the air, and exposes its speeds.</summary>
public sealed class VehicleMovementController : Component, IInitialized, ISleepable
{
    public const float ReverseSpeedMultiplier = 0.75f;

    private const float RotationStabilizationForce = 10000;

    /// <summary>Levelling uses the orientation predicted this many seconds ahead.</summary>
    private const float RotationStabilizationPrediction = 0.15f;

    /// <summary>The speed at which shot spread reaches its maximum (m/s).</summary>
    private const float MaxSpreadSpeed = 6;

    private SuspensionController? _SuspensionController;
    private RigidbodyInterpolator _RigidbodyInterpolator = null!;
    private bool _ReceiveInput, _hasMissedSpeed;
    private Tuning? _tuning;

    /// <summary>Scales the top speed of all vehicles in the current game. Only the developer's slider changes it.</summary>
    public static float SpeedMultiplier
    {
        get => ContainerHolder.StateOf<Tuning>().SpeedMultiplier;
        set => ContainerHolder.StateOf<Tuning>().SpeedMultiplier = value;
    }

    public VehicleController? Owner { get; private set; }
    public RigidBody Rigidbody { get; private set; } = null!;
    public float RideHeight { get; private set; }
    public bool IsSleeping { get; private set; }

    /// <summary>−1 to 1; below 0 the vehicle reverses.</summary>
    public float Throttle { get; private set; }

    /// <summary>−1 to 1; above 0 the vehicle turns right.</summary>
    public float Rudder { get; private set; }

    /// <summary>Where the driver wants to go; no longer than 1.</summary>
    public Vector3 WorldInput { get; private set; }

    /// <summary>Along the vehicle's forward direction; below 0 while it rolls backwards.</summary>
    public float Speed { get; private set; }

    public Vector3 Velocity { get; private set; }
    public Vector3 InterpolatedVelocity { get; private set; }

    /// <summary>In radians a second.</summary>
    public Vector3 AngularVelocity { get; private set; }

    public float MaxSpeed => (_tuning ??= ContainerHolder.StateOf<Tuning>()).SpeedMultiplier
        * (Throttle < 0 ? ReverseSpeedMultiplier : 1) * SpeedStat();
    public float NormalizedSpeed => MaxSpeed is > 0 and var maxSpeed ? Speed / maxSpeed : 0;
    public float SpreadModifier => MathF.Min(Velocity.Length() / MaxSpreadSpeed, 1);
    public Vector3 PlanarVelocity => Velocity.Flat();
    public float FinalRPM => _SuspensionController?.FinalRPM ?? 0;
    public float FinalTorque => _SuspensionController?.FinalTorque ?? 0;

    /// <summary>Initially false. Disabling it releases throttle and rudder.</summary>
    public bool ReceiveInput
    {
        get => _ReceiveInput;
        set
        {
            if (!value)
                ReleaseInputs();
            _ReceiveInput = value;
        }
    }

    public void Initialize() => Owner = SceneObject.Get<VehicleController>();

    public void Initialize(float rideHeight) => RideHeight = rideHeight;

    public void SetThrottle(float value)
    {
        if (!_ReceiveInput || _SuspensionController == null || !float.IsFinite(value))
            return;

        Throttle = value;
        _SuspensionController.SetThrottle(value);
    }

    public void SetRudder(float value)
    {
        if (!_ReceiveInput || _SuspensionController == null || !float.IsFinite(value))
            return;

        Rudder = value;
        _SuspensionController.SetRudder(value);
    }

    public void SetWorldInput(Vector3 value)
    {
        if (!_ReceiveInput || _SuspensionController == null || !value.IsFinite())
            return;

        WorldInput = value;
        _SuspensionController.SetWorldInput(value);
    }

    /// <summary>Pins the vehicle in place: it neither falls nor rolls.</summary>
    public void Sleep()
    {
        IsSleeping = Rigidbody.IsPinned = true;
        _SuspensionController?.Sleep();
    }

    public void WakeUp()
    {
        IsSleeping = Rigidbody.IsPinned = false;
        _SuspensionController?.WakeUp();
    }

    protected override void OnCreated()
    {
        Rigidbody = SceneObject.Require<RigidBody>();
        _RigidbodyInterpolator = new RigidbodyInterpolator(Rigidbody);
    }

    protected override void OnStart()
    {
        _SuspensionController = SceneObject.GetBelow<SuspensionController>();
        if (_SuspensionController == null)
        {
            // A vehicle on display is built without a physics model.
            if (!IsSleeping)
                EngineLog.Warning("VehicleSuspensionController is missing!", this);
            return;
        }

        _SuspensionController.Setup(this);
        if (IsSleeping)
            _SuspensionController.Sleep();
    }

    protected override void OnFixedUpdate() => _RigidbodyInterpolator.FixedUpdate();

    protected override void OnUpdate()
    {
        if (IsSleeping)
            return;

        _RigidbodyInterpolator.Update();
        if (_SuspensionController != null && Owner is not { Alive: false })
            Stabilize(1 - MathX.Clamp01(_SuspensionController.SuspensionLoadAmomunt));

        Velocity = Rigidbody.Velocity;
        Speed = Vector3.Dot(Velocity, Rigidbody.Forward);
        AngularVelocity = Rigidbody.AngularVelocity;
        InterpolatedVelocity = _RigidbodyInterpolator.InterpolatedVelocity;
    }

    protected override void OnDestroyed() => ReleaseInputs();

    private void ReleaseInputs()
    {
        SetWorldInput(Vector3.Zero);
        SetRudder(0);
        SetThrottle(0);
    }

    private float SpeedStat()
    {
        if (Owner?.StatsController is not { } stats)
            return 1;

        if (stats.TryGetStatValue(StatId.Speed, out float speed))
            return speed;

        if (!_hasMissedSpeed)
            EngineLog.Error("The vehicle has no Speed stat.", this);
        _hasMissedSpeed = true;
        return 1;
    }

    /// <param name="airborne">The share of the vehicle's weight that its suspension does not carry.</param>
    private void Stabilize(float airborne)
    {
        var turn = Quaternion.Euler(Rigidbody.AngularVelocity * (MathX.Rad2Deg * RotationStabilizationPrediction));
        var predictedUp = turn.Rotate(Rigidbody.Up);
        float strength = Vector3.Angle(predictedUp, Vector3.UnitY) / 180 * RotationStabilizationForce * Clock.Step * airborne;
        Rigidbody.HoldAngularAcceleration(Vector3.Cross(predictedUp, Vector3.UnitY) * strength);
    }

    private sealed class Tuning
    {
        public float SpeedMultiplier { get; set; } = 1;
    }
}
