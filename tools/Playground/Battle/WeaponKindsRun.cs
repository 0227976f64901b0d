using System.Globalization;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>Compares the kinds of weapon in even battles among bots, on all maps. Unlike a duel, a battle has cover and brief sight.</summary>
internal static class WeaponKindsRun
{
    /// <summary>How many times as much damage as the weakest kind the strongest may deal.</summary>
    private const float MaxGap = 1.5f;

    [ConsoleRun("weapon-kinds", "BATTLES")]
    private static int Run(string[] words)
    {
        if (words.Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray() is not [int battles])
            return ConsoleRun.WrongArguments;

        var kinds =
            from score in Series.Play(battles, Play).SelectMany(battle => battle.Scores)
            group score.Value by score.Key into scores
            select (Kind: scores.Key, Score: scores.Aggregate((one, other) => one + other));
        var ranking = kinds.OrderByDescending(row => row.Score.DamagePerMinute).ToArray();
        foreach (var (kind, score) in ranking)
            Console.WriteLine($"{kind,-12} {score.DamagePerMinute,6:0} damage  {score.KillsPerMinute:0.00} kills a minute");

        float gap = ranking[0].Score.DamagePerMinute / ranking[^1].Score.DamagePerMinute;
        Console.WriteLine($"The strongest kind deals {gap:0.00} times as much damage as the weakest.");
        return gap <= MaxGap ? 0 : 1;
    }

    private static BattleScores[] Play(int number)
    {
        SceneType[] maps = [.. MapScenes.All.Keys];
        var map = maps[number % maps.Length];
        var pairing = new EvenPairing(number);
        using var game = Series.NewGame();
        var battle = RunningBattle.Enter(game, pairing.PlanFor(game) with { Map = map });
        return [new BattleScores($"{pairing} {map}", WeaponTally.RunToEnd(battle).Scores)];
    }

    private sealed record BattleScores(string Battle, IReadOnlyDictionary<string, KindScore> Scores)
    {
        public override string ToString() => $"{Battle,-38} {Scores.Values.Sum(score => score.Kills),2} kills";
    }
}
