namespace MorvelLib.SharedLogic.Modules;

/// <summary>Checks whether an item may be granted or offered right now, by asking the module that stores it.</summary>
public sealed class ItemAvailabilityModule : SharedLogicModule<ItemAvailabilityModuleState>
{
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    public bool GetItemAvailability(string itemId)
    {
        var type = _ItemRoutingModule.GetItemType(itemId);
        return _ItemRoutingModule.HandlersMap.GetValueOrDefault(type) is not IItemAvailabilityProvider provider
            || provider.GetItemAvailability(itemId, type);
    }
}
