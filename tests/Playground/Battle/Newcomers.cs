/*
 * Plays the battles of a number of new players and prints a line for each, with its outcome, score
 * and earnings. Run gives each player a new game, in which their battles follow one another, and
 * adds up wins and errors. Play lets a Newcomer act in the player's seat, reads the result before
 * it leaves the battle, and finds the coins earned by comparing the ledger before and after.
 */
using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Client.Match;
using Brakmoor.Testing;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground;

/// <summary>New players, each in a game of their own: how their first battles go, and what they earn.</summary>
internal static class Newcomers
{
    /// <param name="words">How many players, and how many battles each plays: 20 1.</param>
    [ConsoleRun("newcomers")]
    private static int Run(string[] words)
    {
        // Needs exactly two numbers, or the run ends with 1; a word that is not a number throws.
        if (words.Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray() is not [int players, int battles])
            return 1;

        int wins = 0, errors = 0;
        for (int player = 0; player < players; player++)
        {
            using var game = RunningGame.InMenu();
            // Seeds run on without repeats: with 2 battles each, player 0 gets seeds 1 and 2, and
            // player 3 gets 7 and 8.
            for (int number = 1; number <= battles; number++)
                wins += Play(game, seed: player * battles + number) ? 1 : 0;
            // Taken while the player's game still exists, as it is disposed at the end of this
            // round.
            errors += game.Log.TakeErrors().Length;
        }

        Console.WriteLine($"{wins} of {players * battles} battles won, {errors} errors");
        // Lost battles do not affect the exit code; logged errors do.
        return errors;
    }

    private static bool Play(RunningGame game, int seed)
    {
        var before = Ledger.Of(game);
        var battle = RunningBattle.Enter(game, new BattlePlan { Seed = seed });
        double start = game.World.Clock.Now;
        new Newcomer(battle, seed).PlayToEnd();

        bool isWon = battle.State.WinnerTeamIndex == battle.Own.TeamIndex;
        // Score and health are read before the return to the menu, while the battle is still
        // there.
        var score = game.Get<PlayerScoreService>().GetLocalPlayerCounter();
        Console.Write($"{seed,3}  {(isWon ? "won " : "lost")} {battle.State.GameEndReason,-15} {game.World.Clock.Now - start,3:0} s  ");
        // A player without a vehicle at the end is shown with no health.
        Console.Write($"health {battle.OwnVehicle?.NormalizedHealthRaw ?? 0,5:P0}  ");
        Console.Write($"{score.KillCount} kills  {score.CapturesParticipated} captures  ");

        game.Get<CheckpointsModeService>().ReturnToMenu(needConfirmation: false);
        // Read after the menu is reached; this completes the line that the calls above began.
        var after = Ledger.Of(game.RunTo(SceneType.Menu));
        Console.WriteLine($"{after.Coins - before.Coins} coins  rating {after.Rating}  level {after.Level} + {after.Experience}");
        return isWon;
    }
}
