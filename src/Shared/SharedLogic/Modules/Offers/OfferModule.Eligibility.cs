/*
 * Decides whether an offer may take a slot, and keeps the triggers that conditions can ask about.
 * GetOfferAvailable combines four checks: available items, no slot held already, a group that has
 * rested, and a met chain of conditions. AddTrigger records an occurrence and then refreshes the
 * offers; CheckTrigger counts only those within the trigger lifetime. The state is shared with the
 * rest of the class, which brings it in line with the tables before offers are placed.
 */
namespace MorvelLib.SharedLogic.Modules;

// Which offers may be placed: their items, their groups, their chains of conditions, and the triggers that those ask about.
public sealed partial class OfferModule
{
    public const string LogicalAndOperator = "&&";
    public const string LogicalOrOperator = "||";

    private static readonly TimeSpan _TriggerLifeTime = TimeSpan.FromMinutes(15);

    [Dependency] private readonly List<OfferConditionDef> _OfferConditionDefs = null!;
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;
    [Dependency] private readonly ConditionModule _ConditionModule = null!;
    [Dependency] private readonly ItemAvailabilityModule _ItemAvailabilityModule = null!;

    public IReadOnlyDictionary<string, ProductData> ProductItemsMap => field ??= PurchaseModuleExtensions.GenerateProductsMap(_ProductDefs);

    /// <summary>
    /// Grouping keeps the order of the rows, on which the reading of a chain depends.
    /// </summary>
    public IReadOnlyDictionary<string, List<OfferConditionDef>> OfferConditionDefsDict =>
        field ??= _OfferConditionDefs.GroupBy(row => row.ConditionId).ToDictionary(chain => chain.Key, chain => chain.ToList());

    /// <summary>Whether the trigger has occurred lately. Outside a command it does not modify the saved list.</summary>
    public bool CheckTrigger(OfferTrigger trigger)
    {
        if (IsCommandRunning)
            RefreshTriggers();
        return RecentTriggers().Any(recorded => trigger.Equals(recorded.Trigger));
    }

    [SharedCommand]
    private void AddTrigger(OfferTrigger? trigger)
    {
        var triggers = State.OffersTriggersStates ??= [];
        // One entry per trigger: a repeat only renews its time, which starts the 15 minutes again.
        var recorded = triggers.Find(candidate => Equals(candidate.Trigger, trigger));
        if (recorded == null)
        {
            recorded = new OfferTriggerState { Trigger = trigger };
            triggers.Add(recorded);
        }
        recorded.LastOccurrenceTimeTicks = CommandTimestamp.Ticks;
        RefreshOffers();
    }

    private void RefreshTriggers() => State.OffersTriggersStates = [.. RecentTriggers()];

    private IEnumerable<OfferTriggerState> RecentTriggers()
    {
        long oldest = CommandTimestamp.Ticks - _TriggerLifeTime.Ticks;
        return State.OffersTriggersStates?.Where(recorded => recorded.LastOccurrenceTimeTicks >= oldest) ?? [];
    }

    /// <summary>
    /// An offer that cools down still holds its slot, so it is not available either, which keeps it
    /// from taking a second one.
    /// </summary>
    private bool GetOfferAvailable(OfferDef offer) =>
        ProductItemsMap[offer.ProductId].ProductItems.TrueForAll(item => _ItemAvailabilityModule.GetItemAvailability(item.ItemId))
        && FindSlot(offer.Id) == null
        && HasGroupRested(offer.GroupId)
        && CheckCondition(offer.ConditionId);

    /// <summary>
    /// An offer without a group has nothing to wait for. A group id missing from the tables throws.
    /// </summary>
    private bool HasGroupRested(string? groupId) =>
        string.IsNullOrEmpty(groupId)
        || State.OffersGroupsStates[groupId].LastOfferPurchaseUTC + _OfferGroupDefs[groupId].CooldownParsed <= CommandTimestamp;

    /// <summary>A chain is read from left to right without precedence: a || b &amp;&amp; c means (a or b) and c.</summary>
    private bool CheckCondition(string? conditionId)
    {
        if (string.IsNullOrEmpty(conditionId))
            return true;
        if (!OfferConditionDefsDict.TryGetValue(conditionId, out var chain))
            throw new KeyNotFoundException($"Condition ID F-UP: {conditionId}: exc:the page OfferConditions has no such chain");

        bool met = IsMet(chain[0]);
        // The operator of a link joins it to the next, so that of the last link is never read and
        // may be empty. With A || B && C and A met, B is not asked and C decides.
        foreach (var (previous, link) in chain.Zip(chain.Skip(1)))
        {
            met = previous.Operator switch
            {
                LogicalAndOperator => met && IsMet(link),
                LogicalOrOperator => met || IsMet(link),
                null or "" => throw Unsupported("EMPTY OPERATOR", link),
                var unknown => throw Unsupported(unknown, link),
            };
        }
        return met;
    }

    private bool IsMet(OfferConditionDef link) => _ConditionModule.IsConditionMet(link.Condition, link.Argument);

    private static NotSupportedException Unsupported(string operatorText, OfferConditionDef link) =>
        new($"operator {operatorText} not supported in condition {link.Condition}");
}
