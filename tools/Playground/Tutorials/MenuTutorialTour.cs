/*
 * Runs the menu tutorial twice in one game, the second time after reaching level 2, and returns 1
 * if the game logged errors, otherwise 0.
 */
using System.Globalization;
using Brakmoor.Playground.Ui;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Tutorials;

/// <summary>Plays both menu tutorials and takes a picture before each click.</summary>
internal static class MenuTutorialTour
{
    [ConsoleRun("menu-tutorial-tour", "FOLDER WIDTH HEIGHT LANGUAGE")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height, var language])
            return ConsoleRun.WrongArguments;

        using var game = new RunningGame((int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture)));
        var camera = new MenuCamera(game, folder);
        Play("first");
        // Play starts the same game once more, so the level reached here has to outlast that
        // start.
        Start().ReachLevel(2);
        Play("pass");
        return game.ReportErrors();

        RunningGame Start()
        {
            game.StartPastBattleTutorials(language).Window!.IsDrawn = false;
            return game;
        }

        void Play(string name)
        {
            // Numbering begins anew for each play, which gives first-00, first-01 and then
            // pass-00.
            int number = 0;
            Start().PlayMenuTutorial(_ => camera.Take($"{name}-{number++:00}"));
        }
    }
}
