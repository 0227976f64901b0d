using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Holds challenge notifications back until it is revoked.</summary>
public interface IBattlePassNotificationLock : IDisposable
{
    void Revoke();
}

/// <summary>Queues challenge progress for the toast, with at most one entry per challenge.</summary>
public sealed class BattlePassNotificationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ChallengesService _ChallengesService = null!;
    [Dependency] private readonly BattlePassNotificationProgressService _ProgressSaver = null!;

    private readonly OrderedDictionary<string, ChallengeNotificationData> _QueuedNotifications = [];
    private readonly List<ServiceLock> _ActiveLocks = [];
    private IBattlePassNotificationLock? _ChestOpenLock;

    public delegate void NotificationHandler(ChallengeDef challenge, int previousProgress, int progress, bool isComplete);

    public void Load()
    {
        _SignalBus.Subscribe<ChallengeUpdatedSignal>(OnChallengeUpdated, this);
        _SignalBus.Subscribe<ChestOpenStartSignal>(_ => _ChestOpenLock ??= LockNotifications(skipNotifications: false), this);
        _SignalBus.Subscribe<ChestOpenEndSignal>(_ => OnChestOpenEnd(), this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <param name="skipNotifications">Drops progress changes instead of queueing them.</param>
    public IBattlePassNotificationLock LockNotifications(bool skipNotifications)
    {
        var serviceLock = new ServiceLock(this, skipNotifications);
        _ActiveLocks.Add(serviceLock);
        return serviceLock;
    }

    /// <summary>Passes the oldest notification to the handler, unless there is none or a lock is held.</summary>
    public void ProvideNotificationData(NotificationHandler handler)
    {
        if (_ActiveLocks.Count > 0 || _QueuedNotifications.Count == 0)
            return;

        var (id, data) = _QueuedNotifications.GetAt(0);
        _QueuedNotifications.RemoveAt(0);
        handler(_ChallengesService.GetChallengeDef(id), data.PreviousProgress, data.Progress, data.Complete);
    }

    private void OnChallengeUpdated(ChallengeUpdatedSignal signal)
    {
        if (_ActiveLocks.Exists(serviceLock => serviceLock.SkipNotifications))
            return;

        _QueuedNotifications[signal.Id] = _QueuedNotifications.TryGetValue(signal.Id, out var queued)
            ? queued with { Progress = Math.Max(queued.Progress, signal.Progress), Complete = queued.Complete || signal.Completed }
            : new ChallengeNotificationData(_ProgressSaver.ChallengeProgress(signal.Id), signal.Progress, signal.Completed);
        _ProgressSaver.SaveChallengeProgress(signal.Id, signal.Progress);
    }

    private void OnChestOpenEnd()
    {
        _ChestOpenLock?.Revoke();
        _ChestOpenLock = null;
    }

    private readonly record struct ChallengeNotificationData(int PreviousProgress, int Progress, bool Complete);

    private sealed class ServiceLock(BattlePassNotificationService parent, bool skipNotifications) : IBattlePassNotificationLock
    {
        public bool SkipNotifications => skipNotifications;

        public void Revoke() => parent._ActiveLocks.Remove(this);

        public void Dispose() => Revoke();
    }
}
