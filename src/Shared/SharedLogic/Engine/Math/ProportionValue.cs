namespace MorvelLib.ServerShared;

/// <summary>A value with its weight in a draw.</summary>
public sealed class ProportionValue<T>
{
    public float Proportion { get; set; }

    public T? Value { get; set; }

    public ProportionValue<T> Clone() => new() { Proportion = Proportion, Value = Value };
}

/// <summary>Weighted random choice; returns the default value if the total weight is 0.</summary>
public static class ProportionValue
{
    public static ProportionValue<T> Create<T>(float proportion, T value) => new() { Proportion = proportion, Value = value };

    public static T? ChooseByRandom<T>(this IEnumerable<ProportionValue<T>> collection, Random random) =>
        collection.ChooseByPredefinedRandom((float)random.NextDouble());

    public static T? ChooseByRandom<T>(this IEnumerable<T> collection, Func<T, float> proportionGetter, Random random) =>
        collection.ChooseByPredefinedRandom(proportionGetter, (float)random.NextDouble());

    public static T? ChooseByPredefinedRandom<T>(this IEnumerable<ProportionValue<T>> collection, float random) =>
        collection.ChooseByPredefinedRandom(entry => entry.Proportion, random) is { } chosen ? chosen.Value : default;

    // Through double: the direct conversion rounds some fractions differently, and would draw other loot.
    public static T? ChooseByPredefinedRandom<T>(this IEnumerable<T> collection, Func<T, float> proportionGetter, decimal rnd) =>
        collection.ChooseByPredefinedRandom(proportionGetter, (float)(double)rnd);

    public static T? ChooseByPredefinedRandom<T>(this IEnumerable<T> collection, Func<T, float> proportionGetter, float rnd)
    {
        // Not Sum(), which adds in double precision.
        float total = collection.Aggregate(0f, (sum, element) => sum + proportionGetter(element));
        float threshold = total * rnd;
        foreach (var element in collection)
        {
            float weight = proportionGetter(element);
            if (threshold < weight)
                return element;

            threshold -= weight;
        }

        return default;
    }
}
