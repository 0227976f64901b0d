namespace ServerShared.Sources;

/// <summary>The distinct values of an enumeration, in ascending order of their unsigned numbers.</summary>
public static class EnumValues<T> where T : struct, Enum
{
    private static readonly IReadOnlyList<T> Distinct = [.. Enum.GetValues<T>().Distinct()];

    public static int Count() => Distinct.Count;

    public static IReadOnlyList<T> Values() => Distinct;
}
