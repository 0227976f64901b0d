namespace Brakmoor.Client.Features;

/// <summary>Whether an item was newly given or refunded.</summary>
public enum ItemAddReason
{
    Added = 0,
    Refunded = 1,
}
