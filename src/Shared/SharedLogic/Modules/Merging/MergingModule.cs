/*
 * Checks and carries out merges of owned items, and moves the weekly offer from one recipe group
 * to the next. OnInjected builds the component map that the checks read, so it has to run before a
 * merge. Merge validates the whole choice, removes the components, adds the products and schedules
 * MergeSuccessful. RefreshActiveSets acts only once NextRefresh is reached; ActivateNextGroup then
 * picks the group, fills gaps left by unavailable products and schedules RecipeListChanged.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>The laboratory: merges owned items into a better one, and rotates the recipes on offer every week.</summary>
public sealed class MergingModule : SharedLogicModule<MergingModuleState>, IDependent, ITimedModule
{
    private const long RotationTicks = 7 * TimeSpan.TicksPerDay;

    [Dependency] private readonly List<MergingRecipeDef> _MergingRecipeDefs = null!;
    [Dependency] private readonly List<MergingRecipeComponentDef> _MergingRecipeComponentDefs = null!;
    [Dependency] private readonly List<MergeRecipeGroupDef> _MergeRecipeGroupDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly ItemAvailabilityModule _ItemAvailabilityModule = null!;

    /// <summary>
    /// Recipe id, then display position, to item id. Two rows with the same recipe and position
    /// make OnInjected throw.
    /// </summary>
    private Dictionary<string, Dictionary<int, string>> _ComponentCaches = [];

    public MergingModule()
    {
        MergeSuccessful = new(ScheduledActionCaller);
        RecipeListChanged = new(ScheduledActionCaller);
    }

    public ScheduledAction<string> MergeSuccessful { get; }

    public ScheduledAction RecipeListChanged { get; }

    /// <summary>Null until the first refresh.</summary>
    public IReadOnlyList<string>? ActiveSets => State._ActiveSets;

    public IReadOnlyList<string>? Fillers => State._FillerRecipes;

    private ILookup<string, InventoryItemData> ProductsByRecipe =>
        field ??= _MergingRecipeDefs.ToLookup(
            def => def.MergeRecipeId, def => new InventoryItemData(def.MergedItemId, def.MergedItemCount));

    public void OnInjected() =>
        _ComponentCaches = _MergingRecipeComponentDefs
            .GroupBy(def => def.MergeRecipeId)
            .ToDictionary(
                recipe => recipe.Key,
                recipe => recipe.ToDictionary(def => def.ComponentDisplayPosition, def => def.ComponentItemId));

    /// <summary>Whether the player has enough of that position's item for all the positions that need it.</summary>
    public bool ComponentAvailable(string recipeId, int slot) =>
        _ComponentCaches.TryGetValue(recipeId, out var components)
        && components.TryGetValue(slot, out string? itemId)
        && _ItemRoutingModule.GetItemCount(itemId) >= components.Values.Count(component => component == itemId);

    public void EndImpossibleWaits() =>
        State.NextRefresh = CommandTimestamp.EndOfWait(State.NextRefresh, TimeSpan.FromTicks(RotationTicks));

    /// <summary>Any recipe can be merged, also one that is not on offer.</summary>
    [SharedCommand]
    private bool Merge(string recipeId, MergeComponentDesignationList? designatedComponents)
    {
        if (designatedComponents?.List is not { } chosen || !FillsRecipe(recipeId, chosen))
            return false;

        // Nothing is removed until the whole choice has passed, so a rejected merge leaves the
        // inventory as it was.
        foreach (var component in chosen)
            _ItemRoutingModule.RemoveInstance(_ComponentCaches[recipeId][component.PositionId], component.ItemOwnedId);

        var products = ProductsByRecipe[recipeId];
        if (products.Any())
            _ItemRoutingModule.AddItems(products, ReceivedItems.Mark(products, show: true));

        MergeSuccessful.Schedule(recipeId);
        return true;
    }

    /// <summary>Returns the time of the next rotation.</summary>
    [SharedCommand]
    private long RefreshActiveSets()
    {
        if (CommandTimestamp.Ticks < State.NextRefresh)
            return State.NextRefresh;

        // Counted from this command, not from the time that was due: a refresh two days late makes
        // the next one two days later too.
        State.NextRefresh = CommandTimestamp.Ticks + RotationTicks;
        ActivateNextGroup();
        return State.NextRefresh;
    }

    /// <summary>
    /// Leaves NextRefresh alone, so the regular rotation still comes at its own time.
    /// </summary>
    [SharedCommand]
    private void TestForceRefreshSets() => ActivateNextGroup();

    /// <summary>
    /// Equal counts plus distinct, known positions mean that every position is filled exactly once:
    /// for positions 1, 2 and 3, a choice of 1, 2, 2 fails at the second 2.
    /// </summary>
    private bool FillsRecipe(string recipeId, List<MergeComponentDesignation> chosen)
    {
        if (!_ComponentCaches.TryGetValue(recipeId, out var components) || chosen.Count != components.Count)
            return false;

        var takenPositions = new HashSet<int>();
        var takenInstances = new HashSet<string>();
        // Components without an owned id are not compared with each other. ComponentAvailable
        // covers them by count: an item needed at two positions must be owned at least twice.
        return chosen.All(component =>
            components.TryGetValue(component.PositionId, out string? itemId)
            && component.ItemId == itemId
            && _ItemRoutingModule.IsOwnedIdValid(itemId, component.ItemOwnedId)
            && ComponentAvailable(recipeId, component.PositionId)
            && takenPositions.Add(component.PositionId)
            && (string.IsNullOrEmpty(component.ItemOwnedId) || takenInstances.Add(component.ItemOwnedId)));
    }

    private void ActivateNextGroup()
    {
        if (_MergeRecipeGroupDefs.Count == 0)
            throw new InvalidOperationException("The laboratory has no group of recipes to offer.");

        State._ActiveSets ??= [_MergeRecipeGroupDefs[0].GroupId];
        // The first call offers the first row's group without fillers, and the empty list marks it
        // as done. With groups A, B and C in rotation order, and A in the first row, the calls
        // give A, B, C, A.
        if (State._FillerRecipes is null)
        {
            State._FillerRecipes = [];
        }
        else
        {
            string next = GroupAfter(State._ActiveSets.FirstOrDefault());
            State._ActiveSets = [next];
            State._FillerRecipes = ChooseFillers(next);
        }

        RecipeListChanged.Schedule();
    }

    /// <summary>The group with the next higher rotation index; after the highest, that with the lowest.</summary>
    private string GroupAfter(string? groupId)
    {
        int current = (_MergeRecipeGroupDefs.Find(def => def.GroupId == groupId) ?? _MergeRecipeGroupDefs[0]).RotationIndex;
        // False sorts before true, so higher indexes come first and the rest follow for the
        // wrap-around. With indexes 1, 2 and 5, a current 2 gives the order 5, 1, 2, and a current
        // 5 gives 1, 2, 5.
        return _MergeRecipeGroupDefs
            .DistinctBy(def => def.GroupId)
            .OrderBy(group => group.RotationIndex <= current)
            .ThenBy(group => group.RotationIndex)
            .First().GroupId;
    }

    /// <summary>For each recipe of the group that cannot be offered, one from another group that makes the same type of item.</summary>
    private List<string> ChooseFillers(string groupId)
    {
        var ownRecipes = _MergeRecipeGroupDefs.Where(def => def.GroupId == groupId).Select(def => def.PecipyProductId).ToList();
        var unfilled = ownRecipes.FindAll(recipeId => !ProductsAreAvailable(recipeId));
        if (unfilled.Count == 0)
            return [];

        // Seeded by the group, so the same tables and availability give the same fillers wherever
        // this runs. One number is drawn per candidate, in table order.
        var random = new SubtractiveRandom(SubtractiveRandom.SeedOf(groupId));
        var candidates = ProductsByRecipe
            .Select(recipe => recipe.Key)
            .Except(ownRecipes)
            .Where(ProductsAreAvailable)
            .OrderBy(_ => random.Next())
            .ToLookup(ProductTypeOf);
        // Takes as many of each type as are missing: three gaps with two candidates give two
        // fillers, and a type without candidates gives none.
        return [.. unfilled.GroupBy(ProductTypeOf).SelectMany(gaps => candidates[gaps.Key].Take(gaps.Count()))];
    }

    private bool ProductsAreAvailable(string recipeId) =>
        ProductsByRecipe[recipeId].All(product => _ItemAvailabilityModule.GetItemAvailability(product.ItemId));

    /// <summary>
    /// First finds a product for both uses above: a recipe without products counts as available and
    /// so is never a gap, and candidates come from the product rows.
    /// </summary>
    private ItemType ProductTypeOf(string recipeId) => _ItemRoutingModule.GetItemType(ProductsByRecipe[recipeId].First().ItemId);
}
