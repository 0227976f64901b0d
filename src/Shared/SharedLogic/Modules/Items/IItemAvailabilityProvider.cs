namespace MorvelLib.SharedLogic.Modules;

/// <summary>A storage that knows whether its items may be granted or offered right now.</summary>
public interface IItemAvailabilityProvider
{
    bool GetItemAvailability(string itemId, ItemType itemType);
}
