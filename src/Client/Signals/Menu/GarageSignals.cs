using Brakmoor.Engine.Graphics;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Signals;

/// <summary>Asks the hangar to turn to the next deck slot (+1) or the previous one (-1).</summary>
public readonly record struct ChangeObservedSlotSignal(int Increment);

/// <summary>Sets the observed deck slot without firing a change signal or saving it.</summary>
public readonly record struct SetObservedSlotSignal(int Number);

/// <summary>The hangar now shows this deck slot (zero-based).</summary>
public readonly record struct OnObservedSlotChangedSignal(int SlotIndex);

/// <summary>The vehicle in a deck slot has been rebuilt.</summary>
public readonly record struct HangarSlotUpdatedSignal(int SlotId, bool IsObservedSlot);

/// <summary>Asks the inventory to show another type of item.</summary>
public readonly record struct ShopDisplayedTypeSelectedSignal(ItemType SelectedType);

/// <summary>The recycler's selected item has changed; null if there is none.</summary>
public readonly record struct SelectedItemUpdatedSignal(InventoryItemWidgetData? SelectedItem);

/// <summary>The player has seen shards that were marked as new.</summary>
public readonly record struct ShardsInteractionPresentedSignal(string ShardId);

/// <summary>The preview of the item with this id is ready.</summary>
public readonly record struct OnPreviewUpdatedSignal(string? Id, Texture? Result);

/// <summary>The workshop is shown.</summary>
public readonly record struct WorkshopPanelOpenedSignal;

/// <summary>The player has clicked a slot of the workshop.</summary>
public readonly record struct WorkshopSlotClickedSignal(string SlotId);
