/*
 * Plays the same numbered pairings at 30 and at 60 frames a second, and exits with 0 only if the
 * kill rates differ by less than a tenth.
 */
using System.Globalization;
using Brakmoor.Client.Core;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>The same even battles at two frame rates: do bots fight equally hard?</summary>
internal static class BattleRates
{
    private const float MaxDifference = 0.1f;

    [ConsoleRun("battle-rates", "BATTLES")]
    private static int Run(string[] words)
    {
        if (words.Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray() is not [int battles])
            return ConsoleRun.WrongArguments;

        float slow = KillsPerMinute(battles, framesPerSecond: 30), fast = KillsPerMinute(battles, framesPerSecond: 60);
        Console.WriteLine($"{slow:0.00} kills a minute at 30 frames a second, {fast:0.00} at 60");
        // For example, 2.85 against 3.00 kills gives 0.05 and passes. Without kills at 60 frames
        // the quotient is infinite or NaN, which fails the comparison.
        return MathF.Abs(slow / fast - 1) < MaxDifference ? 0 : 1;
    }

    private static float KillsPerMinute(int count, int framesPerSecond)
    {
        var battles = Series.Play(
            count, number => BotBattle.PlayAll(SceneType.LumberMill, [new EvenPairing(number)], FrameLengths.Even(framesPerSecond)));
        // Divides the sums, so a long battle weighs more than a short one.
        return 60 * battles.Sum(battle => battle.Watch.Kills) / battles.Sum(battle => battle.Watch.Seconds);
    }
}
