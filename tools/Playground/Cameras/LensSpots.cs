using System.Globalization;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Physics;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Cameras;

/// <summary>Puts the player's vehicle with its back to obstacles all over a map, and takes pictures of what the player sees.</summary>
internal sealed class LensSpots(RunningGame game, SceneType map, int seed, string folder)
{
    /// <summary>The camera's usual place, from the vehicle's foot.</summary>
    private const float Behind = 12, Above = 6, GunHeight = 3.4f;

    private const float MinGap = 1.2f, MaxGap = 7, RoomAhead = 6, MinWidth = 1.7f, VehicleRadius = 1.4f;
    private const float LowerDeck = -10;

    private readonly Random _random = new(seed);

    [ConsoleRun("lens-spots", "FOLDER COUNT SEED [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var folder, var count, var seed])
            return ConsoleRun.WrongArguments;

        Directory.CreateDirectory(folder);
        using var game = TourGame.StartAtHighQuality("1280", "720", "en");
        foreach (var map in MapArgument.NamedOrAll(arguments))
        {
            var spots = new LensSpots(game, map, int.Parse(seed, CultureInfo.InvariantCulture), folder);
            spots.TakePictures(int.Parse(count, CultureInfo.InvariantCulture));
        }
        return game.ReportErrors();
    }

    private void TakePictures(int count)
    {
        var battle = QuietBattle.Enter(game, map);
        var camera = game.Get<GameCameraBehaviour>();
        var own = battle.OwnVehicle!;
        for (int picture = 1; picture <= count; picture++)
        {
            var (foot, yaw, obstacle) = FindSpot();
            own.Rigidbody.Teleport(foot + Vector3.UnitY * VehicleRadius, Quaternion.Yaw(yaw + _random.Next(-1, 2) * 50));
            own.Rigidbody.Velocity = default;
            camera.SetCurrentTargetRotation(Quaternion.Yaw(yaw).Rotate(Vector3.UnitZ));
            game.RunFor(1.6f);

            game.TakePicture(System.IO.Path.Combine(folder, $"{map}-{picture:00}.png"));
            float distance = Vector3.Distance(camera.Camera.Transform.Position, own.Transform.Position);
            string? name = obstacle.Collider.SceneObject.Parent?.Name;
            Console.WriteLine($"{map}-{picture:00}: {name} {obstacle.Distance:0.0} m behind the guns, lens at {distance:0.0} m");
        }
        battle.Leave();
        game.CloseWindows();
    }

    private (Vector3 Foot, float Yaw, CastHit Obstacle) FindSpot()
    {
        var half = MapScenes.PlanOf(map).Land.Half;
        while (true)
        {
            float x = _random.NextSingle() * 2 - 1, z = _random.NextSingle() * 2 - 1, yaw = _random.NextSingle() * 360;
            var guess = MapScenes.PlanOf(map).Land.On(x * half.X, z * half.Y);
            if (map == SceneType.Carrier && _random.Next(2) == 0)
                guess.Y = LowerDeck;
            if (!game.World.Navigation.FindNearest(guess, 2, out var ground))
                continue;

            var ahead = Quaternion.Yaw(yaw).Rotate(Vector3.UnitZ);
            var guns = ground.Position + Vector3.UnitY * GunHeight;
            var way = Vector3.UnitY * (Above - GunHeight) - ahead * Behind;
            if (!game.World.Physics.SphereCast(guns, 0.5f, way, MaxGap, Layers.Masks.CameraObstacle, out var hit) || hit.Distance < MinGap)
                continue;

            var size = hit.Collider.Bounds.Size;
            var middle = ground.Position + Vector3.UnitY * (VehicleRadius + 0.5f);
            if (MathF.Max(size.X, size.Z) > MinWidth
                && !game.World.Physics.SphereCast(middle, VehicleRadius, ahead, RoomAhead, Layers.Masks.Solid, out _))
                return (ground.Position, yaw, hit);
        }
    }
}
