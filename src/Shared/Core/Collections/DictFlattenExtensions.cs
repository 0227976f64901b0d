namespace ServerShared.Sources;

/// <summary>Turns a map into key, value, key, value … and back.</summary>
public static class DictFlattenExtensions
{
    public static T[] Flatten<T>(this IReadOnlyDictionary<T, T> map) => [.. map.SelectMany(entry => new[] { entry.Key, entry.Value })];

    /// <summary>A last element without a partner is dropped; of two pairs with one key the later wins.</summary>
    public static Dictionary<T, T> Roughen<T>(this T[] array) where T : notnull
    {
        var map = new Dictionary<T, T>();
        for (int index = 0; index + 1 < array.Length; index += 2)
            map[array[index]] = array[index + 1];

        return map;
    }
}
