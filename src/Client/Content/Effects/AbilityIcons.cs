using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Brakmoor.Shared.Stats;
using Common.Core.Features.Stats;

namespace Brakmoor.Client.Content;

/// <summary>The icons of the active and passive abilities, and the colours of the passive ones.</summary>
public static class AbilityIcons
{
    private const string UnknownEffectIconPath = $"{Path.PassiveAbilityResourceRootPath}/icon";

    private static BalanceTables Tables => StatBook.Shipped.Tables;

    [Catalogue]
    private static void AddTo(ResourceStore store)
    {
        Add(UnknownEffectIconPath, "star");
        foreach (var ability in Tables.Abilities)
            Add(Path.FindAbilityIcon(ability.Id), MenuIcons.OfAbility(ability.Id));

        foreach (var passive in Tables.Passives)
            Add(Path.FindPassiveAbilityIcon(passive.Id), MenuIcons.OfPassive(passive.Id));

        void Add(string path, string icon) =>
            store.AddAsset(path, () => Icons.Sheet.Find(icon) ?? throw new KeyNotFoundException($"There is no icon \"{icon}\"."));
    }

    [Asset("Config/" + nameof(PassiveAbilityColorConfig))]
    private static PassiveAbilityColorConfig Colours() =>
        new(Hue.Fog, Tables.Passives.Select(passive => new PassiveAbilityColorConfig.SpecifiedColor(passive.Id, ColourOf(passive).Main)));

    [Asset("Config/" + nameof(PassiveEffectTypeConfig))]
    private static PassiveEffectTypeConfig EffectTypes() => new(
        new EffectTypeConfigData(EffectType: 0, Hue.FogDeep, Hue.Fog, UnknownEffectIconPath),
        from passive in Tables.Passives
        where passive.Effect != ""
        let colours = ColourOf(passive)
        select new EffectTypeConfigData(passive.Icon, colours.Deep, colours.Main, Path.FindPassiveAbilityIcon(passive.Id)));

    /// <summary>The colour follows what the passive ability improves.</summary>
    private static (Colour Main, Colour Deep) ColourOf(PassiveRow passive) => passive switch
    {
        { Effect: "Vampirism" } or { Stat: StatId.Health or StatId.ShieldDurability } => (Hue.Lichen, Hue.LichenDeep),
        { Stat: StatId.Speed } => (Hue.Mere, Hue.MereDeep),
        { Stat: StatId.WeaponReloadTime or StatId.MaxSpread } => (Hue.Brass, Hue.GorseDeep),
        { Stat: StatId.AbilityCooldown or StatId.AbilityDuration } => (Hue.Heather, Hue.HeatherDeep),
        _ => (Hue.Ember, Hue.EmberDeep),
    };
}
