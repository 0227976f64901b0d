/*
 * Prepares two saves, starts the services on the folder these were made with, and leads two games
 * from the hangar through one match until they close. InBoth runs each step in both games at once
 * and waits for both, so neither gets a step ahead. The order matters: the match ids can be
 * compared only after both games have reported the level's start, and the services are stopped
 * after both games have closed.
 */
using System.Diagnostics;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Playground.RealGame;

/// <summary>Two players start the game with the address that the services print, and meet in one match.</summary>
internal sealed class TogetherStory(string dataFolder, string reportFolder)
{
    /// <summary>
    /// Has to stay below the three minutes after which GameProcess.Until gives up.
    /// </summary>
    private const double FightSeconds = 40;

    public void Play()
    {
        string servicesFolder = System.IO.Path.Combine(dataFolder, "services");
        ExperiencedPlayer.SaveEach(servicesFolder, [FolderOf("one"), FolderOf("other")]);
        // Disposal runs in reverse order, so after a failure too both games end before the
        // services do.
        using var services = new ServicesProcess(servicesFolder, reportFolder);
        using var one = Join("one");
        using var other = Join("other");
        InBoth(game => game.Until("the hangar is open", () => game.HasLogged("scene loaded Menu")));
        InBoth(game => game.Until("the search has begun", () => game.HasReported("matchmaking_start"), () => ChooseCasual(game)));
        InBoth(game => game.Until("the map is loaded", () => game.HasReported("level_start")));
        // The ids show that both are in one match, and the services' line that it began with two
        // players.
        if (MatchOf(one) != MatchOf(other) || !services.HasSaid("started with 2 players"))
            throw new PlayException("The two players are not in the same match.");

        InBoth(Fight);
        InBoth(Leave);
        InBoth(game => game.Close());
        services.Stop();
        if (services.Lines.FirstOrDefault(GameProcess.IsError) is { } error)
            throw new PlayException($"The services: {error}");

        GameProcess Join(string name) =>
            new(name, FolderOf(name), reportFolder, "--server", services.Address);

        // WaitAll waits for the second game even if the first fails, and then throws an
        // AggregateException with the failures of both.
        void InBoth(Action<GameProcess> act) =>
            BackgroundTask.WaitAll(BackgroundTask.Run(() => act(one)), BackgroundTask.Run(() => act(other)));
    }

    private string FolderOf(string player) => System.IO.Path.Combine(dataFolder, player);

    private static string MatchOf(GameProcess game) => game.Reports.First(report => report.Name == "level_start")["match_id"];

    /// <summary>BATTLE opens the map, whose only open place has a blue sign.</summary>
    private static void ChooseCasual(GameProcess game)
    {
        // Both clicks are tried in every round. While a button is not there yet, its click only
        // moves the pointer to the corner, and a later round finds it.
        game.ClickMainButton();
        game.ClickButton(Hue.Mere);
    }

    private static void Fight(GameProcess game)
    {
        game.Until("the battle has begun", () => game.HasLogged("game started"), () => game.Screen.Do("key", "Return"));
        var driver = new Driver(game.Screen);
        // Forward stays down for the whole fight, so turning towards an enemy also steers the
        // vehicle.
        driver.Hold(Driver.Forward, isHeld: true);
        var watch = Stopwatch.StartNew();
        game.Until(
            "the players have fought",
            () => watch.Elapsed.TotalSeconds > FightSeconds,
            () => driver.Hold(Driver.Fire, driver.FaceEnemy()));
        driver.LetGo();
    }

    private static void Leave(GameProcess game)
    {
        // Escape is pressed once, before the loop; only the click is repeated until the game
        // reports the end of the level.
        game.Screen.Do("key", "Escape");
        game.Until("the battle is left", () => game.HasReported("level_finish"), () => game.ClickButton(Hue.RustDeep));
    }
}
