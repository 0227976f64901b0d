using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on items that the player has just received.</summary>
internal sealed class TriggersConditions : IConditionHandlerSet
{
    [Dependency] private readonly OfferModule _OfferModule = null!;

    [ConditionHandler("ItemAddedTrigger")]
    private bool ItemAddedTrigger(string itemId, int count, string source) =>
        _OfferModule.CheckTrigger(new ItemAddedTrigger { ItemId = itemId, Source = source, Count = count });

    [ConditionHandler("ItemAddedNoCountTrigger")]
    private bool ItemAddedNoCountTrigger(string itemId, string source) =>
        _OfferModule.CheckTrigger(new ItemAddedNoCountTrigger { ItemId = itemId, Source = source });
}
