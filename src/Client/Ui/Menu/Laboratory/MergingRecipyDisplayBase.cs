namespace QV.UI.Menu.Merging;

/// <summary>What a recipe's component slot holds.</summary>
public enum RecipySlotState { SlotDisabled = 0, ItemAvailable = 1, NoItemAvailable = 2, ItemProvided = 3 }

/// <summary>A card of the chosen recipe with the vessel around it. It covers the laboratory's stage.</summary>
public abstract class MergingRecipyDisplayBase : Element
{
    private InventoryItemDescriptor? _CurrentDescriptor;

    protected MergingRecipyDisplayBase(IController panel)
    {
        Controller = panel;
        Inset = 0;
    }

    /// <summary>Knows the chosen recipe and what has been put into its slots.</summary>
    public interface IController
    {
        int FilledSlotCount { get; }

        RecipySlotState CheckRecepySlotContent(int slot);

        void StartComponentInstanceSelect(int slot);

        void ClearComponentSlot(int slot);

        InventoryItemDescriptor? GetProductData();

        /// <summary>The item in the slot or, while it is empty, the one that it needs. Null if the recipe has no such slot.</summary>
        InventoryItemDescriptor? GetSlotData(int slot);
    }

    protected IController Controller { get; }

    /// <summary>The subclass creates it in its own tree.</summary>
    protected InventoryItemHost DisplayHost { get; init; } = null!;

    /// <summary>The card has an info mark, and a click opens the item's information.</summary>
    protected virtual bool ShowInfoButton => false;

    public virtual void UpdateState()
    {
        var item = GetHostContent();
        if (item == _CurrentDescriptor)
            return;

        _CurrentDescriptor = item;
        if (item == null)
            DisplayHost.SetHostEmpty();
        else
            DisplayHost.SetHostData(new InventoryItemWidgetData(item, ShowInfoButton, fullRP: false));
    }

    protected abstract InventoryItemDescriptor? GetHostContent();
}
