using QV.UI;

namespace Brakmoor.Client.Features;

/// <summary>A recipe of the laboratory: what it makes, and the item that each numbered slot needs.</summary>
public sealed record MergeRecipeDescriptor(
    string RecipeId, InventoryItemDescriptor ProductDescriptor, IReadOnlyDictionary<int, InventoryItemDescriptor> ComponentDescriptors);
