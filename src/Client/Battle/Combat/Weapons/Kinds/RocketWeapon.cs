using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;

namespace QV.Gameplay.Weapons;

/// <summary>Rockets that follow the vehicle in the shooter's focus.</summary>
public sealed class RocketWeapon : Weapon
{
    [Dependency] private readonly VehicleSpawnService _VehicleSpawnService = null!;

    public override string ProjectileTemplateName => nameof(RocketProjectile);

    private FocusController? Focus => field ??= SceneObject.GetAbove<FocusController>();

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData)
    {
        var rocket = Launch<RocketProjectileInitialData>(Muzzle.Rotation);
        rocket.Target = attachedData == null ? FindTargetInRange() : ReadTarget(attachedData);
        return rocket;
    }

    public override byte[] GetAttachedData()
    {
        // A scripted target that is no vehicle has no id in the match.
        byte? targetId = Focus?.FocusedTarget is VehicleController target ? _GameQueryService.IdConverter.GetByteVehicleId(target.Id) : null;
        return RecordSerializer.Serialize(new RocketAttachedData { TargetId = targetId });
    }

    private IFocusable? FindTargetInRange() => Focus?.FocusedTargetDistance < MaxShootRange.Value ? Focus.FocusedTarget : null;

    /// <summary>The bytes come from another client; if they are malformed the rocket flies without a target.</summary>
    private VehicleController? ReadTarget(byte[] attachedData)
    {
        try
        {
            return RecordSerializer.Deserialize<RocketAttachedData>(attachedData)?.TargetId is { } id ? _VehicleSpawnService[id] : null;
        }
        catch (Exception exception)
        {
            EngineLog.Warning($"A rocket's target cannot be read: {exception.Message}", this);
            return null;
        }
    }
}
