/*
 * Measures frames of a world in which twelve vehicles drive about, and the building of a single
 * vehicle. `SetUp` opens the container, loads the creator services, adds the ground and places the
 * vehicles, each steered by a `Wanderer`. The frame benchmarks then go on with this same world, so
 * its state moves on from one invocation to the next. `Build` serves both the setup and the
 * building benchmark.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Benchmarks.Physics;
using Brakmoor.Client.App;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Mathematics;
using Brakmoor.Engine.Scenes;
using Common.Core.Features.Stats;
using EngineDI;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Benchmarks.Vehicles;

/// <summary>
/// Twelve armed vehicles of all kinds wander over a battle field. A frame without physics should cost less than 0.5 ms, a
/// physics step less than 0.5 ms more, and building one vehicle less than 3 ms.
/// </summary>
public class VehicleBenchmarks
{
    private static readonly string[] Suspensions =
        ["suspension_4x4_granny", "suspension_6x6_outlander", "suspension_tank_recruit", "suspension_legs_spider"];

    private World _world = null!;
    private VehicleCreatorService _vehicles = null!;
    private WeaponCreatorService _weapons = null!;
    private Container _container = null!;
    private string[] _chassis = [];
    /// <summary>
    /// Counts all vehicles built so far and thereby chooses the parts of the next one.
    /// </summary>
    private int _built;

    [GlobalSetup]
    public void SetUp()
    {
        var tables = DefinitionsLoader.LoadShipped();
        _chassis = [.. tables.ChassisDefDict.Keys];
        _world = GameWorld.Create();
        // The tables are registered before the creator services are loaded from the same
        // container.
        _container = ContainerHolder.Open(_world, TimeProvider.System)
            .RegisterSingleton<IResourceLoaderService, ResourceLoaderService>()
            .RegisterTables(tables);
        _vehicles = _container.RegisterAndLoadNewService<VehicleCreatorService>();
        _weapons = _container.RegisterAndLoadNewService<WeaponCreatorService>();
        Hills.AddTo(_world);
        for (int i = 0; i < 12; i++)
        {
            var vehicle = Build();
            // Placed 6 above a random spot of the ground, the vehicles have to drop first. The run
            // at the end of the setup leaves them time for it before anything is measured.
            vehicle.Rigidbody.Teleport(Hills.Anywhere(_world.Random) + Vector3.UnitY * 6, Quaternion.Identity);
            vehicle.SceneObject.AddComponent(new Wanderer(vehicle));
        }
        _world.Run(10);
    }

    [GlobalCleanup]
    public void CleanUp() => _world.Dispose();

    // So short that only one in two thousand has a step, yet everything moves.
    [Benchmark(Baseline = true)]
    public void FrameWithoutPhysics() => _world.Frame(Clock.Step / 2000);

    [Benchmark]
    public void FrameWithOnePhysicsStep() => _world.Frame(Clock.Step);

    [Benchmark]
    public void BuildAndDestroyOneVehicle()
    {
        var vehicle = Build();
        // The new vehicle takes part in one frame in which no time passes, and that frame of the
        // whole world is in the result too. Destroying the vehicle afterwards keeps the number in
        // the world at twelve.
        _world.Frame(0);
        vehicle.SceneObject.DestroyNow();
    }

    private VehicleController Build()
    {
        ContainerHolder.Container = _container;
        // Both indexes use the same count, as the increment comes with the second: build 5 takes
        // suspension 5 % 4 = 1, and with six chassis it would take chassis 5. Successive builds
        // thus go through the combinations.
        string chassis = _chassis[_built % _chassis.Length], suspension = Suspensions[_built++ % Suspensions.Length];
        var vehicle = _vehicles.CreateVehicle(chassis, suspension, true, out float rideHeight, true).AddController(rideHeight);
        vehicle.StatsController = new StatsController(new() { [StatId.Speed] = new DefaultStat<float>(StatId.Speed, 16) });
        vehicle.WeaponPlatform = _weapons.CreateWeapons(["weapon_vector", "weapon_hammer"], chassis, vehicle.WeaponPlatformPivot, out _);
        // Stats and weapons are assigned before this call, and `MovementController` has to exist
        // after it.
        vehicle.Initialize();
        vehicle.MovementController!.ReceiveInput = true;
        return vehicle;
    }

    /// <summary>Heads somewhere else every few seconds, and backs out when it is stuck.</summary>
    private sealed class Wanderer(VehicleController vehicle) : Component
    {
        private Vector3 _aim;
        private double _until;
        private float _throttle;

        protected override void OnUpdate()
        {
            // `_until` starts at zero, so the first update already chooses a direction.
            if (Clock.Now >= _until)
            {
                // Slower than 1 while driving forward counts as stuck and gives -1. After backing
                // out the throttle is negative, so the next choice is forward again, whatever the
                // speed.
                _throttle = _throttle > 0 && vehicle.Speed < 1 ? -1 : 1;
                _aim = World.Random.OnUnitCircle().OnGround();
                // Backing out lasts one second, driving forward between one and four.
                _until = Clock.Now + (_throttle < 0 ? 1 : World.Random.Range(1f, 4f));
            }

            vehicle.SetWorldInput(_aim);
            vehicle.SetThrottle(_throttle);
            // The rudder grows with the angle between nose and aim: 45 degrees give half, 90
            // degrees or more give full rudder to that side.
            vehicle.SetRudder(MathX.Clamp(Vector3.SignedAngle(vehicle.Rigidbody.Forward, _aim, Vector3.UnitY) / 90, -1, 1));
            vehicle.WeaponPlatform!.SetTargetLookDirection(_aim);
        }
    }
}
