namespace Brakmoor.Client.Features;

/// <summary>Reports which owned instances of one item type are in use: parts on a vehicle, vehicles in the deck.</summary>
public interface IEquippedStateProvider
{
    bool IsEquipped(string ownedId);
}
