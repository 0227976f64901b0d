namespace Brakmoor.Client.Features;

/// <summary>Whether an item is new to the player, or only given back.</summary>
public enum ItemAddReason
{
    Added = 0,
    Refunded = 1,
}
