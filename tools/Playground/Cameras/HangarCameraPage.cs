using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Signals;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;
using Menu.VehiclesManagement;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;
using QV.Gameplay.Vehicle;
using QV.UI.Menu;

namespace Brakmoor.Playground.Cameras;

/// <summary>The hangar through the menu camera, with a deck of two slots: a vehicle on the turntable, and an empty place.</summary>
internal sealed class HangarCameraPage(SignalBus bus, VehicleController vehicle) : Component, IObservedSlot
{
    private const string Chassis = "vehicle_highlander";

    public int ObservedSlotIndex { get; private set; }

    public ICameraTarget? ObservedVehicle => ObservedSlotIndex == 0 ? vehicle : null;

    protected override void OnUpdate()
    {
        if (World.Input.WasPressed(Key.Space))
            bus.FireSignal(new OnObservedSlotChangedSignal(ObservedSlotIndex = 1 - ObservedSlotIndex));
    }

    [Page("hangar-camera", "The menu camera. Drag to circle the vehicle; Space changes the slot.")]
    private static void Show(World world)
    {
        var bus = new SignalBus();
        var container = ContainerHolder.Container
            .RegisterInstance(bus)
            .RegisterSingleton<IResourceLoaderService, ResourceLoaderService>()
            .RegisterTables(DefinitionsLoader.LoadShipped());
        container.RegisterInstance<IObservedSlot>(world.Add(new HangarCameraPage(bus, AddVehicle(container))));

        HangarVehicleSlotPoint[] points =
        [
            AddPoint(world, Vector3.Zero, seenFrom: new(-1.8f, 0.4f, -9.3f)),
            AddPoint(world, new(7, 0, 0), seenFrom: new(-9, 2, -4)),
        ];
        world.Add(new HangarVehicleSettings { VehiclesSlotPoint = points });
        world.Add(world.Resources.Create(HangarRoom.Path)!);
        world.Add(new Canvas { Children = [HangarScreenInput.Create()] });
        world.Add(new MenuCameraController());
    }

    private static VehicleController AddVehicle(Container container)
    {
        var vehicle = container.RegisterAndLoadNewService<VehicleCreatorService>()
            .CreateVehicle(Chassis, "suspension_tank_recruit", false, out float rideHeight, true)
            .AddController(rideHeight);
        vehicle.WeaponPlatform = container.RegisterAndLoadNewService<WeaponCreatorService>()
            .CreateWeapons(["weapon_hammer", "weapon_tomahawk"], Chassis, vehicle.WeaponPlatformPivot, out _);
        vehicle.Rigidbody.Teleport(Vector3.UnitY * rideHeight, Quaternion.Yaw(214));
        vehicle.Initialize();
        vehicle.MovementController?.Sleep();
        vehicle.WeaponPlatform.Sleep();
        return vehicle;
    }

    private static HangarVehicleSlotPoint AddPoint(World world, Vector3 place, Vector3 seenFrom)
    {
        var point = new HangarVehicleSlotPoint();
        world.Add(new SceneObject("Slot") { At = place, Components = [point], Children = [new SceneObject("Viewer") { At = seenFrom }] });
        return point;
    }
}
