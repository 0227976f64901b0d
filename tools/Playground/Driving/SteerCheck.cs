using System.Globalization;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Driving;

/// <summary>
/// Holds W at random places of each map, half of the time at speed, and counts what a player would complain about. The places are the
/// same in each version.
/// </summary>
internal sealed class SteerCheck(RunningGame game, SceneType map, string? suspension, float sway)
{
    /// <summary>A battle ends after some ten minutes.</summary>
    private const int DrivesPerBattle = 50;

    private const float DriveSeconds = 8, StartSpeed = 10;
    private const float DropHeight = 1.4f, VehicleRadius = 1.4f, Headroom = 3;
    private const float MaxNoseOffset = 90;

    private readonly Random _random = new(1);

    [ConsoleRun("steer-check", "DRIVES SWAY-DEGREES [SUSPENSION] [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var drives, var sway, .. var suspensions])
            return ConsoleRun.WrongArguments;

        using var game = RunningGame.InMenu();
        var all = new List<SteeredDrive>();
        Console.WriteLine($"{"",-12}{"drives",8}{"pushing at rest",17}{"towards the view",18}{"circling",10}{"dead",6}{"trembling",11}");
        foreach (var map in MapArgument.NamedOrAll(arguments))
        {
            var check = new SteerCheck(game, map, suspensions.FirstOrDefault(), float.Parse(sway, CultureInfo.InvariantCulture));
            var found = check.Drive(int.Parse(drives, CultureInfo.InvariantCulture));
            Report($"{map}", found);
            all.AddRange(found);
        }
        Report("all", all);
        return game.ReportErrors();
    }

    private static void Report(string name, List<SteeredDrive> drives) => Console.WriteLine(
        $"{name,-12}{drives.Count,8}{drives.Average(drive => drive.SecondsPushing),15:0.00} s{drives.Average(drive => drive.Advance),16:0.0} m"
        + $"{drives.Count(drive => drive.Circles),10}{drives.Count(drive => drive.IsDead),6}{drives.Count(drive => drive.Trembles),11}");

    private List<SteeredDrive> Drive(int count)
    {
        var drives = new List<SteeredDrive>();
        while (drives.Count < count)
        {
            var battle = QuietBattle.Enter(game, map, suspension);
            for (int left = Math.Min(DrivesPerBattle, count - drives.Count); left > 0; left--)
                drives.Add(Drive(battle.OwnVehicle!));
            battle.Leave();
            game.CloseWindows();
        }
        return drives;
    }

    private SteeredDrive Drive(VehicleController own)
    {
        float view = _random.NextSingle() * 360, nose = view + (_random.NextSingle() * 2 - 1) * MaxNoseOffset;
        own.Rigidbody.Teleport(FindPlace() + Vector3.UnitY * DropHeight, Quaternion.Yaw(nose));
        own.Rigidbody.Velocity = default;
        own.Rigidbody.AngularVelocity = default;
        Look(view);
        game.RunFor(0.6f);

        own.Rigidbody.Velocity = own.Rigidbody.Forward * (_random.Next(2) * StartSpeed);
        game.Hold(Key.W, isHeld: true);
        var drive = new SteeredDrive(own, view);
        for (float seconds = 0; seconds < DriveSeconds; seconds += game.World.Clock.RealDelta)
        {
            float swayingView = view + sway * MathF.Sin(seconds * 2);
            Look(swayingView);
            game.Step();
            drive.Watch(swayingView);
        }
        game.Hold(Key.W, isHeld: false);
        game.RunFor(0.3f);
        return drive;
    }

    private void Look(float heading) =>
        game.Get<GameCameraBehaviour>().SetCurrentTargetRotation(Quaternion.Yaw(heading).Rotate(Vector3.UnitZ));

    private Vector3 FindPlace()
    {
        var land = MapScenes.PlanOf(map).Land;
        while (true)
        {
            var guess = land.On((_random.NextSingle() * 2 - 1) * land.Half.X, (_random.NextSingle() * 2 - 1) * land.Half.Y);
            if (game.World.Navigation.FindNearest(guess, 2, out var ground)
                && !game.World.Physics.SphereCast(ground.Position + Vector3.UnitY * 2, VehicleRadius, Vector3.UnitY, Headroom, Layers.Masks.Solid, out _))
                return ground.Position;
        }
    }
}
