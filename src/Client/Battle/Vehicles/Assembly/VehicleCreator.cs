/*
 * Assembles a vehicle in a fixed sequence, leaving the fitting to subclasses. CreateVehicle spawns
 * the base template and has AddParts add chassis, platform and suspension; the physics model and
 * shadow follow on request, and RegisterLinks completes the root. Subclasses choose template names
 * and override the hooks that adjust the platform, attach the suspension and position physics
 * wheels, using the marker helpers here. VehicleCreatorService keeps one creator per suspension
 * type, so GetRideHeight must be read before the same creator builds another vehicle.
 */
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Vehicle.Drivetrain;
using QV.Gameplay.Vehicle.Suspension;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Assembles a vehicle from its templates. Each suspension type has its own creator.</summary>
public abstract class VehicleCreator
{
    public const SuspensionType NoSuspensionType = SuspensionType.None;
    /// <summary>
    /// Replaces a null or empty suspension id. AddParts loads a setup and a template under this id
    /// too, so both must exist or the build throws.
    /// </summary>
    public const string NoSuspensionId = "suspension_none";
    public const string VehiclesResourcesPath = Path.VehiclesResources;
    public const string SuspensionsResourcesPath = Path.SuspensionsResources;
    public const string PhysicsModelsPath = "Prefabs/Vehicles/PhysicsModel/";
    public const string ShadowPath = "Prefabs/Vehicles/ShadowQuad";
    public const string VehicleMaterialPath = VehiclesResourcesPath + "/VehicleMaterial";

    /// <summary>Prevents z-fighting between the shadow and the ground (m).</summary>
    private const float ShadowLift = 0.01f;

    [Dependency] protected readonly IResourceLoaderService _ResourceLoaderService = null!;

    public abstract SuspensionType CreatedSuspensionType { get; }

    /// <summary>
    /// The enum member's name becomes part of a template path, so renaming a member also changes
    /// which platform is loaded, and the physics model unless that name is overridden.
    /// </summary>
    protected virtual string PlatformName => CreatedSuspensionType.ToString();
    protected virtual string PhysicsModelName => PlatformName;

    /// <summary>Builds a vehicle at the origin of the world. A build that fails leaves nothing behind.</summary>
    public VehicleRoot CreateVehicle(string chassisId, string? suspensionId, bool spawnPhysicsModel, bool spawnShadow)
    {
        var vehicle = _ResourceLoaderService.Spawn<RigidBody>(Path.VehicleBaseTemplate, null).SceneObject;
        try
        {
            vehicle.Name = chassisId;
            var view = vehicle.Require<VehicleView>();
            // The parts come first because the ride height and the shadow's size are read from the
            // result.
            AddParts(view, chassisId, string.IsNullOrEmpty(suspensionId) ? NoSuspensionId : suspensionId);
            vehicle.Require<ModelRoot>().HeightAboveGround = GetRideHeight();
            if (spawnPhysicsModel)
                AddPhysicsModel(view, vehicle.Require<VehicleLoadingData>().PhysicsModelRoot);
            if (spawnShadow)
                AddShadow(view);
            return vehicle.AddComponent<VehicleRoot>().RegisterLinks(view);
        }
        catch
        {
            // The parts are children of this object, so destroying it removes them too. The bare
            // throw keeps the exception's stack trace for the caller.
            vehicle.DestroyNow();
            throw;
        }
    }

    /// <summary>The template paths of a vehicle with a physics model and a shadow.</summary>
    public string[] TemplatesOf(string chassisId, string suspensionId) =>
    [
        Path.VehicleBaseTemplate, Path.FindChassis(chassisId), Path.FindPlatform(chassisId, PlatformName),
        Path.FindSuspension(suspensionId), PhysicsModelsPath + PhysicsModelName, ShadowPath,
    ];

    /// <summary>The platform height above the ground of the most recently built vehicle.</summary>
    public abstract float GetRideHeight();

    /// <summary>
    /// Called after the platform is spawned and before the suspension is, so that
    /// AttachSuspensionToPlatform later copies from a platform that is already modified.
    /// </summary>
    protected virtual void ApplySuspensionSetupConfig(PlatformView platform, SuspensionSetupData setup) { }

    protected abstract void AttachSuspensionToPlatform(SceneObject platform, SceneObject suspension);

    /// <summary>Puts the wheels of a new physics model where the vehicle has its own.</summary>
    protected virtual void CreatePhysicsModel(SuspensionController model, VehicleView view) { }

    /// <summary>Pairs each marker with its counterpart. Markers without one are reported and skipped.</summary>
    protected static IEnumerable<(T Own, TOther Other)> Pairs<T, TOther>(
        IEnumerable<T> markers, IReadOnlyList<TOther> others, Action<T>? reportMissing = null)
        where T : PartMarker where TOther : PartMarker
    {
        // This is an iterator: neither pairing nor reporting happens until the result is
        // enumerated, and a second enumeration would report again. If several counterparts match,
        // the first in the list wins.
        foreach (var marker in markers)
        {
            if (others.FirstOrDefault(marker.SameAs) is { } other)
                yield return (marker, other);
            else
                reportMissing?.Invoke(marker);
        }
    }

    /// <summary>Moves each of a suspension's markers to the platform's.</summary>
    protected static void Place<T>(IEnumerable<T> markers, IReadOnlyList<T> onPlatform, Action<T>? reportMissing = null)
        where T : PartMarker
    {
        // Only positions change; rotation and scale stay as the suspension's template has them.
        foreach (var (marker, source) in Pairs(markers, onPlatform, reportMissing))
            marker.Transform.Position = source.Transform.Position;
    }

    /// <summary>Copies the position and scale of a platform piece to a suspension piece.</summary>
    protected static void CopyPositionAndScale(Transform piece, Transform source)
    {
        // The position is in world space but the scale is relative to each piece's parent, so the
        // sizes match only under equally scaled parents.
        piece.Position = source.Position;
        piece.LocalScale = source.LocalScale;
    }

    /// <summary>Pairs each wheel of a physics model, already given the platform's radius, with the suspension's marker for it.</summary>
    protected static IEnumerable<(WheelController Wheel, T Marker)> PhysicsWheels<T>(
        SuspensionController model, VehicleView view, IReadOnlyList<T> markers) where T : PartMarker
    {
        // Runs lazily through yield, so a wheel receives its radius only when the caller's loop
        // reaches it. Wheels without a marker are logged and keep the radius of their template.
        float radius = view.PlatformView.SceneObject.Require<IWheelBasedConstructionSettings>().WheelRadius;
        // The model must be a VehicleSuspensionController, or the cast throws and the build fails.
        var places = ((VehicleSuspensionController)model).Wheels.Select(wheel => wheel.WheelController.WheelPosition);
        foreach (var (place, marker) in Pairs(places, markers, lost => EngineLog.Error($"wheel {lost.Number} {lost.WheelSide} not found")))
        {
            var wheel = place.SceneObject.Require<WheelController>();
            wheel.WheelCollider.Radius = radius;
            yield return (wheel, marker);
        }
    }

    private void AddParts(VehicleView view, string chassisId, string suspensionId)
    {
        var chassis = AddPart<ChassisView>(Path.FindChassis(chassisId), view);
        var platform = AddPart<PlatformView>(Path.FindPlatform(chassisId, PlatformName), view);
        // A suspension without a setup throws here, before its model is spawned.
        ApplySuspensionSetupConfig(platform, _ResourceLoaderService.SetupOf(suspensionId));
        var suspension = AddPart<SuspensionView>(Path.FindSuspension(suspensionId), view);

        view.ChassisRenderersContainer = chassis.SceneObject.Get<RenderersContainer>();
        view.PlatformRenderersContainer = platform.SceneObject.Get<RenderersContainer>();
        view.SuspensionRenderersContainer = suspension.SceneObject.Get<RenderersContainer>();
        view.Initialize(chassis, platform, suspension);
        // Comes last because it needs both finished parts, and the view already knows them by
        // then.
        AttachSuspensionToPlatform(platform.SceneObject, suspension.SceneObject);
    }

    private T AddPart<T>(string path, VehicleView view) where T : VehicleViewPart
    {
        // Parenting to the view ties the part's lifetime to the vehicle, which the cleanup in
        // CreateVehicle relies on.
        var part = _ResourceLoaderService.Spawn<T>(path, view.Transform);
        part.SceneObject.Name = typeof(T).Name;
        return part;
    }

    private void AddPhysicsModel(VehicleView view, Transform parent)
    {
        view.ChassisView.Collider.Material = _ResourceLoaderService.LoadResource<PhysicsMaterial>(VehicleMaterialPath);
        // The model is spawned with its template's wheel layout; the hook then moves the wheels to
        // fit this vehicle.
        CreatePhysicsModel(_ResourceLoaderService.Spawn<SuspensionController>(PhysicsModelsPath + PhysicsModelName, parent), view);
    }

    private void AddShadow(VehicleView view)
    {
        var shadow = _ResourceLoaderService.Spawn<RenderersContainer>(ShadowPath, view.Transform);
        var size = view.ChassisView.Collider.LocalBounds.Size;
        // The shadow reaches beyond the chassis: a collider 2 wide and 4 long gives a scale of 3.5
        // by 5.2.
        shadow.Transform.LocalScale = new(1.75f * size.X, 1, 1.3f * size.Z);
        // The vehicle's origin is at ride height, so the shadow goes down by that much, less the
        // lift. A ride height of 0.25 gives -0.24, which is 0.01 above the ground.
        shadow.Transform.LocalPosition = new(0, ShadowLift - GetRideHeight(), 0);
        view.ShadowRenderersContainer = shadow;
    }
}
