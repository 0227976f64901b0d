using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Whether a slot is open, and the player level that opens it, if one does.</summary>
public readonly record struct WorkshopSlotAvailabilityData(bool IsUnlocked, bool IsAutounlock, int AutounlockLevel);

/// <summary>How a slot is bought.</summary>
/// <param name="IsPurchased">True if the slot is for sale.</param>
public readonly record struct WorkshopSlotPurchaseData(bool IsPurchased, IEnumerable<InventoryItemData>? Price, Action? PurchaseCallback)
{
    public void TryPurchase() => PurchaseCallback?.Invoke();
}

/// <summary>A slot's current or last production. A slot without one has an empty recipe id and counts as collected.</summary>
public readonly record struct WorkshopSlotWidgetData(string RecipeId, DateTime CompletionTime, bool IsCompleted, bool IsCollected);
