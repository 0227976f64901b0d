using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Client.Tutorials;
using Brakmoor.Playground.Ui;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Battle;

/// <summary>Plays the first battle and the controls pages as a new player, and takes pictures on the way.</summary>
internal static class FirstBattleTour
{
    private const float SecondsBetweenPictures = 2;

    /// <param name="arguments">With "skip" the cutscenes are skipped; with "pages" only the controls pages are photographed.</param>
    [ConsoleRun("first-battle-tour", "FOLDER WIDTH HEIGHT LANGUAGE [skip|pages]")]
    private static int Run(string[] arguments)
    {
        if (arguments is not [var folder, var width, var height, var language, .. var options])
            return ConsoleRun.WrongArguments;

        Directory.CreateDirectory(folder);
        var size = (int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture));
        using var game = new RunningGame(size) { IsNewPlayer = true };
        game.Start().World.Application.Language = language;
        game.Window!.IsDrawn = false;
        game.RunTo(SceneType.Tutorial1);

        var player = new BattleTutorialPlayer(game) { SkipsCutscenes = options.Length > 0 };
        double next = game.World.Clock.Now + 1;
        int count = 0;
        player.AfterFrame = options is ["pages"] ? null : TakePictureIfDue;
        player.PlayFirstBattle();

        // The first menu tutorial has a tour of its own.
        game.Get<TutorialService>().CompleteCurrentTutorialNormal();
        game.Start().World.Application.Language = language;
        game.Window!.IsDrawn = false;
        RunningBattle.Enter(game.RunTo(SceneType.Menu));
        var camera = new MenuCamera(game, folder);
        player.TurnControlsPages(page => camera.Take($"page-{page + 1}"));
        camera.Take("page-none");
        return game.ReportErrors();

        void TakePictureIfDue()
        {
            if (game.World.Clock.Now < next)
                return;

            next = game.World.Clock.Now + SecondsBetweenPictures;
            game.TakePicture(System.IO.Path.Combine(folder, $"{count++:00}-step-{player.Step}.png"));
        }
    }
}
