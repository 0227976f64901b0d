using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Tells whether an item is offered at all at this time.</summary>
public sealed class ItemsAvailabilityService
{
    [Dependency] private readonly ItemAvailabilityModule _ItemAvailabilityModule = null!;

    public bool GetItemAvailability(string? itemId) => string.IsNullOrEmpty(itemId) || _ItemAvailabilityModule.GetItemAvailability(itemId);
}
