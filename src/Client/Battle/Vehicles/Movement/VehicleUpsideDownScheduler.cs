/*
 * Between Load and Unload the base scheduler runs on engine events and hands vehicles to
 * UpdateObject, which rights those that qualify.
 */
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Flips vehicles that have come to rest upside down. Checks one about every 39 frames.</summary>
public sealed class VehicleUpsideDownScheduler : Scheduler<VehicleController>, ILoadableService, IUnloadableService
{
    /// <summary>
    /// Compared with a squared length, so the speed limit itself is about 0.32.
    /// </summary>
    private const float RestingSpeedSquared = 0.1f;

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    protected override float ObjectsPerFrame => 0.05f;

    public void Load() => Play(_EngineEventProvider);

    public void Unload() => Stop();

    protected override void UpdateObject(VehicleController target)
    {
        var body = target.Rigidbody;
        // Up.Y drops below 0 only past a 90 degree tilt. The teleport keeps position and yaw and
        // clears pitch and roll.
        if (body.Up.Y < 0 && target.CurrentVelocity.LengthSquared() < RestingSpeedSquared)
            body.Teleport(body.Position, Quaternion.Yaw(body.Rotation.EulerAngles().Y));
    }
}
