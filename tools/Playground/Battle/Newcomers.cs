/*
 * Plays the same number of battles for each of several new players and prints how they went and
 * what they earned. Run hands PlayAll to Series, which calls it for several players at a time,
 * each with a game of its own. Within one game the battles follow one another, so coins and level
 * carry over. The outcomes then come back as one array, which Run sums up by stage of career.
 */
using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Client.Match;
using Brakmoor.Testing;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground;

/// <summary>New players, each in a game of their own: how their first battles go, and what they earn.</summary>
internal static class Newcomers
{
    [ConsoleRun("newcomers", "PLAYERS BATTLES")]
    private static int Run(string[] words)
    {
        // A word that is no number throws while parsing. Only a wrong count of numbers leads to
        // the usage message.
        if (words.Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray() is not [int players, int battles])
            return ConsoleRun.WrongArguments;

        var outcomes = Series.Play(players, player => PlayAll(player, battles));
        // Whole-number division puts battles 1 to 5 in row 0 and 6 to 10 in row 1, taking the
        // battles of all players together.
        foreach (var row in outcomes.GroupBy(outcome => (outcome.Number - 1) / Series.BattlesInRow).OrderBy(row => row.Key))
        {
            Console.WriteLine(
                $"battles {row.Min(outcome => outcome.Number),2} to {row.Max(outcome => outcome.Number),2}   "
                + $"won {(float)row.Count(outcome => outcome.Result.IsWon) / row.Count(),5:P0}, "
                + $"alive for {row.Average(outcome => outcome.Seconds):0} s, at least {row.Min(outcome => outcome.Seconds):0} s, "
                + $"the loser had {BattleResult.MedianCloseness(row.Select(outcome => outcome.Result)):P0} of the winner's points");
        }

        int errors = outcomes.Sum(outcome => outcome.Errors);
        Console.WriteLine($"{outcomes.Count(outcome => outcome.Result.IsWon)} of {outcomes.Length} battles won, {errors} errors");
        // Only errors make the run fail. The share of battles won is for reading.
        return errors == 0 ? 0 : 1;
    }

    private static Outcome[] PlayAll(int player, int battles)
    {
        using var game = Series.NewGame();
        // No two battles share a seed: with 10 battles each, player 0 gets 1 to 10 and player 1
        // gets 11 to 20. The array is filled before the game is disposed.
        return [.. Enumerable.Range(1, battles).Select(number => Play(game, number, seed: player * battles + number))];
    }

    private static Outcome Play(RunningGame game, int number, int seed)
    {
        // Taken before the battle, since the coins earned are the difference between this and the
        // ledger back in the menu.
        var before = Ledger.Of(game);
        var battle = RunningBattle.Enter(game, new BattlePlan { Seed = seed });
        double start = game.World.Clock.Now;
        var result = new Newcomer(battle, seed).PlayToEnd();
        double seconds = game.World.Clock.Now - start;
        var score = game.Get<PlayerScoreService>().GetLocalPlayerCounter();
        // Put together before the return to the menu, while the battle can still be read. A player
        // without a vehicle at the end counts as having no health.
        string fight = $"{result,-12} {battle.State.GameEndReason,-15} {seconds,3:0} s  "
            + $"health {battle.OwnVehicle?.NormalizedHealthRaw ?? 0,5:P0}  {score.KillCount} kills  {score.CapturesParticipated} captures";

        game.Get<CheckpointsModeService>().ReturnToMenu(needConfirmation: false);
        var after = Ledger.Of(game.RunTo(SceneType.Menu));
        string earned = $"{after.Coins - before.Coins} coins  level {after.Level} + {after.Experience}";
        return new Outcome(number, result, seconds, game.Log.TakeErrors().Length, $"battle {number,2}  {fight}  {earned}");
    }

    private sealed record Outcome(int Number, BattleResult Result, double Seconds, int Errors, string Story)
    {
        /// <summary>
        /// Series prints the outcomes by their text, so this replaces the list of properties that a
        /// record would give.
        /// </summary>
        public override string ToString() => Story;
    }
}
