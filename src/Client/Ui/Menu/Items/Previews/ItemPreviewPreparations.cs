using Brakmoor.Client.Battle.Vehicles;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>
/// The items whose previews are made before anybody asks for them. Their models are loaded on another thread first, since a first start
/// has to bake them, which would stall the hangar.
/// </summary>
internal sealed class ItemPreviewPreparations
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    private readonly List<InventoryItemDescriptor> _waiting = [];
    private InventoryItemDescriptor? _next;
    private Loading<SceneObject>[] _parts = [];

    public ItemPreviewPreparations() => ContainerHolder.Inject(this);

    /// <summary>They come before those that were added earlier.</summary>
    public void Add(IEnumerable<InventoryItemDescriptor> items) => _waiting.InsertRange(0, items);

    public void Clear()
    {
        _waiting.Clear();
        _next = null;
    }

    /// <summary>Returns an item whose model is loaded, and begins to load the next. Returns null if none is ready.</summary>
    public InventoryItemDescriptor? Take()
    {
        if (!Array.TrueForAll(_parts, static part => part.IsDone))
            return null;

        var ready = _next;
        _next = _waiting.FirstOrDefault();
        _parts = [];
        if (_next != null)
        {
            _waiting.RemoveAt(0);
            _parts = [.. TemplatesOf(_next.ItemDef).Select(path => _World.Resources.LoadAsync<SceneObject>(path, isHeavy: true))];
        }
        return ready;
    }

    private string[] TemplatesOf(ItemDef item) => item.ItemType switch
    {
        ItemType.Chassis => _VehicleCreatorService.TemplatesOf(item.Id, _ChassisDefs[item.Id].DefaultSuspensionId),
        ItemType.Weapon => [Path.FindWeapon(item.Id)],
        ItemType.Suspension => [Path.FindSuspension(item.Id)],
        _ => [],
    };
}
