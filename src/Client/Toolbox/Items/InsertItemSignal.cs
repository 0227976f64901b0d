using QV.UI.Menu;

namespace Brakmoor.Client.Signals;

/// <summary>An item is to be put on the recycler's belt. Nothing fires it yet.</summary>
public readonly record struct InsertItemSignal(InventoryItemWidgetData InsertedItem, bool Equiped, string EquipedText);
