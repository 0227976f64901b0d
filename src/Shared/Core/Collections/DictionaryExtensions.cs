namespace QVUtils.Sources.Extensions;

/// <summary>Copies and projects maps.</summary>
public static class DictionaryExtensions
{
    /// <summary>A key that is already there is an error; the entries added before it stay.</summary>
    public static void AddRange<TKey, TValue>(this IDictionary<TKey, TValue> source, IEnumerable<KeyValuePair<TKey, TValue>> range)
    {
        foreach (var (key, value) in range)
            source.Add(key, value);
    }

    public static List<TResult> ToList<TKey, TValue, TResult>(
        this IEnumerable<KeyValuePair<TKey, TValue>> map, Func<KeyValuePair<TKey, TValue>, TResult> selector) => [.. map.Select(selector)];
}
