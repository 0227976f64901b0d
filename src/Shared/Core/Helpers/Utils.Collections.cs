/*
 * Walks sequences, searches lists by predicate or by score, and wraps indices. The minimum and
 * maximum searches share IndexOfLeast, which flips the sign of the scores to find a maximum.
 * FindMin and FindMax index the list with its result, so an empty list makes them throw.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.Serialization;

namespace Brakmoor.Shared.Core;

public static partial class Utils
{
    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> collection, Action<T> action)
    {
        // Runs at once, so a caller that enumerates the returned sequence runs a lazy query a
        // second time.
        foreach (var element in collection)
            action(element);

        return collection;
    }

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? collection) => collection == null || !collection.Any();

    /// <summary>The index of the first match, or -1.</summary>
    public static int FirstIndex<T>(this IReadOnlyList<T> list, Func<T, bool> predicate)
    {
        for (int index = 0; index < list.Count; index++)
        {
            if (predicate(list[index]))
                return index;
        }

        return -1;
    }

    /// <summary>The first of equal values wins; returns 0 for an empty list.</summary>
    public static int FindMinIndex<T>(this IReadOnlyList<T> list, Func<T, float> selector) => IndexOfLeast(list, selector, sign: 1);

    public static int FindMaxIndex<T>(this IReadOnlyList<T> list, Func<T, float> selector) => IndexOfLeast(list, selector, sign: -1);

    public static T FindMin<T>(this IReadOnlyList<T> list, Func<T, float> selector) => list[list.FindMinIndex(selector)];

    public static T FindMax<T>(this IReadOnlyList<T> list, Func<T, float> selector) => list[list.FindMaxIndex(selector)];

    /// <summary>Wraps an index into 0 … count - 1, from either side.</summary>
    public static int RepeatIndex(this int index, int count)
    {
        // Avoids a division by zero.
        if (count == 0)
            return index;

        int remainder = index % count;
        // The remainder has the sign of the index: -1 with a count of 5 leaves -1, which becomes
        // 4.
        return remainder < 0 ? remainder + count : remainder;
    }

    public static float GetFloat(this SerializationInfo info, string name) => info.GetSingle(name);

    private static int IndexOfLeast<T>(IReadOnlyList<T> list, Func<T, float> selector, int sign)
    {
        float least = float.MaxValue;
        int found = 0;
        for (int index = 0; index < list.Count; index++)
        {
            float value = sign * selector(list[index]);
            // The strict comparison keeps the first of equal values and passes over NaN. If no
            // value is below float.MaxValue, the result stays 0.
            if (value < least)
            {
                least = value;
                found = index;
            }
        }

        return found;
    }
}
