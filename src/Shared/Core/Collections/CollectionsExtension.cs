namespace MorvelLib.Utils;

/// <summary>Random picks and shuffles, using the caller's generator.</summary>
public static class CollectionsExtension
{
    public static T RandomElement<T>(this IReadOnlyList<T> list, Random random) => list[random.Next(list.Count)];

    /// <summary>Shuffles in place and returns the same list.</summary>
    public static IList<T> Shuffle<T>(this IList<T> list, Random random)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int drawn = random.Next(last + 1);
            (list[drawn], list[last]) = (list[last], list[drawn]);
        }

        return list;
    }
}
