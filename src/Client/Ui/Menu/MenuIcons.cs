using Brakmoor.Client.Ui.Kit;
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
