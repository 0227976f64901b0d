/*
 * Runs the game twice on one data folder and checks that the second run does not go back to the
 * first battle. The first game must have ended before the second starts, because the second reads
 * what the first has saved. Each GameProcess deletes the old log, so the second run's checks
 * cannot be met by lines of the first.
 */
namespace Brakmoor.Playground.RealGame;

/// <summary>A new player plays the first battle, quits in the hangar, and finds the progress the next day.</summary>
internal sealed class NewcomerStory(string dataFolder, string reportFolder)
{
    private readonly string _dataFolder = System.IO.Path.Combine(dataFolder, "newcomer");

    public void Play()
    {
        using (var game = new GameProcess("newcomer", _dataFolder, reportFolder))
        {
            new FirstBattle(game).Play();
            game.Until("the hangar is open", () => game.HasLogged("scene loaded Menu"), () => game.Screen.Do("key", "Return"));
            game.Watch("the hangar explains itself", seconds: 8);
            game.Close();
        }

        using var again = new GameProcess("newcomer-again", _dataFolder, reportFolder);
        again.Until("the hangar is open again", () => again.HasLogged("scene loaded Menu"));
        again.Watch("the hangar explains itself again", seconds: 5);
        // Asked only after the menu has loaded, when a detour through the tutorial would already
        // be in the log.
        if (again.HasLogged("scene Tutorial1"))
            throw new PlayException("The progress is lost: the game begins with the first battle again.");

        again.Close();
    }
}
