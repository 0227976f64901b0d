using GameServerProtocol;

namespace Common.Network;

/// <summary>The room's clock on this client: fetched when the match is joined, then advanced by the local clock.</summary>
public sealed class TimeSynchronizationService : ILoadableService, IUnloadableService
{
    private const int MaxFetches = 5;

    /// <summary>A slower reply was probably lost and sent again. Its age is then uncertain, by more than a second.</summary>
    private static readonly TimeSpan MaxRoundTrip = TimeSpan.FromMilliseconds(400);

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private bool _FirstJoinCompleted;
    private int _fetches;
    private DateTime _TimeBeforeFetch;
    private int? _ServerTimestamp;
    private int _TickCountOnTimestampSync;

    public static bool TimeSynchronized => Latest?._ServerTimestamp != null;

    /// <summary>Wrapping milliseconds; 0 until the room has replied. Keeps running after a match, until the next one is loaded.</summary>
    public static int ServerTimestamp => Latest?.CurrentServerTimestamp ?? 0;

    public int CurrentServerTimestamp =>
        unchecked(_ServerTimestamp + _TickCountOnTimestampSync.TimeStampsAbsIncrement(_TimeProvider.GetTickCount())) ?? 0;

    private static TimeSynchronizationService? Latest => OnlyInstance<TimeSynchronizationService>.Value;

    private DateTime Now => _TimeProvider.GetUtcNow().UtcDateTime;

    public void Load()
    {
        OnlyInstance<TimeSynchronizationService>.Value = this;
        _SignalBus.Subscribe<JoinedRoomSignal>(OnJoinedRoom, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void OnServerTimestampUpdate(int serverTimestamp, DateTime serverTime)
    {
        // If the two wall clocks disagree, the whole round trip is used as the reply's latency.
        var now = Now;
        bool isValid = ValidateServerTime(serverTime, now);
        int lag = (int)(now - (isValid ? serverTime : _TimeBeforeFetch)).TotalMilliseconds;

        _ServerTimestamp = unchecked(serverTimestamp + lag);
        _TickCountOnTimestampSync = _TimeProvider.GetTickCount();
        EngineLog.Info(
            $"time synchronization complete, lag is {lag} fallback {!isValid}" +
            $"\ntime before fetch {_TimeBeforeFetch:O} server time {serverTime:O} current time{now:O}");

        if (_FirstJoinCompleted && now - _TimeBeforeFetch > MaxRoundTrip && _fetches < MaxFetches)
            Fetch();
    }

    private bool ValidateServerTime(DateTime serverTime, DateTime now) => _TimeBeforeFetch <= serverTime && serverTime <= now;

    private void OnJoinedRoom(JoinedRoomSignal signal)
    {
        if (_FirstJoinCompleted)
            return;

        _FirstJoinCompleted = true;
        Fetch();
    }

    private void Fetch()
    {
        _fetches++;
        _TimeBeforeFetch = Now;
        _MessageSender.SendMessage(new FetchTimestamp(), reliable: false);
    }
}
