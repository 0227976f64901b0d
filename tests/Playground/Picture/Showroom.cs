using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Physics;
using EngineDI;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;

namespace Brakmoor.Playground.Picture;

/// <summary>Stands the game's vehicles in a scene, armed and still.</summary>
internal sealed class Showroom
{
    private static readonly (string Chassis, string Suspension, string[] Weapons)[] Kinds =
    [
        ("vehicle_mongoose", "suspension_4x4_granny", ["weapon_vector", "weapon_dart"]),
        ("vehicle_buffalo", "suspension_6x6_outlander", ["weapon_hammer", "weapon_tomahawk"]),
        ("vehicle_highlander", "suspension_tank_recruit", ["weapon_punisher", "weapon_hurricane"]),
        ("vehicle_enterprise", "suspension_legs_spider", ["weapon_tornado", "weapon_eraser"]),
    ];

    private readonly VehicleCreatorService _vehicles;
    private readonly WeaponCreatorService _weapons;

    public Showroom(World world)
    {
        var container = ContainerHolder.Open(world, TimeProvider.System)
            .RegisterSingleton<IResourceLoaderService, ResourceLoaderService>()
            .RegisterTables(DefinitionsLoader.LoadShipped());
        _vehicles = container.RegisterAndLoadNewService<VehicleCreatorService>();
        _weapons = container.RegisterAndLoadNewService<WeaponCreatorService>();
    }

    /// <param name="kind">0 has four wheels, 1 six, 2 tracks and 3 legs.</param>
    public SceneObject Stand(int kind, Vector3 ground, float turn, bool isOwnTeam = true)
    {
        var (chassis, suspension, weapons) = Kinds[kind];
        var vehicle = _vehicles.CreateVehicle(chassis, suspension, spawnPhysicsModel: false, out float rideHeight, spawnShadow: false);
        _weapons.CreateWeapons(weapons, chassis, vehicle.VehicleView.ChassisView.WeaponPlatformPivot, out _);
        Paintwork.ShowTeam(vehicle.SceneObject, isOwnTeam);
        vehicle.Transform.SetPositionAndRotation(ground + Vector3.UnitY * rideHeight, Quaternion.Yaw(turn));
        vehicle.SceneObject.Get<RigidBody>()?.RemoveComponentNow();
        return vehicle.SceneObject;
    }
}
