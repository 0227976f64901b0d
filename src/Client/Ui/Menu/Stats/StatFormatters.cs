using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Stats;

namespace UI.Menu.StatsNew;

/// <summary>Formats one kind of stat.</summary>
public abstract class StatFormatterBase
{
    public abstract string GetFormattedValue(StatsController stats, StatId statId, ILocalization localization);

    /// <summary>The change from the current to the next level, without a sign.</summary>
    public abstract string GetDiffFormattedValue(StatsController stats, StatsController next, StatId statId, ILocalization localization);
}

/// <summary>Formats a number that is computed from a controller and its children. Zero or less gives an empty string.</summary>
public abstract class NumberStatFormatter : StatFormatterBase
{
    private const float StatEpsilon = .0001f;

    public override string GetFormattedValue(StatsController stats, StatId statId, ILocalization localization) =>
        Format(Measure(stats, statId));

    public override string GetDiffFormattedValue(StatsController stats, StatsController next, StatId statId, ILocalization localization) =>
        Format(Measure(next, statId) - Measure(stats, statId));

    protected virtual float Measure(StatsController stats, StatId statId) => stats.GetStatValuesInChildren<float>(statId).Sum();

    protected virtual string Format(float number) => number > StatEpsilon ? number.ToSpacedString() : "";
}

/// <summary>The sum of a float stat.</summary>
public sealed class FloatStatFormatter(bool rounds) : NumberStatFormatter
{
    // Rounded before the difference is taken, so that a gain is exactly what the displayed value grows by.
    protected override float Measure(StatsController stats, StatId statId) =>
        MathF.Round(base.Measure(stats, statId), rounds ? 0 : 2, MidpointRounding.ToEven);
}

/// <summary>A bonus, as in "+15%".</summary>
public sealed class PercentageStatFormatter : NumberStatFormatter
{
    public override string GetFormattedValue(StatsController stats, StatId statId, ILocalization localization) =>
        base.GetFormattedValue(stats, statId, localization) is { Length: > 0 } percentage ? "+" + percentage : "";

    protected override float Measure(StatsController stats, StatId statId) => MathF.Round(base.Measure(stats, statId) * 100, 2);

    protected override string Format(float number) => base.Format(number) is { Length: > 0 } text ? text + "%" : "";
}

/// <summary>A speed in kilometres per hour.</summary>
public sealed class SpeedStatFormatter : NumberStatFormatter
{
    private const float DisplayScale = 2, KilometresPerHour = 3.6f;

    protected override float Measure(StatsController stats, StatId statId) =>
        MathF.Round(base.Measure(stats, statId) * DisplayScale * KilometresPerHour, 2);
}

/// <summary>A figure that follows from the firing cycle of each weapon.</summary>
public abstract class WeaponCycleFormatter : NumberStatFormatter
{
    private const float MinCooldown = .00001f;

    protected static (int Shots, float Cooldown, float Reload) CycleOf(StatsController weapon) => (
        weapon.TryGetStatValue(StatId.ProjectilesAmount, out int shots) ? Math.Max(shots, 1) : 1,
        Math.Max(ValueOf(weapon, StatId.WeaponCooldownTime), MinCooldown),
        ValueOf(weapon, StatId.WeaponReloadTime));

    protected static float ValueOf(StatsController weapon, StatId statId) => weapon.TryGetStatValue(statId, out float value) ? value : 0;
}

/// <summary>Shots per second.</summary>
public sealed class ShootRateFormatter : WeaponCycleFormatter
{
    public static float CalculateShootRate(StatsController stats) =>
        stats.GetCustomStatValuesInChildren(weapon => weapon.StatExists(StatId.WeaponCooldownTime), ShootRateOf).Sum();

    protected override float Measure(StatsController stats, StatId statId) => MathF.Round(CalculateShootRate(stats), 2);

    private static float ShootRateOf(StatsController weapon)
    {
        var (shots, cooldown, reload) = CycleOf(weapon);
        return shots / (cooldown * (shots - 1) + Math.Max(reload / shots, cooldown));
    }
}

/// <summary>The average damage per second while the trigger is held.</summary>
public sealed class DPSStatFormatter : WeaponCycleFormatter
{
    public static float CalculateDPS(StatsController stats) => MathF.Floor(stats.GetCustomStatValuesInChildren(IsWeapon, DPSOf).Sum());

    protected override float Measure(StatsController stats, StatId statId) => CalculateDPS(stats);

    private static bool IsWeapon(StatsController stats) => stats.StatExists(StatId.WeaponCooldownTime) && stats.StatExists(StatId.Damage);

    private static float DPSOf(StatsController weapon)
    {
        var (shots, cooldown, reload) = CycleOf(weapon);
        float criticalChance = ValueOf(weapon, StatId.CriticalHitChance);
        float growth = ValueOf(weapon, StatId.CumulativeDamage) * shots * (shots + 1) / 2;
        float magazineDamage = ValueOf(weapon, StatId.Damage) * shots + growth;
        float criticalFactor = criticalChance * (criticalChance / 2 + 1) + 1;

        // Without full reloads, an empty magazine gets one projectile at a time, and each is fired at once.
        bool reloadsFully = weapon.TryGetStatValue(StatId.OnlyFullReload, out bool onlyFullReload) && onlyFullReload;
        float seconds = reloadsFully
            ? cooldown * (shots - 1) + Math.Max(reload, cooldown)
            : shots * Math.Max(reload / shots, cooldown);
        return magazineDamage * criticalFactor / seconds;
    }
}

/// <summary>The sum of an integer stat.</summary>
public sealed class IntStatFormatter : StatFormatterBase
{
    public override string GetFormattedValue(StatsController stats, StatId statId, ILocalization localization) =>
        Sum(stats, statId) is not 0 and var sum ? $"{sum}" : "";

    public override string GetDiffFormattedValue(StatsController stats, StatsController next, StatId statId, ILocalization localization) =>
        Sum(next, statId) - Sum(stats, statId) is not 0 and var difference ? difference.ToSpacedString() : "";

    private static int Sum(StatsController stats, StatId statId) => stats.GetStatValuesInChildren<int>(statId).Sum();
}

/// <summary>A text stat, which has no gain.</summary>
public sealed class StringStatFormatter : StatFormatterBase
{
    public override string GetFormattedValue(StatsController stats, StatId statId, ILocalization localization) =>
        stats.GetStatValue<string>(statId).ToUpperInvariant();

    public override string GetDiffFormattedValue(StatsController stats, StatsController next, StatId statId, ILocalization localization) =>
        "";
}

/// <summary>The localized name of a weapon's kind.</summary>
public sealed class WeaponTypeStatFormatter : StatFormatterBase
{
    public override string GetFormattedValue(StatsController stats, StatId statId, ILocalization localization) =>
        stats.TryGetStatValue(StatId.WeaponType, out string? kind) ? localization.Get(LocalizationKeys.GetWeaponTypeKey(kind!)) : "";

    public override string GetDiffFormattedValue(StatsController stats, StatsController next, StatId statId, ILocalization localization) =>
        GetFormattedValue(next, statId, localization);
}
