using Brakmoor.Client.Battle;
using GameServerProtocol;
using MorvelLib.ServerClientUtils;

namespace Gameplay.AbilitiyEffects;

/// <summary>Tracks the stack counts of all vehicles' passive effects: sends those of local vehicles, receives the others'.</summary>
public sealed class EffectSynchronizationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SharedTime _SharedTime = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    private readonly Dictionary<byte, VehicleEffectCollection> _TrackedVehicles = [];

    public void Load() => _SignalBus.Subscribe<EffectsSnapshotUpdatedSignal>(OnSnapshot, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>The collection exists before the vehicle's first effect, so that a display can subscribe to it.</summary>
    public ISynchronizedEffectCollectionDataProvider GetVehicleEffectsCollection(byte vehicleId) => CollectionOf(vehicleId);

    /// <summary>Records a change on a vehicle that this client controls, and sends it to the room. Times are UTC ticks.</summary>
    public void ApplyEffectLocal(byte vehicleId, int effectId, int count, long startTimestamp, long? endTimestamp)
    {
        var tracker = CollectionOf(vehicleId).SetEffectData(effectId, startTimestamp, endTimestamp, count);
        var update = new PassiveAbilityUpdated
        {
            VehicleId = vehicleId,
            EffectId = effectId,
            Count = count,
            StartTime = startTimestamp,
            EndTime = tracker.EndTime,
            Timestamp = _SharedTime.Now.Ticks,
        };
        _MessageSender.SendMessage(update, reliable: true);
    }

    private VehicleEffectCollection CollectionOf(byte vehicleId)
    {
        if (!_TrackedVehicles.TryGetValue(vehicleId, out var collection))
            _TrackedVehicles[vehicleId] = collection = new VehicleEffectCollection(_SharedTime);

        return collection;
    }

    private void OnSnapshot(EffectsSnapshotUpdatedSignal signal)
    {
        if (signal.Snapshot is not { VehicleId: { } vehicleId, EffectType: { } effectType, count: { } count } snapshot)
            return;

        // For a vehicle controlled here the snapshot is only an echo, and may be older than the local count.
        if (_GameQueryService.IdConverter.FindVehicleOwner(vehicleId) is { } owner && !_GameQueryService.IsLocallyControlled(owner))
            CollectionOf(vehicleId).SetEffectData(effectType, snapshot.StartTimestamp ?? 0, snapshot.EndTimestamp, count);
    }

    private sealed class VehicleEffectCollection(SharedTime sharedTime) : ISynchronizedEffectCollectionDataProvider
    {
        private readonly Dictionary<int, EffectTracker> _TrackedEffects = [];

        public event Action<ISynchronizedEffectDataProvider>? EffectAdded;

        public IEnumerable<ISynchronizedEffectDataProvider> GetCurrentEffects() => _TrackedEffects.Values;

        public EffectTracker SetEffectData(int effectType, long start, long? end, int count)
        {
            var known = _TrackedEffects.GetValueOrDefault(effectType);
            var tracker = known ?? new EffectTracker(sharedTime, effectType);
            tracker.SetData(start, end, count);
            if (_TrackedEffects.TryAdd(effectType, tracker))
                EffectAdded?.Invoke(tracker);

            return tracker;
        }
    }

    private sealed class EffectTracker(SharedTime sharedTime, int effectType) : ISynchronizedEffectDataProvider
    {
        private long _StartTime;

        public event Action? EffectUpdated;

        public int EffectType => effectType;
        public int Count { get; private set; }
        public long? EndTime { get; private set; }
        public TimeSpan? TimeRemaning => EndTime is { } end ? new TimeSpan(end - sharedTime.Now.Ticks) : null;
        public TimeSpan? TimeTotal => EndTime is { } end ? new TimeSpan(end - _StartTime) : null;

        /// <summary>An update without an end keeps the previous one, as the room's delta snapshots do.</summary>
        public void SetData(long start, long? end, int count)
        {
            _StartTime = start;
            EndTime = end ?? EndTime;
            Count = count;
            EffectUpdated?.Invoke();
        }
    }
}
