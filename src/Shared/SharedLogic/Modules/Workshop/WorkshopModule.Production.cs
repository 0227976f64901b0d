/*
 * Takes a workshop slot through a run: Start has the purchase module charge for it, CollectProduct
 * hands over the shards once the finish tick is reached, and CancelProduction refunds a run that
 * is still going. Starting and paying back both end in SetRun, which rewrites the slot's run
 * fields together. A run occupies its slot while ItemCollected is false and its recipe is still
 * defined; UncollectedRecipeOf makes that test for the boosts as well.
 */
namespace MorvelLib.SharedLogic.Modules;

// Starting, collecting and cancelling runs.
public sealed partial class WorkshopModule
{
    public (string RecipeId, long FinishTick, bool Collected) GetConstructionData(string slotId) => GetConstructionData(FindSlot(slotId));

    /// <summary>
    /// A collected run still reports its recipe and old finish tick; only a missing slot or an
    /// undefined recipe gives the empty result, whose finish tick of 0 GetOrderedSlotsList sorts
    /// behind real ones.
    /// </summary>
    public (string RecipeId, long FinishTick, bool Collected) GetConstructionData(WorkshopSlotState? state) =>
        state is not null && RecipeOf(state) is { } recipe ? (recipe.Id, state.ProductionFinishTick, state.ItemCollected) : ("", 0, true);

    public long CompletionTick(WorkshopSlotState state, WorkshopRecipeDef recipe) => state.ProductionFinishTick;

    /// <summary>When the next run ends; 0 when none is under way.</summary>
    public long ExpectedAssembleTick(long currentTick) =>
        State.SlotStates
            .Where(slot => slot.IsUnlocked && IsProducing(slot, currentTick))
            .Select(slot => slot.ProductionFinishTick)
            .DefaultIfEmpty()
            .Min();

    [SharedCommand]
    private ProductionStartResult StartProduction(string slotId, string recipeId)
    {
        if (!_WorkshopSlotDefsDict.TryGetValue(slotId, out var def))
            return ProductionStartResult.IncorrectSlot;

        // Both ids are checked before GetOrInitialize, which may add a slot record to the state,
        // so a rejected id leaves no record behind.
        if (!_WorkshopRecipeDefs.TryGetValue(recipeId, out var recipe))
            return ProductionStartResult.IncorrectRecipe;

        return Start(GetOrInitialize(def), recipe, "workshop_start_production_");
    }

    [SharedCommand]
    private ProductionStartResult RestartProduction(string slotId) =>
        GetOrInitialize(slotId) is { } slot
            ? Start(slot, RecipeOf(slot), "workshop_restart_production_")
            : ProductionStartResult.IncorrectSlot;

    [SharedCommand]
    private CollectProductResult CollectProduct(string slotId)
    {
        if (GetOrInitialize(slotId) is not { } slot)
            return CollectProductResult.IncorrectSlot;

        if (UncollectedRecipeOf(slot) is not { } recipe)
            return CollectProductResult.NoProduction;

        if (CommandTimestamp.Ticks < slot.ProductionFinishTick)
            return CollectProductResult.ProductionIncomplete;

        var shards = new InventoryItemData(recipe.ShardId, recipe.ProducedCount);
        // If the shards cannot be added, the run stays uncollected and can be collected again.
        // RecipeId is left alone because RestartProduction reads it.
        slot.ItemCollected = _ItemRoutingModule.AddItem(shards, ReceivedItems.Mark([shards], show: false)).Success;
        SlotStateChanged.Schedule(slotId);
        return CollectProductResult.Ok;
    }

    /// <summary>Gives back the cost of an unfinished run, but not its boosts. An idle slot forgets its last recipe.</summary>
    [SharedCommand]
    private bool CancelProduction(string slotId)
    {
        if (GetOrInitialize(slotId) is not { } slot)
            return false;

        if (slot.ItemCollected)
        {
            // HaveEmptySlot goes by RecipeId alone, so clearing it is what makes an idle, unlocked
            // slot count as empty.
            slot.RecipeId = "";
            SlotStateChanged.Schedule(slotId);
            return true;
        }

        if (RecipeOf(slot) is null || CommandTimestamp.Ticks >= slot.ProductionFinishTick)
            return false;

        PayBack(slot);
        return true;
    }

    private ProductionStartResult Start(WorkshopSlotState slot, WorkshopRecipeDef? recipe, string servicePrefix)
    {
        if (!slot.IsUnlocked)
            return ProductionStartResult.SlotLocked;

        if (recipe is null)
            return ProductionStartResult.IncorrectRecipe;

        // A finished run also blocks the slot until it is collected; otherwise SetRun would
        // overwrite shards still waiting there.
        if (UncollectedRecipeOf(slot) is not null)
            return ProductionStartResult.SlotBusy;

        bool paid = _PurchaseModule.PurchaseService(servicePrefix + recipe.Id, [CostOf(recipe)], () =>
        {
            SetRun(slot, recipe);
            return true;
        });
        return paid ? ProductionStartResult.Ok : ProductionStartResult.NotEnoughCurrency;
    }

    private void PayBack(WorkshopSlotState slot)
    {
        // The refund is the cost stored at the start, not the recipe's present price. It has to be
        // read before SetRun, which sets Cost to null.
        if (slot.Cost is { } cost)
            _ItemRoutingModule.AddItem(cost, new TransactionDataContainer().Add(cost.ItemId, new ItemRefundedFlag()));

        SetRun(slot, recipe: null);
    }

    /// <summary>Without a recipe the slot becomes empty.</summary>
    private void SetRun(WorkshopSlotState slot, WorkshopRecipeDef? recipe)
    {
        slot.RecipeId = recipe?.Id ?? "";
        // TicksPerSecond is a long, so the product is computed in 64 bits: 90 seconds add
        // 900,000,000 ticks.
        slot.ProductionFinishTick = recipe is null ? 0 : CommandTimestamp.Ticks + recipe.DurationSeconds * TimeSpan.TicksPerSecond;
        slot.ItemCollected = recipe is null;
        slot.Cost = recipe is null ? null : CostOf(recipe);
        slot.AdBoostCount = 0;
        slot.AdBoostCooldownTick = 0;
        SlotStateChanged.Schedule(slot.Id);
    }

    /// <summary>
    /// A dictionary lookup with a null key throws, hence the fallback to an empty id.
    /// </summary>
    private WorkshopRecipeDef? RecipeOf(WorkshopSlotState slot) => _WorkshopRecipeDefs.GetValueOrDefault(slot.RecipeId ?? "");

    private WorkshopRecipeDef? UncollectedRecipeOf(WorkshopSlotState slot) => slot.ItemCollected ? null : RecipeOf(slot);

    /// <summary>
    /// The end is exclusive: a run finishing at tick 1000 is producing at 999 but not at 1000, when
    /// CollectProduct begins to accept it.
    /// </summary>
    private bool IsProducing(WorkshopSlotState slot, long tick) =>
        UncollectedRecipeOf(slot) is not null && tick < slot.ProductionFinishTick;

    private static InventoryItemData CostOf(WorkshopRecipeDef recipe) =>
        new(recipe.ProductionCostCurrencyId, recipe.ProductionCostCurrencyAmount);
}
