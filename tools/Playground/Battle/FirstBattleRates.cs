/*
 * Sends simulated new players through the first battle under four patterns of frame lengths, with
 * the same seeds for each. The run spreads machines and seeds over one numbered series, and Play
 * turns each number into a failure text or null. One failure is enough for exit code 1.
 */
using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Battle;

/// <summary>New players who watch the films and follow the hints of the first battle, at several frame rates, without a window.</summary>
internal static class FirstBattleRates
{
    [ConsoleRun("first-battle-rates", "[PLAYERS]")]
    private static int Run(string[] arguments)
    {
        int players = arguments is [var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 20;
        (string Name, Func<int, Func<float>> FrameLengthFor)[] machines =
        [
            ("15 fps", _ => FrameLengths.Even(15)),
            ("30 fps", _ => FrameLengths.Even(30)),
            ("60 fps", _ => FrameLengths.Even(60)),
            ("uneven", seed => FrameLengths.Uneven(seed)),
        ];

        var outcomes = Series.Play(machines.Length * players, number =>
        {
            // The numbers run machine by machine. With 20 players there are 80, and number 45 is
            // machine 2, "60 fps", with seed 5.
            var (name, frameLengthFor) = machines[number / players];
            int seed = number % players;
            return new[] { new Outcome(name, seed, Play(seed, frameLengthFor(seed))) };
        });
        return outcomes.All(outcome => outcome.Failure == null) ? 0 : 1;
    }

    /// <summary>Returns what has gone wrong, or null.</summary>
    private static string? Play(int seed, Func<float> frameLength)
    {
        using var game = new RunningGame { IsNewPlayer = true, FrameLength = frameLength };
        // Seeds before the tutorial scene is reached, so that its random choices follow from the
        // player's number.
        game.Start().World.Random.Seed(seed);
        game.RunTo(SceneType.Tutorial1);
        var player = new BattleTutorialPlayer(game);
        try
        {
            player.PlayFirstBattle();
        }
        catch (TimeoutException timeout)
        {
            // A player who gets stuck becomes a result that names the step, so the other players'
            // results are kept. Other exceptions are not caught here.
            return $"stuck in step {player.Step}: {timeout.Message}";
        }

        // Errors logged in a completed battle also count as a failure, but only the first is
        // reported.
        return game.Log.TakeErrors().FirstOrDefault();
    }

    private sealed record Outcome(string Machine, int Seed, string? Failure)
    {
        public override string ToString() => $"{Machine}, player {Seed,2}: {Failure ?? "in the hangar"}";
    }
}
