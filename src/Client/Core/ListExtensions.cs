namespace Brakmoor.Client.Core;

/// <summary>List operations for filling a roulette strip and finding where it stops.</summary>
public static class ListExtensions
{
    /// <summary>Appends items of <paramref name="second"/> cyclically, beginning with its second item.</summary>
    public static List<T> FillFromAnother<T>(this List<T> first, IReadOnlyList<T> second, int amount)
    {
        for (int i = 1; i <= amount; i++)
            first.Add(second[i % second.Count]);

        return first;
    }

    /// <summary>Returns the index of the second-last match, or -1 if there are fewer than two.</summary>
    public static int GetPreLastIndexOf<T>(this List<T> source, Predicate<T> predicate) =>
        source.FindLastIndex(predicate) is > 0 and var last ? source.FindLastIndex(last - 1, predicate) : -1;

    /// <summary>Returns a shuffled copy.</summary>
    public static List<T> Shuffle<T>(this IReadOnlyList<T> list, Random random)
    {
        T[] copy = [.. list];
        random.Shuffle(copy);
        return [.. copy];
    }
}
