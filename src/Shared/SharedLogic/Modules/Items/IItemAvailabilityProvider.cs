namespace MorvelLib.SharedLogic.Modules;

/// <summary>A storage that knows whether its items may be granted or offered at present.</summary>
public interface IItemAvailabilityProvider
{
    bool GetItemAvailability(string itemId, ItemType itemType);
}
