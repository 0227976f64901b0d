using Brakmoor.Client.Match;
using Common.Network;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Writes a vehicle's state on the controlling client, and applies it to the copies on other clients.</summary>
public sealed class VehicleNetworkController : Component, INetworkObserved
{
    /// <summary>A copy stops driving and firing when its owner has been silent for this long (s).</summary>
    private const float MaxSilence = 1;

    /// <summary>The encoding has no exact zero, and a vehicle only brakes with its throttle at zero.</summary>
    private const float DeadZone = 0.005f;

    [Dependency] private readonly IRealtimeService _RealtimeService = null!;

    private VehicleNetworkMovementProcessor? _MovementProcessor;
    private Weapon[] _synchronizedWeapons = [];
    private double _releaseAt = double.PositiveInfinity;

    public VehicleController VehicleController { get; private set; } = null!;

    /// <summary>The room time of the values below, whether they were received or sampled here.</summary>
    public int LastRecievedTimestamp { get; private set; }

    public Vector3 TargetVehiclePosition { get; private set; }
    public Quaternion TargetVehicleRotation { get; private set; }
    public float TargetVehicleThrottle { get; private set; }
    public float TargetVehicleRudder { get; private set; }
    public Quaternion TargetTurretLookRotation { get; private set; }

    public void Write(StateStream stream)
    {
        if (_MovementProcessor == null)
            return;

        SampleLocalValues();
        NetworkUtils.EncodePositionData(TargetVehiclePosition, out short x, out short y, out short z);
        NetworkUtils.EncodeRotationData(TargetVehicleRotation, out short heading);
        NetworkUtils.EncodeRotationData(TargetTurretLookRotation, out short turretHeading, out byte turretPitch);
        NetworkUtils.EncodeFactor(TargetVehicleThrottle, out byte throttle);
        NetworkUtils.EncodeFactor(TargetVehicleRudder, out byte rudder);
        foreach (short value in (ReadOnlySpan<short>)[x, y, z, heading, turretHeading])
            stream.Write(value);
        foreach (byte value in (ReadOnlySpan<byte>)[turretPitch, throttle, rudder])
            stream.Write(value);

        // Other clients do not simulate the magazine, so they are told whether it fires and not whether its trigger is held.
        foreach (var weapon in _synchronizedWeapons)
            stream.Write(weapon.IsShooting.Value && !weapon.IsReloading.Value);
    }

    public void Read(StateStream stream, int sentAt)
    {
        // Other clients must not move or fire a locally controlled vehicle.
        if (_MovementProcessor == null || VehicleController.IsLocallyControlled)
            return;

        LastRecievedTimestamp = sentAt;
        _releaseAt = Clock.RealNow + MaxSilence;
        TargetVehiclePosition = NetworkUtils.DecodePositionData(stream.ReadInt16(), stream.ReadInt16(), stream.ReadInt16());
        TargetVehicleRotation = NetworkUtils.DecodeRotationData(stream.ReadInt16());
        TargetTurretLookRotation = NetworkUtils.DecodeRotationData(stream.ReadInt16(), stream.ReadByte());
        TargetVehicleThrottle = ReadControl(stream);
        TargetVehicleRudder = ReadControl(stream);
        foreach (var weapon in _synchronizedWeapons)
            weapon.SetShooting(stream.ReadBoolean());

        HandValuesToFollower();
        VehicleController.WeaponPlatform?.SetTargetLookRotation(TargetTurretLookRotation);
    }

    /// <summary>Lets go of the throttle, the rudder and the triggers that were last received.</summary>
    public void ReleaseControls()
    {
        _releaseAt = double.PositiveInfinity;
        _MovementProcessor?.ReleaseControls();
        VehicleController.WeaponsController?.SetAllWeaponsShooting(false);
    }

    protected override void OnCreated()
    {
        this.Inject();
        VehicleController = SceneObject.Require<VehicleController>();
    }

    protected override void OnStart()
    {
        _synchronizedWeapons = [.. VehicleController.WeaponsController?.Weapons.Values.Where(weapon => weapon.RequireShootStateSync) ?? []];
        _MovementProcessor = new VehicleNetworkMovementProcessor(VehicleController);
        SampleLocalValues();
        HandValuesToFollower();
    }

    protected override void OnUpdate()
    {
        if (!VehicleController.IsLocallyControlled)
        {
            if (Clock.RealNow >= _releaseAt)
                ReleaseControls();
            if (_RealtimeService.IsConnected)
                _MovementProcessor?.Process();
            return;
        }

        // The follower is kept up to date for the moment when another client takes over.
        _releaseAt = Clock.RealNow + MaxSilence;
        SampleLocalValues();
        if (_RealtimeService.IsConnected)
            LastRecievedTimestamp = TimeSynchronizationService.ServerTimestamp;
        HandValuesToFollower();
    }

    private static float ReadControl(StateStream stream) =>
        NetworkUtils.DecodeFactor(stream.ReadByte()) is var value and (< -DeadZone or > DeadZone) ? value : 0;

    private void SampleLocalValues()
    {
        TargetVehiclePosition = VehicleController.Rigidbody.Position;
        TargetVehicleRotation = VehicleController.Rigidbody.Rotation;
        TargetVehicleThrottle = VehicleController.MovementController?.Throttle ?? 0;
        TargetVehicleRudder = VehicleController.MovementController?.Rudder ?? 0;
        TargetTurretLookRotation = VehicleController.WeaponPlatform?.TargetLookRotation ?? TargetVehicleRotation;
    }

    private void HandValuesToFollower() => _MovementProcessor?.SetValues(
        TargetVehiclePosition, TargetVehicleRotation, TargetVehicleThrottle, TargetVehicleRudder, LastRecievedTimestamp);
}
