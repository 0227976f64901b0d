using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Cameras;

/// <summary>
/// Lets a newcomer fight, and reports how near the battle camera came to their vehicle, how suddenly, what stood in its way, and how far
/// beside the picture's middle the guns shoot.
/// </summary>
internal sealed class LensFight(RunningGame game, SceneType map, int seed, float rate)
{
    private static readonly float[] Ranges = [10, 30, 100];

    /// <summary>The distance of each frame, and how much it had changed since the frame before.</summary>
    private readonly List<(float Distance, float Change)> _frames = [];
    private readonly List<float>[] _aside = [[], [], []];
    private readonly Dictionary<string, int> _obstacles = [];
    private VehicleController? _vehicle;

    [ConsoleRun("lens-fight", "SECONDS FRAME-RATE SEED,SEED… [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var seconds, var rate, var seeds])
            return ConsoleRun.WrongArguments;

        using var game = RunningGame.InMenu();
        float framesPerSecond = float.Parse(rate, CultureInfo.InvariantCulture);
        game.FrameLength = FrameLengths.Even(framesPerSecond);
        foreach (var map in MapArgument.NamedOrAll(arguments))
        {
            foreach (string seed in seeds.Split(','))
            {
                var fight = new LensFight(game, map, int.Parse(seed, CultureInfo.InvariantCulture), framesPerSecond);
                fight.Play(float.Parse(seconds, CultureInfo.InvariantCulture));
            }
        }
        return game.ReportErrors();
    }

    private void Play(float seconds)
    {
        var battle = RunningBattle.Enter(game, new BattlePlan { Map = map, Seed = seed }).RunToStart();
        double end = game.World.Clock.Now + seconds;
        try
        {
            new Newcomer(battle, seed).PlayToEnd(() =>
            {
                if (game.World.Clock.Now > end)
                    throw new OperationCanceledException();
                Watch(battle.OwnVehicle);
            });
        }
        catch (OperationCanceledException)
        {
            // Enough has been seen.
        }
        Report();
        battle.Leave();
        game.CloseWindows();
    }

    private void Watch(VehicleController? own)
    {
        if (own != null)
        {
            var camera = game.Get<GameCameraBehaviour>();
            float distance = Vector3.Distance(camera.Camera.Transform.Position, own.Transform.Position);
            _frames.Add((distance, own == _vehicle ? distance - _frames[^1].Distance : 0));
            MeasureAim(own, camera);

            var guns = own.PivotFor(camera.LookDirection) + Vector3.UnitY * camera.DefaultCameraData.CloseHeight;
            if (game.World.Physics.LineCast(guns, camera.Transform.Position, Layers.Masks.CameraObstacle, out var hit))
            {
                string name = hit.Collider.SceneObject.Parent?.Name ?? "";
                _obstacles[name] = _obstacles.GetValueOrDefault(name) + 1;
            }
        }
        _vehicle = own;
    }

    /// <summary>Compares the line through the picture's middle, without its shaking, with the line that the guns follow.</summary>
    private void MeasureAim(VehicleController own, GameCameraBehaviour camera)
    {
        var lens = camera.DefaultCameraData.CollisionOffset;
        var ahead = camera.Transform.Forward.Flat().Normalized();
        for (int i = 0; i < Ranges.Length; i++)
        {
            float way = Vector3.Dot(own.Transform.Position - lens.Position, ahead) + Ranges[i];
            var seen = lens.Position + lens.Forward * (way / Vector3.Dot(lens.Forward, ahead));
            _aside[i].Add(MathF.Abs(Vector3.Dot(seen - camera.Transform.Position, camera.Transform.Right)));
        }
    }

    private void Report()
    {
        string Share(float limit) => $"{100f * _frames.Count(frame => frame.Distance < limit) / _frames.Count:0.0} %";
        Console.WriteLine(
            $"{map}, seed {seed}, {_frames.Count / rate:0} s: nearer than 4.5 m {Share(4.5f)}, than 6 m {Share(6)}, "
            + $"longest jump {_frames.Max(frame => MathF.Abs(frame.Change)):0.0} m");
        Console.WriteLine("  shots beside the crosshair: "
            + string.Join(", ", Ranges.Select((range, i) => $"{_aside[i].Max():0.00} m at {range} m")));
        foreach (var (name, count) in _obstacles.OrderByDescending(obstacle => obstacle.Value).Take(6))
            Console.WriteLine($"  {100f * count / _frames.Count:0.0} % of the time in the way: {name}");
    }
}
