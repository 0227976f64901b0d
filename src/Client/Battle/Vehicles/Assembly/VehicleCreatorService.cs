using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds the model of a vehicle for the battle and for the menus, with the creator that its suspension calls for.</summary>
public sealed class VehicleCreatorService : ILoadableService
{
    /// <summary>The chassis that carries a suspension in previews. It is not an item, so it is in no table.</summary>
    public const string PreviewChassisId = "vehicle_ghostpreview";

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, SuspensionDef> _SuspensionDefs = null!;

    private readonly Dictionary<SuspensionType, VehicleCreator> _VehicleCreators = [];

    public void Load()
    {
        foreach (var type in TypeScan.Implementing<VehicleCreator>(typeof(VehicleCreator).Assembly))
        {
            var creator = (VehicleCreator)Activator.CreateInstance(type)!;
            _Container.BuildUp(type, creator);
            _VehicleCreators.Add(creator.CreatedSuspensionType, creator);
        }
    }

    /// <summary>Throws for a part that is unknown or has no template.</summary>
    /// <param name="suspensionId">Null or empty for a vehicle on bricks.</param>
    /// <param name="rideHeight">The height of the vehicle's origin above the ground.</param>
    public VehicleRoot CreateVehicle(string chassisId, string? suspensionId, bool spawnPhysicsModel, out float rideHeight, bool spawnShadow)
    {
        // Part ids from other players become resource paths, so they must be validated.
        if (chassisId != PreviewChassisId && !_ChassisDefs.ContainsKey(chassisId))
            throw new ArgumentException($"There is no chassis \"{chassisId}\".", nameof(chassisId));

        var creator = _VehicleCreators[KindOf(suspensionId)];
        var vehicle = creator.CreateVehicle(chassisId, suspensionId, spawnPhysicsModel, spawnShadow);
        rideHeight = creator.GetRideHeight();
        return vehicle;
    }

    public VehicleRoot CreateVehicle(string chassisId, string? suspensionId, bool spawnPhysicsModel, bool spawnShadow) =>
        CreateVehicle(chassisId, suspensionId, spawnPhysicsModel, out _, spawnShadow);

    /// <summary>The template paths of a battle vehicle, without its tower. Empty if a part is unknown.</summary>
    public string[] TemplatesOf(string chassisId, string suspensionId) =>
        _ChassisDefs.ContainsKey(chassisId) && _SuspensionDefs.ContainsKey(suspensionId)
            ? _VehicleCreators[KindOf(suspensionId)].TemplatesOf(chassisId, suspensionId)
            : [];

    /// <summary>The world bounds of chassis, platform and suspension. Throws if the vehicle has no renderers.</summary>
    public Bounds GetVehicleBounds(VehicleRoot vehicle) =>
        vehicle.VehicleView.VehicleRenderers.Select(renderer => renderer.Bounds).Aggregate((all, next) => all.With(next));

    private SuspensionType KindOf(string? suspensionId)
    {
        if (string.IsNullOrEmpty(suspensionId) || suspensionId == VehicleCreator.NoSuspensionId)
            return VehicleCreator.NoSuspensionType;

        if (!_SuspensionDefs.TryGetValue(suspensionId, out var definition))
            throw new ArgumentException($"There is no suspension \"{suspensionId}\".", nameof(suspensionId));

        var setup = _ResourceLoader.SetupOf(suspensionId);
        return setup.OverrideType ? setup.ConstructorType : definition.SuspensionType;
    }
}
