using Brakmoor.Client.Battle.Vehicles;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle.Drivetrain;
using QV.Gameplay.Vehicle.Suspension;

namespace Brakmoor.Client.Content;

/// <summary>
/// How each kind of suspension drives. The values were tuned together, and the driving tests check the results. Axles are
/// numbered from the rear, and a creator moves each wheel to the suspension's wheel of the same number and side.
/// </summary>
internal static class PhysicsModels
{
    /// <summary>Rear wheels grip more: without it, sharp turns overshoot by 12 to 16° instead of 1°.</summary>
    private const float RearGrip = 1.15f;

    private const float SlipStiffness = 4;
    private const float BrakeTorque = 5500;

    /// <summary>Puts the centre of mass 0.3 m below the platform, so that vehicles lean but do not roll over.</summary>
    private static readonly Vector3 BelowPlatform = new(0, -0.35f, 0);

    /// <summary>The tyres scrub, or a vehicle with its nose against a wall could not turn away.</summary>
    private static readonly WheelSettings Tyre = new() { GroundLayers = Layers.Masks.Ground, ScrubSpeed = 3 };

    private static readonly WheelSettings HeavyTyre = Tyre with { Sideways = new(0.45f, 2.7f, 1.35f, 2.5f) };
    private static readonly WheelSettings Track = Tyre with { Sideways = new(0.55f, 2.8f, 1.65f, 2.7f), GripSharing = 0, ScrubSpeed = 4 };

    [Template(VehicleCreator.PhysicsModelsPath + nameof(SuspensionType.suspension_4x4))]
    private static SceneObject FourWheels() => Wheeled(
        [.. Axle(2, new(0.95f, 1.2f), Tyre, steers: true), .. Axle(1, new(0.95f, -1.2f), Rear(Tyre))],
        assistForce: 1200,
        assistMaxSpeed: 2.7f);

    [Template(VehicleCreator.PhysicsModelsPath + nameof(SuspensionType.suspension_6x6))]
    private static SceneObject SixWheels() => Wheeled(
        [.. Axle(3, new(1, 1.45f), HeavyTyre, steers: true), .. Axle(2, new(1, 0), HeavyTyre), .. Axle(1, new(1, -1.45f), Rear(HeavyTyre))],
        assistForce: 1100,
        assistMaxSpeed: 2.5f);

    [Template(VehicleCreator.PhysicsModelsPath + nameof(SuspensionType.suspension_tank))]
    private static SceneObject Tracks()
    {
        WheelSuspensionDescriptor[] wheels =
        [
            .. Axle(4, new(1, 1.4f), Track),
            .. Axle(3, new(1, 0.47f), Track),
            .. Axle(2, new(1, -0.47f), Rear(Track)),
            .. Axle(1, new(1, -1.4f), Rear(Track)),
        ];
        var controller = new TankSuspensionController
        {
            Wheels = wheels,
            LeftDiff = Differential(wheels.Where(wheel => wheel.WheelSide == Side.Left)),
            RightDiff = Differential(wheels.Where(wheel => wheel.WheelSide == Side.Right)),
            EngineTorque = 13000,
            BrakeTorque = BrakeTorque,
            SteeringDamping = 9,
            SteeringAssistForce = 1200,
            SteeringAssistMaxSpeed = 2.6f,
        };
        return new SceneObject
        {
            At = BelowPlatform,
            Components = [controller],
            Children = [controller.LeftDiff, controller.RightDiff, .. wheels],
        };
    }

    [Template(VehicleCreator.PhysicsModelsPath + VehicleCreator.NoSuspensionId)]
    private static SceneObject Bricks()
    {
        const float height = 0.05f, thickness = 0.1f;
        var bricks = new BoxCollider
        {
            Centre = new(0, thickness / 2 - NoSuspensionCreator.BrickHeight - height, 0),
            Size = new(1.9f, thickness, 2.4f),
            Material = new(Friction: 0.8f),
        };
        return new SceneObject { At = new(0, height, 0), Layer = Layers.Vehicle, Components = [new NoSuspensionController(), bricks] };
    }

    private static SceneObject Wheeled(WheelSuspensionDescriptor[] wheels, float assistForce, float assistMaxSpeed) => new()
    {
        At = BelowPlatform,
        Components =
        [
            new VehicleSuspensionController
            {
                Wheels = wheels,
                EngineTorque = 12500,
                BrakeTorque = BrakeTorque,
                MaxSteeringAngle = 32,
                SteeringDamping = 7,
                SteeringAssistForce = assistForce,
                SteeringAssistMaxSpeed = assistMaxSpeed,
            },
        ],
        Children = [Differential(wheels), .. wheels],
    };

    private static DifferentialController Differential(IEnumerable<WheelSuspensionDescriptor> wheels) =>
        new() { SlipStiffness = SlipStiffness, TorqueOutputs = [.. wheels.Select(wheel => wheel.WheelController)] };

    private static WheelSettings Rear(WheelSettings settings) => settings with { Sideways = settings.Sideways.Scaled(RearGrip) };

    /// <param name="place">The position of the right wheel, seen from above.</param>
    private static IEnumerable<WheelSuspensionDescriptor> Axle(int number, Vector2 place, WheelSettings settings, bool steers = false)
    {
        foreach (var side in (Side[])[Side.Left, Side.Right])
        {
            var marker = new WheelPosition { Number = number, WheelSide = side };
            var wheel = new SceneObject($"Wheel{side}{number}")
            {
                At = new(side == Side.Left ? -place.X : place.X, 0, place.Y),
                Components = [marker, new WheelCollider { Settings = settings }, new WheelController { WheelPosition = marker }],
            };
            yield return wheel.AddComponent(new WheelSuspensionDescriptor { WheelSide = side, ApplySteering = steers, ApplyBrakes = true });
        }
    }
}
