namespace MorvelLib.SharedLogic.Modules;

/// <summary>Random operations on lists.</summary>
public static class RandomModuleExtensions
{
    /// <summary>Shuffles in place, with one draw for each element beyond the first.</summary>
    public static List<T> Shuffle<T>(this List<T> list, RandomModule randomModule)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int drawn = randomModule.RandomInt(last + 1);
            (list[drawn], list[last]) = (list[last], list[drawn]);
        }

        return list;
    }
}
