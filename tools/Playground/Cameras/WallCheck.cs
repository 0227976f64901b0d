using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Cameras;

/// <summary>
/// Lets the camera look through walls and turn away, and then compares its picture with one that certainly shows the whole scenery.
/// </summary>
internal sealed class WallCheck(RunningGame game, SceneType map, int seed, string folder)
{
    private const int Turn = 110, DegreesPerFrame = 5;

    /// <summary>The share of the pixels that may differ.</summary>
    private const float MaxDifference = 0.001f;

    /// <summary>From which difference on a pixel counts, as the sum of its channels.</summary>
    private const int MinContrast = 12;

    /// <summary>Leaves out nothing, and replaces whatever the shaders have been told to leave out before.</summary>
    private static readonly Cut NoCut = new(short.MaxValue, default);

    private readonly CameraStand _stand = new(game, map, seed);
    private readonly RenderTarget _target = new(1280, 720);

    [ConsoleRun("wall-check", "FOLDER COUNT SEED [MAP …]")]
    private static int Run(string[] arguments)
    {
        if (MapArgument.Others(arguments) is not [var folder, var count, var seed])
            return ConsoleRun.WrongArguments;

        Directory.CreateDirectory(folder);
        using var game = TourGame.Start("640", "360", "en");
        int places = int.Parse(count, CultureInfo.InvariantCulture), incomplete = 0;
        foreach (var map in MapArgument.NamedOrAll(arguments))
            incomplete += new WallCheck(game, map, int.Parse(seed, CultureInfo.InvariantCulture), folder).CountIncomplete(places);

        return game.ReportErrors() == 0 && incomplete == 0 ? 0 : 1;
    }

    private int CountIncomplete(int places)
    {
        int incomplete = 0;
        for (int place = 1; place <= places; place++)
        {
            TurnAwayFromWall();
            if (!IsWhole($"{map}-{place:00}"))
                incomplete++;
        }
        Console.WriteLine($"{map}: {incomplete} of {places} pictures lack something");
        _stand.Leave();
        _target.Dispose();
        return incomplete;
    }

    private void TurnAwayFromWall()
    {
        var (foot, yaw, _) = _stand.FindBackToObstacle();
        while (!_stand.HasFreeView(foot, yaw + Turn))
            (foot, yaw, _) = _stand.FindBackToObstacle();

        _stand.Put(foot, heading: yaw, view: yaw);
        game.RunFor(0.8f);
        game.Window?.IsDrawn = true;
        for (int turned = 0; turned <= Turn; turned += DegreesPerFrame)
        {
            _stand.LookAlong(yaw + turned);
            game.Step();
        }
        game.Window?.IsDrawn = false;
        game.RunFor(0.6f);
    }

    private bool IsWhole(string name)
    {
        var camera = _stand.Camera.Camera;
        camera.Target = _target;
        var seen = Draw();
        camera.Cuts = [NoCut];   // until the next frame
        var whole = Draw();
        camera.Target = null;

        float difference = DifferenceBetween(seen, whole);
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), seen.ToPng());
        if (difference <= MaxDifference)
            return true;

        File.WriteAllBytes(Path.Combine(folder, $"{name}-whole.png"), whole.ToPng());
        Console.WriteLine($"{name}: {difference:0.0 %} of the picture differ");
        return false;

        Texture Draw()
        {
            camera.Draw();
            return _target.ReadPixels();
        }
    }

    private static float DifferenceBetween(Texture one, Texture other)
    {
        int different = 0;
        for (int y = 0; y < one.Height; y++)
        {
            for (int x = 0; x < one.Width; x++)
            {
                Colour a = one[x, y], b = other[x, y];
                if (Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) > MinContrast)
                    different++;
            }
        }
        return different / (float)(one.Width * one.Height);
    }
}
