/*
 * Lends item widgets to hosts from two pools, one for each size. Load must run before the first
 * Pop, because it puts the pools into the world and gives them their templates. Pop and Push both
 * ask SourceOf for the pool and the template name, which depends on the size and on whether the
 * item's type is a simple one. UpdateWidget refills a widget in place where it can, and otherwise
 * pushes it and pops another.
 */
using Brakmoor.Client.Content;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace QV.UI.ItemWidget;

/// <summary>Pools item widgets. The pools belong to the scene in which the service was loaded and are destroyed with it.</summary>
public sealed class ItemWidgetConstructionService : ILoadableService
{
    public const string ItemWidgetBigName = "ItemWidget_Big", ItemWidgetSmallName = "ItemWidget_Small";
    public const string ItemWidgetSimpleBigName = "ItemSimpleWidget_Big", ItemWidgetSimpleSmallName = "ItemSimpleWidget_Small";

    /// <summary>
    /// Types listed here get the simple card. Other types, and a missing descriptor, get the full
    /// one.
    /// </summary>
    private static readonly ItemType[] _SimpleItemTypes =
        [ItemType.Currency, ItemType.Experience, ItemType.Bonus, ItemType.Ticket, ItemType.Perk, ItemType.BattlePass];

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;

    private readonly ResourceCachePool _BigInventoryItemsPool = new(), _SmallInventoryItemsPool = new();

    public static bool IsSimpleType(ItemType type) => _SimpleItemTypes.Contains(type);

    public static string GetBigItemName(InventoryItemDescriptor? descriptor) =>
        IsSimple(descriptor) ? ItemWidgetSimpleBigName : ItemWidgetBigName;

    public static string GetSmallItemName(InventoryItemDescriptor? descriptor) =>
        IsSimple(descriptor) ? ItemWidgetSimpleSmallName : ItemWidgetSmallName;

    public void Load()
    {
        Open(_BigInventoryItemsPool, "BigInventoryItemsPool", _ResourceCaches.InventoryItemWidgetBig);
        Open(_SmallInventoryItemsPool, "SmallInventoryItemsPool", _ResourceCaches.InventoryItemWidgetSmall);
    }

    /// <summary>Returns a widget that shows the data and fills the host.</summary>
    public InventoryItemWidgetBase Pop(InventoryItemWidgetData data, InventoryItemWidgetType type, InventoryItemHost host)
    {
        // A size without a pool, such as None, throws here, before a widget has left its pool.
        var (pool, name) = SourceOf(type, data.Descriptor) ?? throw new NotSupportedException($"slot type {type} not supported");
        var widget = pool.Pop<InventoryItemWidgetBase>(name) ?? throw new KeyNotFoundException($"There is no item widget \"{name}\".");
        // Index 0 puts the widget before the host's other children.
        host.Host.SceneObject.AddChild(widget).SceneObject.Index = 0;
        // Set before Setup, which reads it. A pooled widget still carries the look of its last
        // host.
        widget.Look = host.Look;
        widget.Setup(data);
        return widget;
    }

    public void Push(ref InventoryItemWidgetBase? widget, InventoryItemWidgetType type)
    {
        // The name is derived again from the data the widget shows now, so it goes back under the
        // name it was popped by. A null widget is accepted, but its size must still be a valid
        // one.
        var (pool, name) = SourceOf(type, widget?.Data?.Descriptor)
            ?? throw new NotSupportedException($"item widget type {type} not supported");
        if (widget != null)
            pool.Push(widget, name);
        // Clears the caller's reference, as the pool may hand this widget to another host.
        widget = null;
    }

    /// <summary>Shows other data in the host's widget, or swaps the widget if the data needs another kind.</summary>
    public void UpdateWidget(
        ref InventoryItemWidgetBase? widget, InventoryItemWidgetType type, InventoryItemHost host, InventoryItemWidgetData? oldData,
        InventoryItemWidgetData newData)
    {
        // Currency to Ticket stays simple and reuses the widget, whereas Currency to Chassis swaps
        // it. The old data must be what the widget shows now. Without a widget, Push does nothing
        // but check the size, and Pop supplies the first one.
        if (widget != null && IsSimple(oldData?.Descriptor) == IsSimple(newData.Descriptor))
        {
            widget.Look = host.Look;
            widget.Setup(newData);
            return;
        }

        Push(ref widget, type);
        widget = Pop(newData, type, host);
    }

    private static bool IsSimple(InventoryItemDescriptor? descriptor) => descriptor != null && IsSimpleType(descriptor.ItemDef.ItemType);

    private void Open(ResourceCachePool pool, string name, IResourceCacheProvider templates)
    {
        _World.Add(new SceneObject(name) { Components = [pool] });
        pool.Initialize(templates);
    }

    /// <summary>
    /// Null stands for a size without a pool; each caller turns it into its own exception.
    /// </summary>
    private (ResourceCachePool Pool, string Name)? SourceOf(InventoryItemWidgetType type, InventoryItemDescriptor? item) => type switch
    {
        InventoryItemWidgetType.Big => (_BigInventoryItemsPool, GetBigItemName(item)),
        InventoryItemWidgetType.Small => (_SmallInventoryItemsPool, GetSmallItemName(item)),
        _ => null,
    };
}
