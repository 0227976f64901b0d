/*
 * Passes the question to the shared module, except that a null or empty id counts as available
 * without asking it.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Reports whether an item is currently available.</summary>
public sealed class ItemsAvailabilityService
{
    [Dependency] private readonly ItemAvailabilityModule _ItemAvailabilityModule = null!;

    public bool GetItemAvailability(string? itemId) => string.IsNullOrEmpty(itemId) || _ItemAvailabilityModule.GetItemAvailability(itemId);
}
