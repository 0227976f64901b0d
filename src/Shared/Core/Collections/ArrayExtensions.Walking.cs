/*
 * Calls an action for array elements or for a range of indices. Both ForEach overloads end in For,
 * which counts from 0 to length - 1 and does nothing when the length is zero or negative.
 */
namespace Plugins.LibsSymlinks.CommonProtocol.CommonProtocol;

/// <summary>Iterates over arrays and ranges of indices.</summary>
public static class ArrayExtensions
{
    public static void ForEach<T>(this T[] array, Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        // A null array passes the check above and is refused by the indexed overload.
        array.ForEach((element, _) => action(element));
    }

    public static void ForEach<T>(this T[] array, Action<T, int> action)
    {
        ArgumentNullException.ThrowIfNull(array);
        ArgumentNullException.ThrowIfNull(action);
        array.Length.For(index => action(array[index], index));
    }

    public static void For(this int length, Action<int> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        for (int index = 0; index < length; index++)
            action(index);
    }
}
