/*
 * Turns ids, enum values and item definitions into key strings. Nothing is stored or checked, so a
 * wrong id shows up only at lookup, where ILocalization.Get returns the key itself. GetItemNameKey
 * picks a builder by item type, and GetCountedItemNameKey refines its result for amounts. Enum
 * members go into keys by name, so renaming one changes the key and the text table must follow.
 */
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Builds localisation keys, so that every screen uses the same ones. Does not look up texts.</summary>
public static class LocalizationKeys
{
    public static string Version => "Loading/Version";
    /// <summary>
    /// DialogWindow also falls back to this key when a dialog names no text for its accept button.
    /// </summary>
    public static string Ok => "Menu/Dialog/Ok";
    public static string Confirm => "Menu/WindowTitle/Confirm";
    public static string DaysKey => "Menu/UI/Days";

    public static string Slot => "Slots/Slot";
    public static string EmptySlot => "Slots/EmptySlot";
    public static string NoSuspension => "Slots/NoSuspension";
    public static string InventoryLabelNameKey => "Menu/UI/Inventory";
    public static string ShopLabelNameKey => "Menu/UI/Shop";
    /// <summary>
    /// A separate key from InventoryLabelNameKey, so the two labels are translated independently
    /// and a change to one text leaves the other as it is.
    /// </summary>
    public static string InventoryLabelSpacedKey => "Menu/InformationWindow/Inventory";
    public static string NotReceivedLabelSpacedKey => "Menu/InformationWindow/NotReceived";
    public static string NotEnoughAtomsHeader => "Menu/UI/Disassembling/NotEnoughAtomsHeader";
    public static string NotEnoughAtomsDescription => "Menu/UI/Disassembling/NotEnoughAtomsDescription";
    public static string Tier2Required => "PassiveAbilities/Tier2Required";

    public static string PerkLockedKey => "BattlePass/Perks/Locked";
    public static string PerkLockedPremiumPass => "BattlePass/Perks/LockedPremiumPass";
    public static string ActiveInKey => "Menu/UI/BattlePass/Challenges/ActiveIn";
    public static string BattlePassPurchaseFailedKey => "Menu/UI/BattlePass/PurchaseFailed";

    public static string GetExperienceNameKey() => "Experience/Experience";
    public static string GetTicketNameKey() => "Menu/UI/TicketShop/Ticketsingle";
    /// <summary>
    /// The id is inserted unchanged: "x1" gives "Vehicles/x1", and a null or empty id leaves just
    /// "Vehicles/".
    /// </summary>
    public static string GetChassisNameKey(string chassisId) => $"Vehicles/{chassisId}";
    public static string GetChassisClassKey(string classId) => $"Vehicle/Class/Name/{classId}";
    public static string GetWeaponNameKey(string weaponId) => $"Weapons/{weaponId}";
    public static string GetWeaponTypeKey(string weaponId) => $"WeaponTypes/{weaponId}";
    /// <summary>
    /// Shares the "WeaponTypes/" prefix with GetWeaponTypeKey, which inserts a weapon id, so an id
    /// that equals a slot type's name would yield the same key.
    /// </summary>
    public static string GetWeaponSlotTypeKey(WeaponSlotType type) => $"WeaponTypes/{type}";
    public static string GetNeededSlotKey(WeaponSlotType type) => $"Slots/For/{type}";
    public static string GetSuspensionNameKey(string suspensionId) => $"Suspensions/{suspensionId}";
    public static string GetSuspensionTypeKey(SuspensionType type) => $"SuspensionTypes/{type}";
    public static string GetSuspensionTypeDescription(string reloadType) => $"Menu/UI/SuspensionType/{reloadType}/Description";
    public static string GetAbilityNameKey(string abilityId) => $"Abilities/{abilityId}";
    public static string GetPassiveAbilityNameKey(string abilityId) => $"PassiveAbilities/{abilityId}";
    /// <summary>
    /// Yields the same key as GetPassiveAbilityNameKey for the same string, so class sources and
    /// ability ids share one set of names under this prefix.
    /// </summary>
    public static string ClassPassiveAbility(string source) => $"PassiveAbilities/{source}";
    public static string GetPassiveAbilityDescriptionKey(string id) => $"Menu/InformationWindow/PassiveAbility/{id}/Description";
    public static string GetPerkTitleKey(string itemId) => $"Perk/{itemId}";
    public static string GetPerkDescriptionKey(string itemId) => $"Menu/InformationWindow/Perk/{itemId}/Description";
    public static string GetChestNameKey(string chestId) => $"Chests/{chestId}";
    /// <summary>
    /// The id comes last here, while the descriptions of perks and passive abilities have it in the
    /// middle and end in "/Description".
    /// </summary>
    public static string GetChestDescriptionKey(string chestId) => $"Chests/Description/{chestId}";

    /// <summary>
    /// Type and id both enter the key, so items of different types may share an id. A weapon "x1"
    /// gives "Menu/InformationWindow/Weapon/x1/Description".
    /// </summary>
    public static string GetItemDescription(ItemDef itemDef) => $"Menu/InformationWindow/{itemDef.ItemType}/{itemDef.Id}/Description";
    /// <summary>
    /// The number is used as it is, without a range check: 3 gives "Rarity/3".
    /// </summary>
    public static string GetItemRarity(int rarity) => $"Rarity/{rarity}";
    public static string GetItemTypeNameKey(string type) => $"ItemType/{type}";
    /// <summary>
    /// Agrees with the string overload when that gets the member's name: ItemType.Weapon and
    /// "Weapon" both give "ItemType/Weapon".
    /// </summary>
    public static string GetItemTypeNameKey(ItemType type) => $"ItemType/{type}";
    /// <summary>
    /// The suffix follows the type without a slash, so ItemType.Weapon gives "ItemType/WeaponMany".
    /// </summary>
    public static string GetItemTypeManyNameKey(ItemType type) => $"ItemType/{type}Many";
    public static string GetEquipItemHint(ItemType type) => $"Menu/VehicleManagement/Equip/{type}";
    public static string GetActiveItemHint(ItemType type) => $"Menu/VehicleManagement/Active/{type}";
    public static string GetItemSelectWindowTitle(ItemType type) => $"UI/Menu/ItemSelect/{type}/Title";
    public static string GetInteractionButtonLabelKey(string buttonId) => $"Menu/UI/Interaction/{buttonId}";
    public static string GetAttributeTitle(string attributeName) => $"Menu/UI/Attributes/{attributeName}/Title";
    public static string GetStatKey(StatId statId) => $"Menu/VehicleStats/{statId}";

    public static string GetOfferNameKey(string offerId) => $"Offers/{offerId}";
    public static string GetOfferGroupDescriptionTitle(string groupName) => $"Offers/Groups/Title/{groupName}";
    public static string GetOfferGroupDescriptionText(string groupName) => $"Offers/Groups/Text/{groupName}";
    public static string GetDailyReward(string id) => $"DailyRewards/{id}";
    public static string GetInappErrorKey(InappErrorCode error) => $"Menu/UI/InappErrors/{error}";
    public static string GetUpdateInfoTitle(string dataLocalizationId) => $"Menu/UI/UpdateInfo/Title/{dataLocalizationId}";
    public static string GetUpdateInfoDescription(string dataLocalizationId) => $"Menu/UI/UpdateInfo/Description/{dataLocalizationId}";

    public static string BattlePassSeason() => "Menu/UI/BattlePass/Info/Season";
    public static string BattlePassSeasonNumber() => "Menu/UI/BattlePass/Info/SeasonNumber";
    /// <summary>
    /// The month is first reduced to a season, so 12, 1 and 2 share the key that ends in "/Winter".
    /// For a month such as 13 GetSeason returns an empty string, and the key ends in a slash.
    /// </summary>
    public static string GetBattlePassSeasonName(int monthNumber) => $"Menu/UI/BattlePass/Info/SeasonName/{GetSeason(monthNumber)}";
    public static string GetChallengeName(string challengeId) => $"Menu/UI/Challenges/Title/{challengeId}";
    public static string GetChallengeDescription(string challengeKey) => $"Menu/UI/Challenges/Description/{challengeKey}";

    public static string GetDivisionKey(string divisionId) => $"Leagues/Division/{divisionId}";
    public static string GetGameModeNameKey(string modeId) => $"Menu/UI/MapModes/{modeId}/Name";
    /// <summary>
    /// The tag is stored under "/Title", next to the mode's "/Name" and "/Description".
    /// </summary>
    public static string GetGameModeTagKey(string modeId) => $"Menu/UI/MapModes/{modeId}/Title";
    public static string GetGameModeDescriptionKey(string modeId) => $"Menu/UI/MapModes/{modeId}/Description";
    public static string GetMapNameKey(SceneType type) => $"Game/UI/{type}";
    /// <summary>
    /// The cast relies on map ids being the numeric values of SceneType. A byte without a member is
    /// written as its number and so gives a key that ends in that number.
    /// </summary>
    public static string GetMapNameKey(byte mapId) => GetMapNameKey((SceneType)mapId);

    /// <summary>
    /// Types without a case get a key from type and id, so a currency "x" gives "Currency/x", to
    /// which GetCountedItemNameKey adds "/One" for a count of one. Experience, BattlePass and
    /// Ticket ignore the id, so all items of such a type share one name.
    /// </summary>
    public static string GetItemNameKey(ItemDef itemDef) => itemDef.ItemType switch
    {
        ItemType.Chassis => GetChassisNameKey(itemDef.Id),
        ItemType.Weapon => GetWeaponNameKey(itemDef.Id),
        ItemType.Suspension => GetSuspensionNameKey(itemDef.Id),
        ItemType.Ability => GetAbilityNameKey(itemDef.Id),
        ItemType.Experience => GetExperienceNameKey(),
        ItemType.BattlePass => "Menu/UI/BattlePass/SeasonPass",
        ItemType.Ticket => GetTicketNameKey(),
        _ => $"{itemDef.ItemType}/{itemDef.Id}",
    };

    /// <summary>Returns the key of the name that stands beside an amount: "1 Key", "2 Keys".</summary>
    public static string GetCountedItemNameKey(ItemDef itemDef, int count) => itemDef.ItemType switch
    {
        ItemType.Currency when count == 1 => $"{GetItemNameKey(itemDef)}/One",
        ItemType.Ticket when count != 1 => "Menu/UI/Tickets/Name",
        _ => GetItemNameKey(itemDef),
    };

    /// <summary>Only weapons are grouped by the size of their slot.</summary>
    public static string GetItemGroupNameKey(ItemType type, WeaponSlotType weapon) =>
        type == ItemType.Weapon ? $"ItemGroup/{type}/{weapon}" : $"ItemGroup/{type}";

    /// <summary>
    /// The bounds are exclusive and tested from the top: 801 is Long, 800 is Medium, 200 is Short.
    /// The arm for 800 has to stay first, since the one for 200 would match long ranges too. Zero
    /// and negative ranges count as Short.
    /// </summary>
    public static string GetRangeKey(float maxRange) =>
        $"Menu/UI/FireRangeBracket/{maxRange switch { > 800 => "Long", > 200 => "Medium", _ => "Short" }}";

    /// <summary>Returns the season's part of a key, or an empty string for an invalid month.</summary>
    public static string GetSeason(int month) => month switch
    {
        12 or 1 or 2 => "Winter",
        >= 3 and <= 5 => "Spring",
        >= 6 and <= 8 => "Summer",
        >= 9 and <= 11 => "Autumn",
        _ => "",
    };
}
