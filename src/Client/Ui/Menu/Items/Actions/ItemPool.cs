namespace QV.UI.Menu;

/// <summary>Keeps idle elements under a parent of their own, and creates new ones when it runs out.</summary>
public sealed class ItemPool<T>(Func<T> template, SceneObject stowPosition) where T : Element
{
    private readonly Stack<T> _StowedItems = [];

    /// <summary>Skips items that were destroyed while they were idle.</summary>
    public T Fetch()
    {
        while (_StowedItems.TryPop(out var item))
        {
            if (item.IsAlive())
                return item;
        }

        return template();
    }

    public T GetItem(SceneObject parent) => parent.AddChild(Fetch());

    /// <summary>Does not deactivate the item.</summary>
    public void Stow(T item) => _StowedItems.Push(stowPosition.AddChild(item));
}
