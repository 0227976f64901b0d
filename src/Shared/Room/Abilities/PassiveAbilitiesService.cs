using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>Republishes the latest report of each passive effect on each vehicle.</summary>
/// <remarks>The list grows in batches of free entries, because a list whose length changes is sent whole.</remarks>
public sealed class PassiveAbilitiesService : IService, ISnapshotDataProvider<List<PassiveAbilitySnapshot>>
{
    private const int BatchSize = 60;

    // Far more than the game has effect types; without a limit one client could grow everybody's snapshots without bound.
    private const int MaxEffectsPerVehicle = 64;

    private static readonly PassiveAbilitySnapshot Free = new()
    {
        VehicleId = PassiveAbilitySnapshot.NoVehicle,
        EffectType = PassiveAbilitySnapshot.NoEffect,
        StartTimestamp = 0,
        count = 0,
    };

    private readonly List<PassiveAbilitySnapshot> _TrackedEffects = [];
    private readonly Dictionary<byte, Dictionary<int, VehicleEffectRecord>> _VehicleEffectsCache = [];
    private List<PassiveAbilitySnapshot>? _snapshot;
    private int _Cursor;

    public List<PassiveAbilitySnapshot> SnapshotData => _snapshot ??= [.. _TrackedEffects];

    public void Initialize() => AddBatch();

    public void EffectUpdated(byte vehicleId, int effectId, long startTime, long? endTime, int count, long timestamp)
    {
        if (!_VehicleEffectsCache.TryGetValue(vehicleId, out var effects))
            _VehicleEffectsCache[vehicleId] = effects = [];

        bool isKnown = effects.TryGetValue(effectId, out var known);
        if (isKnown ? timestamp <= known.LastUpdateTimestamp : effects.Count >= MaxEffectsPerVehicle)
            return;

        int place = isKnown ? known.Place : TakeFreePlace();
        effects[effectId] = new VehicleEffectRecord(place, timestamp);
        _TrackedEffects[place] = new PassiveAbilitySnapshot
        {
            VehicleId = vehicleId,
            EffectType = effectId,
            StartTimestamp = startTime,
            EndTimestamp = endTime,
            count = count,
        };
        _snapshot = null;
    }

    private int TakeFreePlace()
    {
        if (_Cursor == _TrackedEffects.Count)
            AddBatch();

        return _Cursor++;
    }

    private void AddBatch() => _TrackedEffects.AddRange(Enumerable.Repeat(Free, BatchSize));

    private readonly record struct VehicleEffectRecord(int Place, long LastUpdateTimestamp);
}
