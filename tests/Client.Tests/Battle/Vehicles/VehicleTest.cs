using MorvelLib.Serialization;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

/// <summary>A test that can build vehicles, from bare parts or from the game's own, and place them on boxes.</summary>
public abstract class VehicleTest : GameTest
{
    protected VehicleTest(Definitions? tables = null)
    {
        Tables = tables ?? new Definitions();
        BareParts.AddTo(World.Resources, Tables);
        Container.RegisterTables(Tables);
        Creator = Load<VehicleCreatorService>();
    }

    protected Definitions Tables { get; }
    protected VehicleCreatorService Creator { get; }

    /// <summary>Creates a started vehicle at a point, ready for input.</summary>
    protected VehicleController Spawn(
        string? suspension = BareParts.FourWheels, float speed = 15, Vector3 at = default, Quaternion? rotation = null,
        string chassis = BareParts.Chassis)
    {
        var vehicle = Creator.CreateVehicle(chassis, suspension, true, out float rideHeight, false).AddController(rideHeight);
        vehicle.StatsController = new StatsController(new() { [StatId.Speed] = new DefaultStat<float>(StatId.Speed, speed) });
        vehicle.Initialize();
        vehicle.MovementController!.ReceiveInput = true;

        var turn = rotation ?? Quaternion.Identity;
        vehicle.Rigidbody.Teleport(at + turn.Rotate(Vector3.UnitY) * rideHeight, turn);
        World.Frame(0);
        return vehicle;
    }

    protected void AddGround() => World.Add(MeshCollider.Terrain(new(1000), 1000, (_, _) => 0));

    protected SceneObject AddBox(Vector3 centre, Vector3 size) =>
        World.Add(new SceneObject { At = centre, Components = [new BoxCollider { Size = size }] });

    /// <summary>A plate that rises toward +z from the middle of its lower edge.</summary>
    protected void AddRamp(Vector3 foot, float degrees, float width, float length)
    {
        var plate = new BoxCollider { Centre = new(0, -0.5f, length / 2), Size = new(width, 1, length) };
        World.Add(new SceneObject { At = foot, Turned = new(-degrees, 0, 0), Components = [plate] });
    }

    /// <summary>Creates a static battle camera that looks along a heading.</summary>
    protected void AddCamera(float heading = 0)
    {
        var camera = new GameCameraBehaviour();
        camera.Transform.Rotation = Quaternion.Euler(20, heading, 0);
        Container.RegisterInstance(camera);
    }
}
