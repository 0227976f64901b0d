using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Stats;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Maps game concepts to icon names.</summary>
public static class MenuIcons
{
    public const string Rating = "bolt";

    public static string OfGoods(string itemId) => itemId switch
    {
        ItemsConstants.CurrencyHard => "hard",
        ItemsConstants.CurrencySoft => "soft",
        ItemsConstants.CurrencyKeys => "key",
        ItemsConstants.CurrencyMegaKeys => "crown",
        ItemsConstants.CurrencyGears => "gear",
        ItemsConstants.TicketId => "ticket",
        ItemsConstants.Experience => "star",
        _ => "gift",
    };

    /// <summary>For items that are neither vehicles nor parts.</summary>
    public static string OfItem(ItemDef item) => item.ItemType switch
    {
        ItemType.Chest => "chest",
        ItemType.DeckSlot => "garage",
        ItemType.WorkshopSlot => "workshop",
        ItemType.Rating => "trophy",
        ItemType.BattlePass or ItemType.BattlePassExperience or ItemType.Perk => "battle-pass",
        _ => OfGoods(item.Id),
    };

    public static string OfItemType(ItemType type) => type switch
    {
        ItemType.Chassis => "chassis-medium",
        ItemType.Weapon => "crosshair",
        ItemType.Suspension => "wheels-4x4",
        _ => "shield",
    };

    public static string OfSuspension(SuspensionType type) => type switch
    {
        SuspensionType.suspension_6x6 => "wheels-6x6",
        SuspensionType.suspension_tank => "tracks",
        SuspensionType.suspension_legs => "legs",
        _ => "wheels-4x4",
    };

    public static (string Icon, Colour Colour) OfStat(StatId stat) => stat switch
    {
        StatId.DPS => ("dps", Hue.Ember),
        StatId.Damage => ("damage", Hue.Ember),
        StatId.Health => ("heart", Hue.Lichen),
        StatId.HealthPercentBonus => ("health-bonus", Hue.Lichen),
        StatId.ShieldDurability => ("shield", Hue.Lichen),
        StatId.Speed => ("speed", Hue.Mere),
        StatId.SpeedBoost => ("speed-boost", Hue.Mere),
        StatId.WeaponShootRate => ("fire-rate", Hue.Brass),
        StatId.ProjectilesAmount => ("magazine", Hue.Brass),
        StatId.AbilityDuration => ("hourglass", Hue.Heather),
        StatId.AbilityCooldown => ("cooldown", Hue.Heather),
        _ => ("info", Hue.Bone),
    };

    public static string OfChassis(ChassisType type) => type switch
    {
        ChassisType.Light => "chassis-light",
        ChassisType.Heavy => "chassis-heavy",
        _ => "chassis-medium",
    };

    /// <summary>"ability_speed_boost" has the icon "speed-boost".</summary>
    public static string OfAbility(string abilityId) => abilityId["ability_".Length..].Replace('_', '-');

    /// <summary>"passive_light_feet" has the icon "passive-light-feet".</summary>
    public static string OfPassive(string passiveId) => passiveId.Replace('_', '-');

    /// <param name="kind">The weapon kind, as named in the stats.</param>
    public static string OfWeapon(string? kind) => kind switch
    {
        "grapeshot" => "shotgun",
        "laserCannon" => "laser-cannon",
        "laserBeam" => "laser-beam",
        "rocket" or "flame" => kind,
        _ => "bullet",
    };

    [Asset($"Textures/Icons/Tickets/{ItemsConstants.TicketId}")]
    private static Sprite Ticket() =>
        Icons.Sheet.Find(OfGoods(ItemsConstants.TicketId)) ?? throw new KeyNotFoundException("No ticket icon.");
}
