namespace Common.Core.Features.BotGeneration;

/// <summary>Integers from X to Y, inclusive.</summary>
public readonly record struct IntRange(int X, int Y)
{
    /// <summary>Returns the range from the lowest to the highest level, or 1 to 1 for an empty list.</summary>
    public static IntRange Spanning(IEnumerable<int> levels)
    {
        int[] all = [.. levels.DefaultIfEmpty(1)];
        return new IntRange(all.Min(), all.Max());
    }

    public int Clamp(int value) => Math.Max(X, Math.Min(value, Y));

    /// <summary>Returns a random value in the range, or X if the range is empty.</summary>
    public int Draw(RandomSource random) => random.Range(X, Y + 1);
}

/// <summary>Tier offsets of a bot's parts: the chassis relative to the player's, the other parts relative to that chassis.</summary>
public sealed record BotGenerationSettings
{
    public IntRange ChassisTierDeltaRange { get; init; } = new(-2, 1);
    public IntRange SuspensionsTierDeltaRange { get; init; } = new(-2, 0);
    public IntRange WeaponsTierDeltaRange { get; init; } = new(-1, 1);
}

/// <summary>What the bots of one division drive, and how many vehicles they bring.</summary>
public sealed record DivisionSettings
{
    public IReadOnlyList<string> AvailableChassisIds { get; init; } = [];
    public IReadOnlyList<string> AvailableWeaponsIds { get; init; } = [];
    public IReadOnlyList<string> AvailableSuspensionsIds { get; init; } = [];
    public IntRange VehiclesCountRange { get; init; } = new(3, 5);

    /// <summary>Added to the median number of vehicles of the human players.</summary>
    public IntRange VehiclesCountDeltaRange { get; init; } = new(-1, 0);

    public float PremiumChassisChance { get; init; } = 0.02f;
    public float PremiumSuspensionChance { get; init; } = 0.02f;
    public float PremiumWeaponChance { get; init; } = 0.02f;
}

/// <summary>One division's settings. Divisions are numbered from 0, leagues from 1.</summary>
public sealed record DivisionSettingsData(int Division, DivisionSettings DivisionSettings);

/// <summary>All settings, in the form that the generator uses.</summary>
public sealed record BotGenerationSetupSettings(
    BotGenerationSettings Settings, IReadOnlyDictionary<int, DivisionSettings> DivisionSettings);
