using System.Diagnostics.CodeAnalysis;

namespace GameServerProtocol.Sources.Extensions;

/// <summary>Small operations on sequences.</summary>
public static class IEnumerableExtensions
{
    /// <summary>A sequence for a log line: separated by commas, or with a line break after each element.</summary>
    public static string ToStringInternal<T>(this IEnumerable<T>? iEnumerable, bool oneLine = false)
    {
        if (iEnumerable is null)
            return "null IEnumerable";

        return oneLine ? string.Join(", ", iEnumerable) : string.Concat(iEnumerable.Select(element => $"{element}\n"));
    }

    public static void ForEach<T>(this IEnumerable<T> source, Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(action);
        foreach (var element in source)
            action(element);
    }

    public static Queue<T> ToQueue<T>(this IEnumerable<T> source) => new(source);

    /// <summary>String keys sort in ordinal order, so that the result is the same in every culture.</summary>
    public static SortedDictionary<TKey, TValue> ToSortedDictionary<T, TKey, TValue>(
        this IEnumerable<T> source, Func<T, TKey> keySelector, Func<T, TValue> elementSelector)
        where TKey : notnull =>
        new(source.ToDictionary(keySelector, elementSelector), StringComparer.Ordinal as IComparer<TKey>);

    public static bool TryGetFirst<T>(this IEnumerable<T> collection, Func<T, bool> predicate, [MaybeNullWhen(false)] out T result)
    {
        foreach (var element in collection)
        {
            if (!predicate(element))
                continue;

            result = element;
            return true;
        }

        result = default;
        return false;
    }
}
