using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Navigation;
using Brakmoor.Testing;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Maps;

/// <summary>
/// Drives through a map's viewpoints with mouse and keys in a real battle, and takes a picture at each.
/// </summary>
internal sealed class MapDrive(RunningGame game, SceneType map, string folder)
{
    private const float ArrivalDistance = 5.2f, CornerDistance = 3.5f, PixelsPerDegree = 2, MaxSecondsPerLeg = 60;
    private const int MaxStalledFrames = 50;

    private readonly RunningBattle _battle = QuietBattle.Enter(game, map);
    private readonly NavPath _path = new();
    private int _stalledFrames;

    private VehicleController Own => _battle.OwnVehicle ?? throw new InvalidOperationException("The player has no vehicle.");

    private GameCameraBehaviour Camera => game.Get<GameCameraBehaviour>();

    [ConsoleRun("map-drive", "FOLDER [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var folder])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality("1280", "720", "en");
        foreach (var map in MapArgument.NamedOrAll(arguments))
            new MapDrive(game, map, Directory.CreateDirectory(folder).FullName).Play();
        return game.ReportErrors();
    }

    private void Play()
    {
        foreach (var (index, spot) in MapViewpoints.Of(map).Index())
        {
            game.World.Navigation.FindNearest(MapScenes.PlanOf(map).Ground(spot) + Vector3.UnitY, 3, out var target);
            game.RunUntil(() => HasArrivedAfterSteering(target.Position), MaxSecondsPerLeg);
            game.Hold(Key.W, isHeld: false);
            for (int frame = 0; frame < 40; frame++)
            {
                LookAlong(Quaternion.Yaw(spot.Turn).Rotate(Vector3.UnitZ));
                game.Step();
            }
            game.TakePicture(System.IO.Path.Combine(folder, $"{map}-{index + 1}.png"));
        }

        _battle.Leave();
        game.CloseWindows();
    }

    private bool HasArrivedAfterSteering(Vector3 target)
    {
        var position = Own.CenterPosition;
        var navigation = game.World.Navigation;
        if (navigation.FindNearest(position, 10, out var start) && navigation.FindPath(start.Position, target, _path))
            LookAlong(_path.Corners.FirstOrDefault(corner => (corner - position).Flat().Length() > CornerDistance, target) - position);

        _stalledFrames = Own.Rigidbody.Velocity.Length() < 0.5f ? _stalledFrames + 1 : 0;
        if (_stalledFrames > MaxStalledFrames)
            BackOff();

        // At full speed its turning circle would be wider than the arrival distance.
        float distance = Vector3.Distance(position, target);
        game.Hold(Key.W, isHeld: Own.Speed < distance);
        return distance < ArrivalDistance;
    }

    private void BackOff()
    {
        Console.WriteLine($"{map}: backing off at {Own.CenterPosition:0}");
        game.Hold(Key.W, isHeld: false);
        game.Hold(Key.S, isHeld: true);
        game.RunFor(1);
        game.Hold(Key.S, isHeld: false);
    }

    private void LookAlong(Vector3 direction)
    {
        float turn = Vector3.SignedAngle(Camera.LookDirection.Flat(), direction.Flat(), Vector3.UnitY);
        game.World.Input.Feed.MoveMouseBy(Vector2.UnitX * turn * PixelsPerDegree);
    }
}
