using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Physics;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Cameras;

/// <summary>A quiet battle in which the player's vehicle is put on random spots of the map to look at it through the battle camera.</summary>
internal sealed class CameraStand(RunningGame game, SceneType map, int seed)
{
    /// <summary>The camera's usual place, from the vehicle's foot.</summary>
    private const float Behind = 12, Above = 6, GunHeight = 3.4f;

    private const float MinGap = 1.2f, MaxGap = 7, RoomAhead = 6, MinWidth = 1.7f, VehicleRadius = 1.4f, ViewRadius = 1.2f;
    private const float LowerDeck = -10;

    private readonly RunningBattle _battle = QuietBattle.Enter(game, map);

    public Random Random { get; } = new(seed);

    public VehicleController Vehicle => _battle.OwnVehicle ?? throw new InvalidOperationException("The player has no vehicle.");

    public GameCameraBehaviour Camera => game.Get<GameCameraBehaviour>();

    public Vector3 Lens => Camera.Camera.Transform.Position;

    public float Distance => Vector3.Distance(Lens, Vehicle.Transform.Position);

    /// <summary>Returns a point that can be driven to.</summary>
    public Vector3 FindGround()
    {
        var land = MapScenes.PlanOf(map).Land;
        while (true)
        {
            float x = Random.NextSingle() * 2 - 1, z = Random.NextSingle() * 2 - 1;
            var guess = land.On(x * land.Half.X, z * land.Half.Y);
            if (map == SceneType.Carrier && Random.Next(2) == 0)
                guess.Y = LowerDeck;
            if (game.World.Navigation.FindNearest(guess, 2, out var ground))
                return ground.Position;
        }
    }

    /// <summary>Returns a spot with an obstacle behind it and room ahead.</summary>
    public (Vector3 Foot, float Yaw, CastHit Obstacle) FindBackToObstacle()
    {
        while (true)
        {
            var foot = FindGround();
            float yaw = Random.NextSingle() * 360;
            var ahead = Quaternion.Yaw(yaw).Rotate(Vector3.UnitZ);
            var guns = foot + Vector3.UnitY * GunHeight;
            var way = Vector3.UnitY * (Above - GunHeight) - ahead * Behind;
            if (!game.World.Physics.SphereCast(guns, 0.5f, way, MaxGap, Layers.Masks.CameraObstacle, out var hit) || hit.Distance < MinGap)
                continue;

            var size = hit.Collider.Bounds.Size;
            var middle = foot + Vector3.UnitY * (VehicleRadius + 0.5f);
            if (MathF.Max(size.X, size.Z) > MinWidth
                && !game.World.Physics.SphereCast(middle, VehicleRadius, ahead, RoomAhead, Layers.Masks.Solid, out _))
                return (foot, yaw, hit);
        }
    }

    /// <summary>Whether nothing would hide a vehicle from the camera's usual place.</summary>
    public bool HasFreeView(Vector3 foot, float yaw)
    {
        var way = Quaternion.Yaw(yaw).Rotate(new(0, Above - VehicleRadius, -Behind));
        return !game.World.Physics.SphereCast(
            foot + Vector3.UnitY * VehicleRadius, ViewRadius, way, way.Length(), Layers.Masks.CameraObstacle, out _);
    }

    /// <param name="heading">Where the vehicle's nose points, in degrees.</param>
    /// <param name="view">Where the player looks.</param>
    public void Put(Vector3 foot, float heading, float view)
    {
        Vehicle.Rigidbody.Teleport(foot + Vector3.UnitY * VehicleRadius, Quaternion.Yaw(heading));
        Vehicle.Rigidbody.Velocity = default;
        LookAlong(view);
    }

    public void LookAlong(float yaw) => Camera.SetCurrentTargetRotation(Quaternion.Yaw(yaw).Rotate(Vector3.UnitZ));

    public void Leave()
    {
        _battle.Leave();
        game.CloseWindows();
    }
}
