using GameServerProtocol.Sources.Data.Configs;

namespace MorvelLib.SharedLogicClient.Gameplay.Time;

/// <summary>The battle's start and end times on the room's clock; both null until the room has announced the start.</summary>
public sealed class TimeService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly TimeConfig _TimeConfig = null!;

    public int? GameStartTimestamp { get; private set; }

    public int? GameEndTimestamp => unchecked(GameStartTimestamp + _TimeConfig.GameDurationInSeconds * 1000);

    public void Load() => _SignalBus.Subscribe<TimeSnapshotUpdatedSignal>(OnTimeSnapshotUpdated, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private void OnTimeSnapshotUpdated(TimeSnapshotUpdatedSignal signal)
    {
        if (signal.Snapshot.GameStartTimestamp is not { } start)
            return;

        GameStartTimestamp = start;
        _SignalBus.FireSignal(new GameStartTimeUpdatedSignal(start));
    }
}
