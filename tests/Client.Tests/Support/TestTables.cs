/*
 * Overwrites parts of the loaded game tables with fixed rows, so that tests can rely on known
 * offers, recipes and levels. Put is the way in: it adjusts some rows by key, replaces other
 * tables completely and finally has the definitions process the result. The rows refer to each
 * other by id, so an offer needs product rows under its ProductId and condition rows under its
 * ConditionId, and a recipe's rows in three tables share one MergeRecipeId.
 */
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests;

/// <summary>The offers, laboratory recipes, required levels and ticket limit that tests of the whole game find, whatever the shipped tables say.</summary>
internal static class TestTables
{
    /// <summary>
    /// Put goes through the rows that the table already has, so a key listed here but missing there
    /// adds nothing.
    /// </summary>
    private static readonly Dictionary<string, string> Settings = new()
    {
        ["max_rating_battle_tickets"] = "6",
        ["BP_required_level"] = "2",
        ["arena_required_level"] = "3",
        ["holiday_required_level"] = "4",
        ["workshop_required_level"] = "5",
        ["recycle_required_level"] = "8",
        ["laboratory_required_level"] = "11",
    };

    /// <summary>
    /// Also the template for the other offers: whatever Like and its callers do not override, such
    /// as Cooldown and Theme, comes from here.
    /// </summary>
    private static readonly OfferDef FirstSteps = new()
    {
        Id = "first_steps",
        LocalizationKey = "first_steps",
        ProductId = "offer_first_steps",
        PurchaseId = "offer_first_steps",
        AnalyticsId = "first_steps",
        GroupId = "",
        Priority = 90,
        ConditionId = "level_3",
        Lifetime = 172800,
        Cooldown = 3600,
        PopupBehaviour = PopupBehaviour.OneTime,
        Theme = "gorse",
        Benefit = 0.7f,
        Featured = true,
    };

    /// <summary>What the laboratory makes in each week, and from what.</summary>
    private static readonly (int Week, string Product, string[] Parts)[] Recipes =
    [
        (1, "vehicle_coyote", ["vehicle_journey", "vehicle_splitter", "vehicle_journey"]),
        (1, "weapon_eraser", ["weapon_cyclone", "weapon_typhoon", "weapon_cyclone"]),
        (1, "ability_invisibility", ["ability_shield", "ability_shield", "ability_shield"]),
        (2, "vehicle_outlaw", ["vehicle_splitter", "vehicle_journey", "vehicle_splitter"]),
    ];

    public static void Put(Definitions tables)
    {
        // Rows without an entry in Settings keep their own value; "arena_required_level", for
        // example, becomes "3".
        tables.RemoteConfigDefs =
            [.. tables.RemoteConfigDefs.Select(row => row with { Value = Settings.GetValueOrDefault(row.Key, row.Value) })];
        // Only the first two slots get fixed levels, and the others keep what the table says.
        tables.WorkshopSlotDefs =
        [
            .. tables.WorkshopSlotDefs.Select(row => row with
            {
                LevelRequired = row.Id switch { "workshop_slot_1" => 5, "workshop_slot_2" => 14, _ => row.LevelRequired },
            }),
        ];

        PutRecipes(tables);
        // The whole table is replaced, so no shipped offer remains. An offer keeps the template's
        // values unless they are named: "toolbox" still has the condition "level_3" and a Benefit
        // of 0.7.
        tables.OfferDefs =
        [
            FirstSteps,
            Like("toolbox") with { Priority = 50, PopupBehaviour = PopupBehaviour.Never, Featured = false },
            Like("pass") with { Priority = 30, ConditionId = "no_pass", Lifetime = 259200, Featured = false },
            Like("wolfstone_rest") with
            {
                Priority = 20,
                ConditionId = "shards_bought",
                Lifetime = 7200,
                PopupBehaviour = PopupBehaviour.Always,
                Benefit = 0.5f,
                Featured = false,
                Triggered = true,
            },
        ];
        // Rows with the same ConditionId form one condition, joined by the Operator of the earlier
        // row, which is why the last row of a group has none. "no_pass" thus asks for no battle
        // pass and a level above 5.
        tables.OfferConditionDefs =
        [
            new() { ConditionId = "level_3", Condition = "LevelMoreThan", Argument = "2" },
            new() { ConditionId = "no_pass", Condition = "BattlePassIsBought", Argument = "false", Operator = "&&" },
            new() { ConditionId = "no_pass", Condition = "LevelMoreThan", Argument = "5" },
            new() { ConditionId = "shards_bought", Condition = "ItemLessThan", Argument = "vehicle_predator,1", Operator = "&&" },
            new() { ConditionId = "shards_bought", Condition = "ItemLessThan", Argument = "shard_vehicle_predator,120", Operator = "&&" },
            new() { ConditionId = "shards_bought", Condition = "ItemAddedNoCountTrigger", Argument = "shard_vehicle_predator,Shop" },
        ];

        // The old rows have to go first, because several rows with one ProductId make up one
        // product and leftovers would add to its contents.
        tables.ProductDefs.RemoveAll(row => row.ProductId.StartsWith("offer_", StringComparison.Ordinal) || row.ProductId == "battle_pass");
        // The price stands on a product's first row only: "offer_first_steps" costs 0.99 and gives
        // 2 darts, 30000 soft currency and 40 keys.
        tables.ProductDefs.AddRange(
        [
            new() { ProductId = "battle_pass", ItemId = "battle_pass", Count = 1, RealPoints = 7.99f },
            new() { ProductId = "offer_pass", ItemId = "battle_pass", Count = 1, RealPoints = 4.99f },
            new() { ProductId = "offer_first_steps", ItemId = "weapon_dart", Count = 2, RealPoints = 0.99f },
            new() { ProductId = "offer_first_steps", ItemId = "currency_soft", Count = 30000 },
            new() { ProductId = "offer_first_steps", ItemId = "currency_keys", Count = 40 },
            new() { ProductId = "offer_toolbox", ItemId = "currency_gears", Count = 40, RealPoints = 2.99f },
            new() { ProductId = "offer_wolfstone_rest", ItemId = "shard_vehicle_predator", Count = 60, RealPoints = 4.99f },
        ]);
        // Comes after the last change, so that whatever it derives from the rows is based on the
        // new ones.
        tables.OnAfterDeserialize();
    }

    /// <summary>
    /// Spreads Recipes over three tables: the product, the group it is offered in and its parts.
    /// The id "merge_" plus the product, such as "merge_vehicle_coyote", ties them together and
    /// must be built the same way in all three.
    /// </summary>
    private static void PutRecipes(Definitions tables)
    {
        tables.MergingRecipeDefs =
        [
            .. Recipes.Select(recipe => new MergingRecipeDef
            {
                MergeRecipeId = $"merge_{recipe.Product}",
                MergedItemId = recipe.Product,
                MergedItemCount = 1,
            }),
        ];
        // Recipes of the same week share a group: "laboratory_1" has three and "laboratory_2" has
        // one.
        tables.MergeRecipeGroupDefs =
        [
            .. Recipes.Select(recipe => new MergeRecipeGroupDef
            {
                GroupId = $"laboratory_{recipe.Week}",
                PecipyProductId = $"merge_{recipe.Product}",
                RotationIndex = recipe.Week,
                Available = "TRUE",
            }),
        ];
        // Makes one row per part, repeats included. The position tells equal parts apart: for
        // "vehicle_coyote", "vehicle_journey" is at 0 and again at 2.
        tables.MergingRecipeComponentDefs =
        [
            .. from recipe in Recipes
               from part in recipe.Parts.Index()
               select new MergingRecipeComponentDef
               {
                   MergeRecipeId = $"merge_{recipe.Product}",
                   ComponentItemId = part.Item,
                   ComponentDisplayPosition = part.Index,
               },
        ];
    }

    /// <summary>
    /// Derives the ids from one name: "pass" gives the product "offer_pass", which must have a row
    /// among the products that Put adds.
    /// </summary>
    private static OfferDef Like(string id) => FirstSteps with
    {
        Id = id,
        LocalizationKey = id,
        ProductId = $"offer_{id}",
        PurchaseId = $"offer_{id}",
        AnalyticsId = id,
    };
}
