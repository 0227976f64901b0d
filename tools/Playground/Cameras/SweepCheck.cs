using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Physics;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Cameras;

/// <summary>
/// Turns the view at random places of each map, and reports how near the lens came to the vehicle, how suddenly, and for how much of the
/// time the player could not see the guns.
/// </summary>
internal sealed class SweepCheck(RunningGame game, SceneType map, int seed)
{
    private const int TurningFrames = 40, RestingFrames = 20;
    private const float MaxDegreesPerFrame = 8;

    /// <summary>The camera passes through trunks and posts up to this width (m).</summary>
    private const float MaxPostWidth = 1.7f;

    private static readonly int Land = LayerMask.Of(Layers.Terrain), Walls = LayerMask.Of(Layers.DamageObstacle);

    private readonly CameraStand _stand = new(game, map, seed);
    private readonly Dictionary<string, int> _frames = [], _hiding = [];
    private readonly List<CastHit> _inLine = [];
    private readonly List<Collider> _touched = [];
    private float _lastDistance, _longestJump;

    [ConsoleRun("sweep-check", "COUNT SEED [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var count, var seed])
            return ConsoleRun.WrongArguments;

        using var game = RunningGame.InMenu();
        foreach (var map in MapArgument.NamedOrAll(arguments))
            new SweepCheck(game, map, int.Parse(seed, CultureInfo.InvariantCulture)).Sweep(int.Parse(count, CultureInfo.InvariantCulture));

        return game.ReportErrors();
    }

    private void Sweep(int places)
    {
        for (int place = 0; place < places; place++)
        {
            float yaw = _stand.Random.NextSingle() * 360, turn = (_stand.Random.NextSingle() * 2 - 1) * MaxDegreesPerFrame;
            _stand.Put(_stand.FindGround(), heading: yaw, view: yaw);
            game.RunFor(1.2f);
            _lastDistance = _stand.Distance;
            for (int frame = 0; frame < TurningFrames + RestingFrames; frame++)
            {
                _stand.LookAlong(yaw + turn * Math.Min(frame, TurningFrames));
                game.Step();
                Measure();
            }
        }
        Report(places * (TurningFrames + RestingFrames));
        _stand.Leave();
    }

    private void Measure()
    {
        float distance = _stand.Distance;
        _longestJump = MathF.Max(_longestJump, MathF.Abs(distance - _lastDistance));
        _lastDistance = distance;

        var physics = game.World.Physics;
        var camera = _stand.Camera;
        var lens = _stand.Lens;
        var guns = _stand.Vehicle.PivotFor(camera.LookDirection) + Vector3.UnitY * camera.DefaultCameraData.CloseHeight;
        physics.OverlapSphere(lens, 0.35f, Land, _touched);
        string? wall = FindDrawnWall(lens, guns);
        Count("nearer than 4.5 m", distance < 4.5f);
        Count("than 6 m", distance < 6);
        Count("in the ground", _touched.Count > 0);
        Count("behind land", physics.LineCast(lens, guns, Land, out _));
        Count("behind a wall", wall != null);
        if (wall != null)
            _hiding[wall] = _hiding.GetValueOrDefault(wall) + 1;

        void Count(string what, bool isSo) => _frames[what] = _frames.GetValueOrDefault(what) + (isSo ? 1 : 0);
    }

    /// <summary>Returns the name of a prop that hides the guns, or null.</summary>
    private string? FindDrawnWall(Vector3 lens, Vector3 guns)
    {
        game.World.Physics.RayCastAll(lens, guns - lens, Vector3.Distance(lens, guns), Walls, _inLine);
        foreach (var hit in _inLine)
        {
            var size = hit.Collider.Bounds.Size;
            var prop = hit.Collider.SceneObject.GetAbove<SceneryPart>();
            bool isCut = _stand.Camera.Camera.Cuts.Take(4)
                .Any(cut => cut.Part == prop?.Number && Plane.DotCoordinate(cut.Front, hit.Point) < 0);
            if (!isCut && MathF.Max(size.X, size.Z) > MaxPostWidth)
                return prop?.SceneObject.Name ?? hit.Collider.SceneObject.Name;
        }
        return null;
    }

    private void Report(int frames)
    {
        string Share(KeyValuePair<string, int> part) => $"{part.Key} {100f * part.Value / frames:0.0} %";
        Console.WriteLine($"{map}: {string.Join(", ", _frames.Select(Share))}, longest jump {_longestJump:0.0} m");
        if (_hiding.Count > 0)
            Console.WriteLine($"  hidden by: {string.Join(", ", _hiding.OrderByDescending(prop => prop.Value).Take(4).Select(Share))}");
    }
}
