namespace QV.UI.Menu;

/// <summary>Decorates a list's content whenever its items have changed.</summary>
public abstract class InventoryItemScrollViewFillEffect : Component
{
    /// <param name="items">The number of items listed.</param>
    public abstract void FillEffect(int items);
}
