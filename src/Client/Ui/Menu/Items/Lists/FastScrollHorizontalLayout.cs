using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A long row of items that has hosts only for those in view. The hosts take cards from the pool as their items change.</summary>
public sealed class FastScrollHorizontalLayout<TItem, THost> : Element where THost : ItemHostBase<TItem>
{
    public FastScrollHorizontalLayout(Vector2 cellSize, Func<THost> hostTemplate) => Children =
    [
        ScrollRect = new RecycledGrid<THost>(cellSize, hostTemplate, isHorizontal: true)
        {
            Inset = 0, Gap = Space.Part, Show = (host, index) => host.SetHostData(DataList[index]),
        },
    ];

    /// <summary>Its gap and padding space the items; its offset scrolls them.</summary>
    public RecycledGrid<THost> ScrollRect { get; }

    public IReadOnlyList<TItem> DataList { get; private set; } = [];

    /// <summary>Shows a new list from its start.</summary>
    public void Rebuild(IReadOnlyList<TItem> items)
    {
        ScrollRect.SetCount(0);
        DataList = items;
        ScrollRect.SetCount(items.Count);
    }
}
