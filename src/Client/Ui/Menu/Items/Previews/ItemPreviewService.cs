using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Brakmoor.Engine.Graphics;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>A request for an item's preview.</summary>
public sealed record ItemPreviewRequest(string? Id, InventoryItemDescriptor? ItemDescriptor);

/// <summary>
/// Previews of vehicles, weapons and suspensions. Each is rendered once and cached in memory and on disk.
/// Requests are processed one at a time over several frames; results arrive as <see cref="OnPreviewUpdatedSignal"/>.
/// </summary>
public sealed class ItemPreviewService : ILoadableService
{
    /// <summary>How long the render targets outlast the last request; a list that is scrolled asks in bursts.</summary>
    private const int KeptFrames = 600;

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private readonly Dictionary<string, Texture> _cache = [];

    /// <summary>Those of the latest frame come first, in their order: what was asked for earlier may have scrolled out of view.</summary>
    private readonly PriorityQueue<ItemPreviewRequest, (int, int)> _requests = new();

    private readonly HashSet<string> _prepared = [];
    private ItemPreviewPreparations? _preparations;
    private int _asked;
    private bool _isBusy;
    private string? _currentId;
    private bool _isCurrentStale;

    /// <summary>Opened on first use, when the player is known.</summary>
    private ItemPreviewFiles Files => field ??= new(_World.Application.DataFolder, _Container.Require<AccountInfoService>().PlayerId);

    private ItemPreviewRenderProcessor Processor => field ??= new();

    /// <summary>Every owned vehicle has a picture of its own; other items share that of their definition.</summary>
    public static string? GetItemPreviewId(InventoryItemDescriptor? descriptor) =>
        descriptor is { ItemState: not null, ItemDef.ItemType: ItemType.Chassis } ? descriptor.Id : descriptor?.ItemDef.Id;

    /// <summary>True once every request has been answered.</summary>
    public bool IsIdle => _requests.Count == 0 && !_isBusy;

    public void Load()
    {
        _EngineEventProvider.StartRoutine(ItemPreviewMainTask());
        _SignalBus.Subscribe<VehicleEquippedSuspensionChangedSignal>(signal => MarkItemDirty(signal.VehicleOwnedId), this);
        _SignalBus.Subscribe<VehicleWeaponLoadoutChangedSignal>(signal => MarkItemDirty(signal.VehicleOwnedId), this);
    }

    public void RequestItemPreview(InventoryItemDescriptor? descriptor) =>
        _requests.Enqueue(new ItemPreviewRequest(GetItemPreviewId(descriptor), descriptor), (-_World.Clock.Frame, ++_asked));

    /// <summary>Makes previews ahead, whenever no other is requested. The latest call comes first.</summary>
    public void Prepare(IEnumerable<InventoryItemDescriptor> items)
    {
        _preparations ??= new ItemPreviewPreparations();
        _preparations.Add(items.Where(item => TryGetItemPreviewFromCache(item) == null));
    }

    /// <summary>Stops preparing, and frees what was prepared. It is on disk, from where it returns within a frame.</summary>
    public void ForgetPrepared()
    {
        _preparations?.Clear();
        foreach (string id in _prepared)
            _cache.Remove(id);
        _prepared.Clear();
    }

    /// <summary>Checks only the in-memory cache.</summary>
    public Texture? TryGetItemPreviewFromCache(InventoryItemDescriptor? descriptor) =>
        GetItemPreviewId(descriptor) is { } id ? _cache.GetValueOrDefault(id) : null;

    /// <summary>Invalidates the preview, so that the next request renders it again.</summary>
    public void MarkItemDirty(string id)
    {
        _cache.Remove(id);
        _isCurrentStale |= id == _currentId;
        Files.Forget(id);
    }

    // Each request runs as its own routine, so that an exception does not stop the queue.
    private IEnumerator ItemPreviewMainTask()
    {
        int framesToRelease = 0;
        while (true)
        {
            if (!_requests.TryDequeue(out var request, out _) && !TryTakePreparation(out request))
            {
                if (framesToRelease > 0 && --framesToRelease == 0)
                    Processor.Release();
                yield return null;
                continue;
            }

            _isBusy = true;
            var serving = _EngineEventProvider.StartRoutine(ProcessCurrentRequestTask(request));
            do
                yield return null;
            while (serving is { IsOver: false });

            _isBusy = false;
            framesToRelease = KeptFrames;
        }
    }

    private bool TryTakePreparation([NotNullWhen(true)] out ItemPreviewRequest? request)
    {
        request = null;
        if (_preparations?.Take() is not { } item || TryGetItemPreviewFromCache(item) != null)
            return false;

        request = new ItemPreviewRequest(GetItemPreviewId(item), item);
        _prepared.Add(request.Id!);
        return true;
    }

    private IEnumerator ProcessCurrentRequestTask(ItemPreviewRequest request)
    {
        if (request is not { Id: { } id, ItemDescriptor: { } item })
        {
            _SignalBus.FireSignal(new OnPreviewUpdatedSignal(request.Id, null));
            yield break;
        }

        _currentId = id;
        var picture = _cache.GetValueOrDefault(id) ?? Files.Read(id);
        while (picture == null)
        {
            _isCurrentStale = false;
            yield return Processor.RenderPreviewTask(item);

            if (_isCurrentStale || Processor.Result == null)
                continue;

            picture = Processor.Result;
            Files.Write(id, picture);
        }

        _cache[id] = picture;
        _SignalBus.FireSignal(new OnPreviewUpdatedSignal(id, picture));
    }
}
