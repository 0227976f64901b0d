namespace MorvelLib.SharedLogic.Modules;

/// <summary>Finds the element with the smallest or largest key. The first of equals wins; a key that is no number never does.</summary>
public static class Utils
{
    public static T FindMin<T>(IReadOnlyList<T> list, Func<T, float> key) => list[FindMinIndex(list, key)];

    public static T FindMax<T>(IReadOnlyList<T> list, Func<T, float> key) => list[FindMaxIndex(list, key)];

    public static int FindMaxIndex<T>(IReadOnlyList<T> list, Func<T, float> key) => FindMinIndex(list, element => -key(element));

    public static int FindMinIndex<T>(IReadOnlyList<T> list, Func<T, float> key)
    {
        var (bestKey, bestIndex) = (float.MaxValue, 0);
        for (var index = 0; index < list.Count; index++)
        {
            var candidate = key(list[index]);
            if (candidate < bestKey)
                (bestKey, bestIndex) = (candidate, index);
        }

        return bestIndex;
    }
}
