using System.Globalization;

namespace Gameplay.PassiveAbilities;

/// <summary>Parses the parameters of the speed triggers, such as "STACKS:3;MIN:6;MAX:13". A bare number is the stack count.</summary>
internal readonly record struct SpeedParameters(float Stacks, float? Min, float? Max)
{
    /// <exception cref="ArgumentException">A key occurs twice.</exception>
    public static SpeedParameters Parse(string text, float defaultStacks)
    {
        Dictionary<string, float?> values = new(StringComparer.OrdinalIgnoreCase);
        foreach (string[] entry in text.Split(';').Select(entry => entry.Split(':')))
        {
            if (entry is [var key, var value, ..])
                values.Add(key, Number(value) ?? 0);
            else
                values.Add("Stacks", Number(entry[0]));
        }

        return new(values.GetValueOrDefault("Stacks") ?? defaultStacks, values.GetValueOrDefault("Min"), values.GetValueOrDefault("Max"));
    }

    private static float? Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}
