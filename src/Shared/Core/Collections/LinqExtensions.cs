namespace Brakmoor.Shared.Core;

/// <summary>Predicates on sequences.</summary>
public static class LinqExtensions
{
    /// <summary>Whether no two elements have the same key.</summary>
    public static bool Unique<T, TKey>(this IEnumerable<T> collection, Func<T, TKey> selector) =>
        collection.Select(selector).All(new HashSet<TKey>().Add);
}
