using Brakmoor.Client.Battle.Vehicles;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Render.Audio;

/// <summary>One gear: the ratio of wheel speed to the engine sound's speed.</summary>
public readonly record struct GearData(float GearRatio);

/// <summary>A gearbox for sound only: converts wheel speed into the RPM of the engine sound.</summary>
public sealed class FakeEngineController : Component
{
    [Dependency] private readonly AudioService _AudioService = null!;

    private VehicleMovementController? _VehicleMovementController;

    /// <summary>How fast the engine follows the wheels, per second.</summary>
    public float RPMDamping { get; init; }

    public (float Min, float Max) RPMRange { get; init; } = (10, 150);
    public float UpShiftRPM { get; init; }
    public float DownShiftRPM { get; init; }

    /// <summary>At least one.</summary>
    public required GearData[] Gears { get; init; }

    public int CurrentGear { get; private set; }
    public float FinalRPM { get; private set; }
    public float TargetEngineRPM { get; private set; }
    public float CurrentEngineRPM { get; private set; }
    public EngineAudioPlayer? EngineAudioPlayer { get; private set; }

    /// <summary>Starts the engine and driving sounds of the player's own vehicle, which must be fully built.</summary>
    public void StartEngine(ChassisType chassis)
    {
        IsEnabled = true;
        this.Inject();
        SceneObject.AddComponent(new DrivingSounds(_AudioService));
        this.Listen<GameEndSignal>(_ => EngineAudioPlayer.IfAlive()?.Stop(fade: true));

        string track = EngineAudioPlayer.TrackOf(chassis);
        if (_AudioService.PlaySound3D(track, forceSingle: false, rise: false, Transform.Position) is not EngineAudioPlayer player)
            return;

        SceneObject.AddChild(player).Transform.SetPositionAndRotation(Transform.Position, Transform.Rotation);
        Initialize(SceneObject.Require<VehicleMovementController>(), player);
    }

    public void Initialize(VehicleMovementController movementController, EngineAudioPlayer engineAudioPlayer)
    {
        this.Inject();
        _VehicleMovementController = movementController;
        EngineAudioPlayer = engineAudioPlayer;
        engineAudioPlayer.OnFinishedPlaying += GiveBack;
    }

    protected override void OnUpdate()
    {
        if (_VehicleMovementController is not { } movement)
            return;

        // The wheels turn backwards in reverse; the engine does not.
        FinalRPM = movement.FinalRPM;
        TargetEngineRPM = MathX.Clamp(MathF.Abs(FinalRPM) / Gears[CurrentGear].GearRatio, RPMRange.Min, RPMRange.Max);
        CurrentEngineRPM = MathX.Lerp(CurrentEngineRPM, TargetEngineRPM, Clock.Delta * RPMDamping);
        if (movement.Throttle == 0 && CurrentEngineRPM < DownShiftRPM)
            CurrentGear = Math.Max(CurrentGear - 1, 0);
        else if (movement.Throttle != 0 && CurrentEngineRPM >= UpShiftRPM)
            CurrentGear = Math.Min(CurrentGear + 1, Gears.Length - 1);
        EngineAudioPlayer?.SetRPM(CurrentEngineRPM);
    }

    protected override void OnDestroyed() => EngineAudioPlayer.IfAlive()?.Stop(fade: false);

    private void GiveBack(AudioEffect player)
    {
        player.OnFinishedPlaying -= GiveBack;
        EngineAudioPlayer = null;

        // It fades out in the pool, unless it was switched off together with its vehicle.
        player.SceneObject.IsActive = player.IsRunning;
        _AudioService.AudioPool.IfAlive()?.SceneObject.AddChild(player.SceneObject, keepWorldPlace: true);
    }
}
