using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Navigation;
using Brakmoor.Engine.Physics;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Maps;

/// <summary>
/// Drives through a map's viewpoints with mouse and keys in a real battle. Takes a picture at each, and reports the longest time
/// for which a collider was between the camera and the vehicle.
/// </summary>
internal sealed class MapDrive(RunningGame game, SceneType map, string folder)
{
    private const float ArrivalDistance = 5.2f, CornerDistance = 3.5f, PixelsPerDegree = 2, MaxSecondsPerLeg = 60;
    private const int MaxStalledFrames = 50;

    private readonly RunningBattle _battle = RunningBattle.Enter(game, new BattlePlan { Map = map, Seed = 1, Change = LeaveOneEnemy });
    private readonly NavPath _path = new();
    private (float Seconds, Vector3 Position) _longestHidden;
    private float _hiddenSeconds;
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

    private static void LeaveOneEnemy(MatchData match)
    {
        var own = match.PlayersData.First(player => !player.IsBot);
        match.PlayersData = [own, match.PlayersData.First(player => player.TeamIndex != own.TeamIndex)];
    }

    private void Play()
    {
        _battle.RunToStart();
        game.RunUntil(() => _battle.Vehicles.Count == _battle.Match.PlayersData.Length).Step();
        foreach (var bot in game.World.FindAll<BotAIController>())
            bot.RemoveComponentNow();

        // The battle must not be won on points before the drive is over.
        foreach (var point in game.World.FindAll<ControlPointView>())
            point.SceneObject.Require<Collider>().IsEnabled = false;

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

        Console.WriteLine($"{map}: hidden for {_longestHidden.Seconds:0.00} s at most, at {_longestHidden.Position:0}");
        _battle.Leave();
        game.CloseWindows();
    }

    private bool HasArrivedAfterSteering(Vector3 target)
    {
        var position = Own.CenterPosition;
        var lens = Camera.Camera.Transform.Position;
        bool isHidden = game.World.Physics.LineCast(lens, Own.FocusPosition, Layers.Masks.DamageObstacle, out _);
        _hiddenSeconds = isHidden ? _hiddenSeconds + game.World.Clock.Delta : 0;
        if (_hiddenSeconds > _longestHidden.Seconds)
            _longestHidden = (_hiddenSeconds, position);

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
