using System.Globalization;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Cameras;

/// <summary>Puts the player's vehicle with its back to obstacles all over a map, and takes pictures of what the player sees.</summary>
internal static class LensSpots
{
    [ConsoleRun("lens-spots", "FOLDER COUNT SEED [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var folder, var count, var seed])
            return ConsoleRun.WrongArguments;

        Directory.CreateDirectory(folder);
        using var game = TourGame.StartAtHighQuality("1280", "720", "en");
        foreach (var map in MapArgument.NamedOrAll(arguments))
        {
            var stand = new CameraStand(game, map, int.Parse(seed, CultureInfo.InvariantCulture));
            for (int picture = 1; picture <= int.Parse(count, CultureInfo.InvariantCulture); picture++)
                TakePicture(game, stand, folder, $"{map}-{picture:00}");
            stand.Leave();
        }
        return game.ReportErrors();
    }

    private static void TakePicture(RunningGame game, CameraStand stand, string folder, string name)
    {
        var (foot, yaw, obstacle) = stand.FindBackToObstacle();
        stand.Put(foot, heading: yaw + stand.Random.Next(-1, 2) * 50, view: yaw);
        game.RunFor(1.6f);

        game.TakePicture(Path.Combine(folder, $"{name}.png"));
        string? prop = obstacle.Collider.SceneObject.Parent?.Name;
        Console.WriteLine($"{name}: {prop} {obstacle.Distance:0.0} m behind the guns, lens at {stand.Distance:0.0} m");
    }
}
