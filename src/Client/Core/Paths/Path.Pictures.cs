/*
 * Builds the resource paths of icons and preview pictures from ids and type values. Most of them
 * lie below the private Icons root, but abilities keep their pictures beside their templates and
 * division badges lie below Leagues. Nothing is looked up here, so a path may name a picture that
 * doesn't exist.
 */
using MorvelLib.SharedLogic.Modules;

namespace QV.Common;

// Icons and previews.
public static partial class Path
{
    public const string TexturesResourceRootPath = "Textures";
    public const string CurrenciesIcons = $"{Icons}/Currencies";

    /// <summary>
    /// Evaluates to "Textures/Icons", so moving the texture root moves every path built on it.
    /// </summary>
    private const string Icons = $"{TexturesResourceRootPath}/Icons";

    public static string FindPerkIcon(string id) => $"{Icons}/Perks/{id}";

    public static string FindAttributeIcon(string attribute) => $"{Icons}/Attribute/{attribute}";

    public static string FindWeaponIcon(string id) => $"{Icons}/WeaponTypes/{id}";

    /// <summary>
    /// The value's own text becomes the file name, so ItemType.Perk gives
    /// "Textures/Icons/Filters/Perk". Renaming a member of such a type changes the path, and the
    /// picture must be renamed with it.
    /// </summary>
    public static string FindFilterIcon(ItemType type) => $"{Icons}/Filters/{type}";

    public static string FindChassisIcon(ChassisType type) => $"{Icons}/ChassisTypes/{type}";

    public static string FindSuspensionIcon(SuspensionType type) => $"{Icons}/SuspensionTypes/{type}";

    /// <summary>
    /// Here the value stands between a prefix and a suffix, unlike in the other type icons.
    /// </summary>
    public static string FindWeaponSlotTypeIcon(WeaponSlotType type) => $"{Icons}/WeaponSlots/slot{type}Icon";

    public static string FindKeysInAppIcon(string productId) => $"{Icons}/KeysInApp/{productId}";

    /// <summary>
    /// Leads to "Prefabs/Abilities/{id}/icon", in the folder where FindItemPreview also finds the
    /// ability's "preview".
    /// </summary>
    public static string FindAbilityIcon(string id) => $"{AbilityResourceRootPath}/{id}/icon";

    public static string FindPassiveAbilityIcon(string id) => $"{PassiveAbilityResourceRootPath}/{id}/icon";

    public static string FindCurrencyIcon(string id) => $"{CurrenciesIcons}/{id}";

    public static string FindBattlePassSeasonIcon(string name) => $"{Icons}/BattlePassSeasons/{name}";

    public static string StatIcon(string statKey) => $"{Icons}/Stats/{statKey}";

    public static string MapIconPath(SceneType scene) => $"{Icons}/MapTypes/{scene}";

    public static string GetModeIconSprite(string modeId) => $"{Icons}/StrategicMap/{modeId}";

    public static string DivisionBadge(string divisionId) => $"Leagues/Division/Icon/{divisionId}";

    /// <summary>Returns null for item types that have no static picture.</summary>
    public static string? FindItemPreview(ItemType type, string id) => type switch
    {
        ItemType.Suspension => $"{TexturesResourceRootPath}/Suspension/{id}",
        ItemType.Currency => $"{TexturesResourceRootPath}/CurrencyPreviews/{id}",
        ItemType.Ability => $"{AbilityResourceRootPath}/{id}/preview",
        ItemType.Experience => $"{Icons}/Experience/Experience",
        ItemType.Ticket => $"{Icons}/Tickets/ticket_battle_rating_single",
        ItemType.Perk => FindPerkIcon(id),
        ItemType.Chest => $"{Icons}/Chests/{id}",
        ItemType.BattlePass or ItemType.BattlePassExperience or ItemType.Rating or ItemType.DeckSlot or ItemType.WorkshopSlot =>
            $"{Icons}/Items/{type}",
        _ => null,
    };
}
