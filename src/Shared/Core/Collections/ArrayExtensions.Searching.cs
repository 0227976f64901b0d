namespace ServerShared;

/// <summary>Finds the first matching element of an array; returns -1 if there is none.</summary>
public static class ArrayExtensions
{
    public static int IndexOf<T>(this T[] source, Func<T, bool> predicate) => source.FirstIndex(predicate);

    public static int IndexOf<T>(this T[] source, T needle) where T : IComparable<T> =>
        source.FirstIndex(element => element.CompareTo(needle) == 0);
}
