using System.Collections.Concurrent;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>Plays battles in many games side by side, without a window. The same code plays the same battles every time.</summary>
internal static class Series
{
    /// <summary>So many battles of a player's career are summed up in one line.</summary>
    public const int BattlesInRow = 5;

    private const int MaxAtOnce = 3;

    /// <summary>Later than the slowest start.</summary>
    private const int FirstFrame = 1500;

    /// <summary>Prints each game's battles as soon as they are over.</summary>
    /// <param name="playGame">Plays the battles in the game of a number.</param>
    public static T[] Play<T>(int games, Func<int, T[]> playGame)
    {
        var numbers = Partitioner.Create(Enumerable.Range(0, games), EnumerablePartitionerOptions.NoBuffering);
        return [.. numbers.AsParallel().WithDegreeOfParallelism(MaxAtOnce).Select(playGame).SelectMany(Tell)];
    }

    /// <summary>The frame count of a start depends on the network, and a battle's course depends on the clock's last digits.</summary>
    public static RunningGame NewGame()
    {
        var game = RunningGame.InMenu();
        game.Step(FirstFrame - game.World.Clock.Frame);
        return game;
    }

    private static T[] Tell<T>(T[] battles)
    {
        Console.WriteLine(string.Join('\n', battles.AsEnumerable()));
        return battles;
    }
}
