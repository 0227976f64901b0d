using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.ContentTool;

/// <summary>All content of the game: the balance sources, the stats, the names, and the pages as the sources give them now.</summary>
public sealed class GameContent
{
    /// <summary>Pages that follow from stats/. All others are edited by hand.</summary>
    private static readonly string[] DerivedPages =
    [
        "Items", "Chassis", "ChassisWeaponSlots", "ChassisAbilitySlots", "ChassisEnergy", "Weapons", "Suspensions", "Abilities",
        "PassiveAbilities", "PassiveAbilityAttachments",
        "Products", "ProductPrices", "ProductsPopUpInfo", "Shards", "WorkshopReciepies", "ItemDisassemblePrices", "LootPoolItems",
        "MergeRecipeProducts", "MergeRecipeComponents", "MergeRecipeProductGroups", "LevelRewards", "DailyRewards", "BattlePassRewards",
    ];

    public GameContent(string folder)
    {
        Folder = folder;
        Balance = new(Path.Combine(folder, "stats"));
        Stats = new(Balance);
        Aims = CareerAims.Read(folder);
        Texts = DefinitionsLoader.LoadTexts(Path.Combine(folder, "localization")).LocalizationDef ?? [];
        Pages.ReplacePages(HandWritten.ToDictionary(page => page.Name, StoredText));

        Economy economy = new(Path.Combine(folder, "stats"));
        ShopTables shop = new(Balance, economy, Pages);
        new GarageTables(Balance, Stats, Pages).Fill();
        shop.Fill();
        new ProgressTables(economy, Pages).Fill();
        shop.FillItemSources();
        Pages.OnAfterDeserialize();
    }

    public static IEnumerable<DefinitionPage> HandWritten => DefinitionPage.All.Except(Derived);

    public string Folder { get; }
    public BalanceTables Balance { get; }
    public StatBook Stats { get; }
    public CareerAims Aims { get; }

    /// <summary>All rows of localization/.</summary>
    public List<LocalizationDef> Texts { get; }

    public Definitions Pages { get; } = new();

    private static IEnumerable<DefinitionPage> Derived => DefinitionPage.All.Where(page => DerivedPages.Contains(page.Name));

    public void Write()
    {
        foreach (var page in Derived)
            File.WriteAllText(PathOf(page), DerivedText(page));
    }

    /// <summary>Derived pages whose file differs from what the sources generate.</summary>
    public IEnumerable<DefinitionPage> Stale() =>
        Derived.Where(page => !File.Exists(PathOf(page)) || StoredText(page) != DerivedText(page));

    public string StoredText(DefinitionPage page) => File.ReadAllText(PathOf(page));

    private string DerivedText(DefinitionPage page) => JsonRows.Table(page.RowsIn(Pages));

    private string PathOf(DefinitionPage page) => Path.Combine(Folder, "definitions", $"{page.Name}.json");
}
