/*
 * Holds the game's tables in public fields that DefinitionPage discovers by reflection, so the
 * attributes and the order of the fields are part of the behaviour. DefinitionsLoader parses the
 * named pages, assigns the new lists and then calls OnAfterDeserialize, which refills the lookups
 * from the lists. Code that changes a list in another way must make that call itself, or the
 * lookup keeps the old rows. TableRegistration also exposes each field by its type and page name.
 */
using GoogleSpreadsheet;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogic;

/// <summary>All tables that the rules read: a list for each page, followed for some by a lookup by id.</summary>
/// <remarks>An update replaces lists but refills lookups in place. Page names, misspellings included, are what the backend sends.</remarks>
public sealed class Definitions : IGameDefinitions
{
    /// <summary>
    /// An update assigns a new list to this field, so a reference kept from before still shows the
    /// old rows; read the field again instead. The lists start empty rather than null because
    /// OnAfterDeserialize goes through all pages, even those not yet filled, and RowsIn throws on
    /// null.
    /// </summary>
    [GooglePageRef("Abilities")] public List<AbilityDef> AbilityDefs = [];
    /// <summary>
    /// Shares its page name with the list above and must follow it, since DefinitionPage takes the
    /// first field of a page as the list and the second as the lookup. Each row needs a unique,
    /// non-empty Id. The dictionary object stays the same across updates, but the rows in it are
    /// replaced.
    /// </summary>
    [GooglePageRef("Abilities")] public readonly Dictionary<string, AbilityDef> AbilityDefDict = [];
    [GooglePageRef("PlayerLevels")] public List<PlayerLevelDef> PlayerLevelDefs = [];
    [GooglePageRef("PlayerLevels")] public readonly Dictionary<string, PlayerLevelDef> PlayerLevelDefDict = [];
    /// <summary>
    /// A page with a list alone: its rows need no Id, and loading does not check them for repeated
    /// ones. Adding a lookup below would switch on both checks.
    /// </summary>
    [GooglePageRef("LevelRewards")] public List<LevelRewardDef> LevelRewardDefs = [];
    /// <summary>
    /// The attribute alone ties the field to its page, so the two names may differ. The loader
    /// reads this one from NicknameSources.json.
    /// </summary>
    [GooglePageRef("NicknameSources")] public List<NicknamesGenerationDef> NicknamesGenerationDefs = [];
    [GooglePageRef("BotNames")] public List<BotNicknamesDef> BotNicknamesDefs = [];
    [GooglePageRef("TutorialBotNames")] public List<TutorialBotNames> TutorialBotNamess = [];
    [GooglePageRef("UpdateInfos")] public List<UpdateInfoDef> UpdateInfoDefs = [];
    [GooglePageRef("BattlePassLevels")] public List<BattlePassLevelDef> BattlePassLevelDefs = [];
    [GooglePageRef("BattlePassSeasons")] public List<BattlePassSeasonDef> BattlePassSeasonDefs = [];
    [GooglePageRef("BattlePassSeasons")] public readonly Dictionary<string, BattlePassSeasonDef> BattlePassSeasonDefDict = [];
    [GooglePageRef("BattlePassRewards")] public List<BattlePassRewardDef> BattlePassRewardDefs = [];
    [GooglePageRef("BattlePassRewards")] public readonly Dictionary<string, BattlePassRewardDef> BattlePassRewardDefDict = [];
    [GooglePageRef("BattlePassDailyChallenges")] public List<BattlePassDailyChallenge> BattlePassDailyChallenges = [];
    /// <summary>
    /// The page name must equal the list's letter for letter. With another spelling this would
    /// become a page of its own, with a dictionary where the list belongs.
    /// </summary>
    [GooglePageRef("BattlePassDailyChallenges")]
    public readonly Dictionary<string, BattlePassDailyChallenge> BattlePassDailyChallengeDict = [];
    [GooglePageRef("BattlePassEpicChallenges")] public List<BattlePassEpicChallenge> BattlePassEpicChallenges = [];
    [GooglePageRef("BattlePassEpicChallenges")]
    public readonly Dictionary<string, BattlePassEpicChallenge> BattlePassEpicChallengeDict = [];
    [GooglePageRef("Chests")] public List<ChestDef> ChestDefs = [];
    [GooglePageRef("Chests")] public readonly Dictionary<string, ChestDef> ChestDefDict = [];
    [GooglePageRef("Currencies")] public List<CurrencyDef> CurrencyDefs = [];
    [GooglePageRef("Currencies")] public readonly Dictionary<string, CurrencyDef> CurrencyDefDict = [];
    [GooglePageRef("DailyRewards")] public List<DailyRewardDef> DailyRewardDefs = [];
    [GooglePageRef("ItemDisassemblePrices")] public List<ItemDisassemblePriceDef> ItemDisassemblePriceDefs = [];
    [GooglePageRef("HolidayInappPoints")] public List<HolidayInappPointsDef> HolidayInappPointsDefs = [];
    [GooglePageRef("HolidayRewards")] public List<HolidayRewardDef> HolidayRewardDefs = [];
    [GooglePageRef("HolidayEvent")] public List<HolidayEventDef> HolidayEventDefs = [];
    [GooglePageRef("Items")] public List<ItemDef> ItemDefs = [];
    [GooglePageRef("Items")] public readonly Dictionary<string, ItemDef> ItemDefDict = [];
    /// <summary>
    /// Errors in these rows are reported under "ProductsPopUpInfo", the only name that
    /// DefinitionPage has for them, and not under the field's name.
    /// </summary>
    [GooglePageRef("ProductsPopUpInfo")] public List<ItemSourceDef> ItemSourceDefs = [];
    [GooglePageRef("ProductsPopUpInfo")] public readonly Dictionary<string, ItemSourceDef> ItemSourceDefDict = [];
    /// <summary>
    /// Filled from the page "Leagues"; asking DefinitionPage.Find for "Divisions" would give null.
    /// </summary>
    [GooglePageRef("Leagues")] public List<DivisionDef> DivisionDefs = [];
    [GooglePageRef("LootPoolItems")] public List<LootPoolItemDef> LootPoolItemDefs = [];
    [GooglePageRef("MergeRecipeProducts")] public List<MergingRecipeDef> MergingRecipeDefs = [];
    [GooglePageRef("MergeRecipeComponents")] public List<MergingRecipeComponentDef> MergingRecipeComponentDefs = [];
    [GooglePageRef("MergeRecipeProductGroups")] public List<MergeRecipeGroupDef> MergeRecipeGroupDefs = [];
    [GooglePageRef("Offers")] public List<OfferDef> OfferDefs = [];
    [GooglePageRef("Offers")] public readonly Dictionary<string, OfferDef> OfferDefDict = [];
    [GooglePageRef("OfferConditions")] public List<OfferConditionDef> OfferConditionDefs = [];
    /// <summary>
    /// With no lookup here, RebuildLookup returns early for this page, and finding a product by id
    /// means searching the list.
    /// </summary>
    [GooglePageRef("Products")] public List<ProductDef> ProductDefs = [];
    [GooglePageRef("OfferGroups")] public List<OfferGroupDef> OfferGroupDefs = [];
    [GooglePageRef("OfferGroups")] public readonly Dictionary<string, OfferGroupDef> OfferGroupDefDict = [];
    [GooglePageRef("OfferSlots")] public List<OfferSlotDef> OfferSlotDefs = [];
    [GooglePageRef("OfferSlots")] public readonly Dictionary<string, OfferSlotDef> OfferSlotDefDict = [];
    [GooglePageRef("PassiveAbilities")] public List<PassiveAbilityDef> PassiveAbilityDefs = [];
    [GooglePageRef("PassiveAbilities")] public readonly Dictionary<string, PassiveAbilityDef> PassiveAbilityDefDict = [];
    [GooglePageRef("PassiveAbilityAttachments")] public List<PassiveAbilityAttachmentDef> PassiveAbilityAttachmentDefs = [];
    [GooglePageRef("Perks")] public List<PerkDef> PerkDefs = [];
    [GooglePageRef("Perks")] public readonly Dictionary<string, PerkDef> PerkDefDict = [];
    [GooglePageRef("ProductPrices")] public List<ProductPriceDef> ProductPriceDefs = [];
    [GooglePageRef("CurrencyCodes")] public List<CurrencyCodeDef> CurrencyCodeDefs = [];
    [GooglePageRef("CurrencyCodes")] public readonly Dictionary<string, CurrencyCodeDef> CurrencyCodeDefDict = [];
    [GooglePageRef("RemoteConfigs")] public List<RemoteConfigDef> RemoteConfigDefs = [];
    [GooglePageRef("Shards")] public List<ShardDef> ShardDefs = [];
    [GooglePageRef("Shards")] public readonly Dictionary<string, ShardDef> ShardDefDict = [];
    [GooglePageRef("Suspensions")] public List<SuspensionDef> SuspensionDefs = [];
    [GooglePageRef("Suspensions")] public readonly Dictionary<string, SuspensionDef> SuspensionDefDict = [];
    [GooglePageRef("Tutorials")] public List<TutorialDef> TutorialDefs = [];
    [GooglePageRef("Tutorials")] public readonly Dictionary<string, TutorialDef> TutorialDefDict = [];
    [GooglePageRef("UserGroups")] public List<UserGroupDef> UserGroupDefs = [];
    /// <summary>
    /// If rows 2 and 5 had the same Id, Parse would fail with page "Chassis", row 5, member Id.
    /// ReplacePages parses all the given pages before it assigns the first, so the old tables would
    /// stay as they were.
    /// </summary>
    [GooglePageRef("Chassis")] public List<ChassisDef> ChassisDefs = [];
    [GooglePageRef("Chassis")] public readonly Dictionary<string, ChassisDef> ChassisDefDict = [];
    [GooglePageRef("ChassisWeaponSlots")] public List<WeaponSlotDef> WeaponSlotDefs = [];
    [GooglePageRef("ChassisAbilitySlots")] public List<AbilitySlotDef> AbilitySlotDefs = [];
    [GooglePageRef("ChassisEnergy")] public List<ChassisEnergyDef> ChassisEnergyDefs = [];
    [GooglePageRef("Weapons")] public List<WeaponDef> WeaponDefs = [];
    [GooglePageRef("Weapons")] public readonly Dictionary<string, WeaponDef> WeaponDefDict = [];
    [GooglePageRef("WorkshopSlots")] public List<WorkshopSlotDef> WorkshopSlotDefs = [];
    [GooglePageRef("WorkshopSlots")] public readonly Dictionary<string, WorkshopSlotDef> WorkshopSlotDefDict = [];
    /// <summary>
    /// The spelling is a key: it picks the file in the folder and must match the name in an update.
    /// Changing it makes ReplacePages reject the old name as unknown; changing it on one of the two
    /// fields splits the page.
    /// </summary>
    [GooglePageRef("WorkshopReciepies")] public List<WorkshopRecipeDef> WorkshopRecipeDefs = [];
    [GooglePageRef("WorkshopReciepies")] public readonly Dictionary<string, WorkshopRecipeDef> WorkshopRecipeDefDict = [];

    /// <summary>Positive, and differs between different tables. Both sides of a connection compare it. 0 if the tables are not from a file.</summary>
    public int Version { get; set; }

    /// <summary>
    /// Refills all lookups, also those of pages that did not change, so it can be called again at
    /// any time. It throws DefinitionsException if a list with a lookup is null or has a missing or
    /// repeated id; lookups refilled before that point keep their new rows.
    /// </summary>
    public void OnAfterDeserialize()
    {
        foreach (var page in DefinitionPage.All)
            page.RebuildLookup(this);
    }
}
