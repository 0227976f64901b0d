/*
 * Chooses a formatter for a stat and uses it to produce the stat's value or its gain as text.
 * GetFormatterForStat looks in the table by stat id first and falls back to the table by stat
 * type. GetStatDisplay and GetStatDiffDisplay both go through it and pass on the injected
 * localization. StatCardGroupWidget asks for the default stats of an item type and then for each
 * text.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;

namespace UI.Menu.StatsNew;

/// <summary>Turns the stats of an item or vehicle into display text.</summary>
public sealed class StatsDisplayService
{
    /// <summary>
    /// These entries win over the type table. With rounds set to true, health going from 100.4 to
    /// 101.6 reads 100 and then 102, so the gain is 2 and not 1.2.
    /// </summary>
    private static readonly Dictionary<StatId, StatFormatterBase> FormattersById = new()
    {
        [StatId.DPS] = new DPSStatFormatter(),
        [StatId.Speed] = new SpeedStatFormatter(),
        [StatId.SpeedBoost] = new SpeedStatFormatter(),
        [StatId.WeaponShootRate] = new ShootRateFormatter(),
        [StatId.HealthPercentBonus] = new PercentageStatFormatter(),
        [StatId.Health] = new FloatStatFormatter(rounds: true),
        [StatId.ShieldDurability] = new FloatStatFormatter(rounds: true),
        [StatId.Damage] = new FloatStatFormatter(rounds: true),
        [StatId.WeaponType] = new WeaponTypeStatFormatter(),
    };

    private static readonly Dictionary<Type, StatFormatterBase> FormattersByType = new()
    {
        [typeof(Stat<float>)] = new FloatStatFormatter(rounds: false),
        [typeof(Stat<int>)] = new IntStatFormatter(),
        [typeof(Stat<string>)] = new StringStatFormatter(),
    };

    [Dependency] private readonly ILocalization _Localization = null!;

    /// <summary>Empty for a value of zero or less; null if the stat cannot be formatted.</summary>
    public string? GetStatDisplay(StatsController statSource, StatId statId) =>
        GetFormatterForStat(statSource, statId)?.GetFormattedValue(statSource, statId, _Localization);

    /// <summary>The gain from the first controller to the second, with a plus sign. Empty or null if there is none.</summary>
    public string? GetStatDiffDisplay(StatsController statsSource1, StatsController statsSource2, StatId statId)
    {
        string? gain = GetFormatterForStat(statsSource1, statId)?.GetDiffFormattedValue(statsSource1, statsSource2, statId, _Localization);
        // Null and empty are passed on as they are, because DisplayStatWidget hides the gain on
        // null but keeps its column on an empty text.
        return string.IsNullOrEmpty(gain) ? gain : "+" + gain;
    }

    /// <summary>
    /// Without a match, FirstOrDefault gives a default pair whose Value is null, so the result is
    /// null. ProjectilesAmount, for example, has no entry by id, so a Stat&lt;int&gt; gets the
    /// IntStatFormatter.
    /// </summary>
    public StatFormatterBase? GetFormatterForStat(StatsController statSource, StatId statId) =>
        FormattersById.GetValueOrDefault(statId)
        ?? FormattersByType.FirstOrDefault(entry => entry.Key.IsAssignableFrom(statSource.GetStatType(statId))).Value;

    public Colour GetStatColor(StatId statId) => MenuIcons.OfStat(statId).Colour;

    /// <summary>In display order.</summary>
    public StatId[] GetItemTypeDefaultStatsToDisplay(ItemType itemType) => itemType switch
    {
        ItemType.Chassis => [StatId.DPS, StatId.Health, StatId.Speed],
        ItemType.Suspension => [StatId.HealthPercentBonus, StatId.Speed],
        ItemType.Weapon => [StatId.DPS, StatId.Damage, StatId.WeaponShootRate, StatId.ProjectilesAmount],
        ItemType.Ability => [StatId.AbilityDuration, StatId.ShieldDurability, StatId.AbilityCooldown, StatId.SpeedBoost],
        _ => [],
    };
}
