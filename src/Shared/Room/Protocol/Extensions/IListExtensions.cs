/*
 * Fills lists from a factory, picks a random element by weight, and copies loosely typed objects
 * into a list type chosen at run time. The methods keep no state, and the first Fill overload
 * leaves the adding to the second.
 */
namespace GameServerProtocol.Sources.Extensions;

/// <summary>Small operations on lists.</summary>
public static class IListExtensions
{
    public static IList<T> Fill<T>(this IList<T> source, int amount, Func<T> elementCreator)
    {
        ArgumentNullException.ThrowIfNull(elementCreator);
        return source.Fill(amount, _ => elementCreator());
    }

    /// <summary>
    /// Appends to what the list already holds. The creator's index counts from 0 for this call, and
    /// an amount of zero or less adds nothing.
    /// </summary>
    public static IList<T> Fill<T>(this IList<T> source, int amount, Func<int, T> elementCreator)
    {
        ArgumentNullException.ThrowIfNull(elementCreator);
        for (int index = 0; index < amount; index++)
            source.Add(elementCreator(index));

        return source;
    }

    public static T RandomElementByWeight<T>(this Random random, IList<T> source, Func<T, float> weightSelector)
    {
        ArgumentNullException.ThrowIfNull(random);
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(weightSelector);

        // Summed exactly as in the loop below, so that the last element always qualifies.
        float total = source.Aggregate(0f, (sum, element) => sum + weightSelector(element));
        double drawn = random.NextDouble() * total;
        float passed = 0f;
        // With weights 1 and 3, a draw of 2.5 passes the first sum, 1, and stops at the second, 4.
        // An empty list falls through to the exception.
        foreach (var element in source)
        {
            passed += weightSelector(element);
            if (drawn <= passed)
                return element;
        }

        throw new InvalidOperationException("There is no element to pick.");
    }

    /// <summary>Copies the elements into a new list of the list type <paramref name="type"/>.</summary>
    public static System.Collections.IList FromObjectListToTypedList(this IEnumerable<object?> objectsList, Type type)
    {
        var list = (System.Collections.IList)Activator.CreateInstance(type)!;
        foreach (object? element in objectsList)
            list.Add(element);

        return list;
    }
}
