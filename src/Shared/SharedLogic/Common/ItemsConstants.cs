/*
 * Names item and product ids and converts between CurrencyType values and currency item ids. One
 * private map pairs each listed type with its id, a second is derived from it in reverse, and each
 * extension method reads one of the two. Both maps are filled when the class is initialized and
 * only read afterwards.
 */
namespace CommonProtocol.Constants;

/// <summary>The ids of the items and products that code knows by name.</summary>
public static class ItemsConstants
{
    public const string LeagueRating = "league_rating";
    public const string InvisibilityAbilityId = "ability_invisibility";
    public const string Experience = "experience";
    public const string DeckSlotProductId = "deck_1_slot_2";
    public const string TicketId = "ticket_battle_rating";
    public const string BattlePassId = "battle_pass";
    public const string BattlePassOnSeasonEndId = "battle_pass_season_end";
    public const string DeckSlotItemId = "deck_slot";
    public const string MegaChestId = "product_chest_mega";
    public const string CurrencyHard = "currency_hard";
    public const string CurrencySoft = "currency_soft";
    public const string CurrencyKeys = "currency_keys";
    public const string CurrencyMegaKeys = "currency_keys_mega";
    public const string CurrencyGears = "currency_gears";
    public const string CurrencyHoliday = "currency_holiday";

    /// <summary>The product that unlocks a deck slot, by the slot's number; the first slot is free.</summary>
    public static readonly IReadOnlyDictionary<int, string> DeckSlotsProductsIds = new Dictionary<int, string>
    {
        [2] = DeckSlotProductId,
        [3] = "deck_1_slot_3",
        [4] = "deck_1_slot_4",
        [5] = "deck_1_slot_5",
    };

    /// <summary>
    /// Feeds both directions, so a new currency needs an entry only here. The ids must differ,
    /// because ToDictionary below throws on a repeated key.
    /// </summary>
    private static readonly Dictionary<CurrencyType, string> _CurrenciesMap = new()
    {
        [CurrencyType.Hard] = CurrencyHard,
        [CurrencyType.Soft] = CurrencySoft,
        [CurrencyType.Keys] = CurrencyKeys,
        [CurrencyType.MegaKeys] = CurrencyMegaKeys,
        [CurrencyType.Gears] = CurrencyGears,
        [CurrencyType.HolidayPoints] = CurrencyHoliday,
    };

    /// <summary>
    /// Has to stay below _CurrenciesMap: static fields are initialized in the order of the text, so
    /// above it this would read null.
    /// </summary>
    private static readonly Dictionary<string, CurrencyType> _CurrenciesTypesMap =
        _CurrenciesMap.ToDictionary(currency => currency.Value, currency => currency.Key);

    /// <summary>
    /// Throws KeyNotFoundException for a type that the map does not list.
    /// </summary>
    public static string AsItemId(this CurrencyType type) => _CurrenciesMap[type];

    /// <summary>
    /// Null and ids of other items give null: "currency_keys" becomes Keys, while "deck_slot"
    /// becomes null.
    /// </summary>
    public static CurrencyType? AsCurrencyType(this string? currencyId) =>
        currencyId is not null && _CurrenciesTypesMap.TryGetValue(currencyId, out var type) ? type : null;
}
