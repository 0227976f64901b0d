/*
 * Holds at most one item and shows its card, or an empty card that invites the player to add one.
 * The slot changes nothing by itself: clicks on the card or the clear button are only raised as
 * events, and the owner answers by calling SetData. The extension methods read a set of slots
 * through ItemDescriptor.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Disassembling;

/// <summary>One place on the recycler's belt, with a button that empties it.</summary>
public sealed class ClearableSlotWidget : Element
{
    public static readonly Vector2 Size = new(200, 216);

    private readonly InventoryItemHost _Host;
    private readonly Button _ClerButton;

    public ClearableSlotWidget()
    {
        Width = Size.X;
        Height = Size.Y;
        Children =
        [
            _Host = new InventoryItemHost(InventoryItemWidgetType.Small)
            {
                Width = Size.X, Height = Size.Y, EmptyContent = new EmptyCard("Recycler/AddItem"),
            },
            _ClerButton = new IconButton("close", 40)
            {
                Right = -8, Top = -28, IsActive = false, Clicked = () => OnClearButtonClicked?.Invoke(),
            },
        ];
        _Host.Clicked += () => OnHostClicked?.Invoke();
    }

    public event Action? OnClearButtonClicked;

    public event Action? OnHostClicked;

    /// <summary>Null while the slot is empty.</summary>
    public InventoryItemDescriptor? ItemDescriptor { get; private set; }

    /// <summary>
    /// Null for an empty slot, so a search for a null id matches the empty slots.
    /// </summary>
    public string? InstalledItemId => ItemDescriptor?.Id;

    public bool IsSelected { set => _Host.IsSelected = value; }

    /// <summary>
    /// Null empties the slot. The clear button is visible only while there is an item, and no event
    /// is raised, so the caller has to update whatever depends on the slot's content.
    /// </summary>
    public void SetData(InventoryItemDescriptor? descriptor)
    {
        ItemDescriptor = descriptor;
        _ClerButton.IsActive = descriptor != null;
        if (descriptor == null)
            _Host.SetHostEmpty();
        else
            _Host.SetHostData(new InventoryItemWidgetData(descriptor, showInfo: false, fullRP: false));
    }
}

/// <summary>Queries over the recycler's slots.</summary>
public static class SlotHostExtension
{
    /// <summary>
    /// Empty slots yield null, which OfType drops; the rest keep the order of the slots.
    /// </summary>
    public static List<InventoryItemDescriptor> GetFilledDescriptors(this IEnumerable<ClearableSlotWidget> slots) =>
        [.. slots.Select(slot => slot.ItemDescriptor).OfType<InventoryItemDescriptor>()];

    /// <summary>Returns null if all slots are full.</summary>
    public static ClearableSlotWidget? GetFirstUnoccupied(this IEnumerable<ClearableSlotWidget> slots) =>
        slots.FirstOrDefault(slot => slot.ItemDescriptor == null);
}
