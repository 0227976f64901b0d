/*
 * Lends out item widgets in two sizes, each size from its own pool. Load has to run before Pop,
 * because it hangs each pool on a scene object in the world and gives it its templates. Pop and
 * Push both turn the type into a pool and a template name through SourceOf, so a widget must go
 * back with the type it was taken with.
 */
using Brakmoor.Client.Content;
using QV.UI.Menu;

namespace QV.UI.ItemWidget;

/// <summary>Pools item widgets. The pools belong to the scene in which the service was loaded and are destroyed with it.</summary>
public sealed class ItemWidgetConstructionService : ILoadableService
{
    public const string ItemWidgetSimpleBigName = "ItemSimpleWidget_Big", ItemWidgetSimpleSmallName = "ItemSimpleWidget_Small";

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;

    private readonly ResourceCachePool _BigInventoryItemsPool = new(), _SmallInventoryItemsPool = new();

    public void Load()
    {
        Open(_BigInventoryItemsPool, "BigInventoryItemsPool", _ResourceCaches.InventoryItemWidgetBig);
        Open(_SmallInventoryItemsPool, "SmallInventoryItemsPool", _ResourceCaches.InventoryItemWidgetSmall);
    }

    /// <summary>Returns a widget that shows the data and fills the host.</summary>
    public InventoryItemWidgetBase Pop(InventoryItemWidgetData data, InventoryItemWidgetType type, InventoryItemHost host)
    {
        // Resolved before anything else, so an unsupported type throws while no widget has left
        // its pool.
        var (pool, name) = SourceOf(type) ?? throw new NotSupportedException($"slot type {type} not supported");
        var widget = pool.Pop<InventoryItemWidgetBase>(name) ?? throw new KeyNotFoundException($"There is no item widget \"{name}\".");
        host.Host.SceneObject.AddChild(widget);
        widget.Setup(data);
        return widget;
    }

    public void Push(ref InventoryItemWidgetBase? widget, InventoryItemWidgetType type)
    {
        var (pool, name) = SourceOf(type) ?? throw new NotSupportedException($"item widget type {type} not supported");
        // A null widget is accepted, but its type has already been checked and can still throw.
        if (widget != null)
            pool.Push(widget, name);
        // Clears the caller's variable, so pushing it again cannot put the same widget into the
        // pool twice.
        widget = null;
    }

    private void Open(ResourceCachePool pool, string name, IResourceCacheProvider templates)
    {
        _World.Add(new SceneObject(name) { Components = [pool] });
        pool.Initialize(templates);
    }

    /// <summary>
    /// Null for an unknown type lets each caller throw with its own message.
    /// </summary>
    private (ResourceCachePool Pool, string Name)? SourceOf(InventoryItemWidgetType type) => type switch
    {
        InventoryItemWidgetType.Big => (_BigInventoryItemsPool, ItemWidgetSimpleBigName),
        InventoryItemWidgetType.Small => (_SmallInventoryItemsPool, ItemWidgetSimpleSmallName),
        _ => null,
    };
}
