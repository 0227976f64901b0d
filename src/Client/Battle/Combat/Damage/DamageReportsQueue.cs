using Brakmoor.Client.Ui.Battle;
using GameServerCommon.Timer;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Spaces the numbers above one target so that each can be read, and shows a backlog ever faster.</summary>
internal sealed class DamageReportsQueue(ITimerProvider timers, Func<DamageCounterMarkerProvider> startCounter)
{
    private const int TickMs = 300;

    /// <summary>While nothing waits, the pace falls back by one step in this time.</summary>
    private const int CalmingMs = 50;

    /// <summary>What is left of the time between two numbers with each step of the pace.</summary>
    private const float Quickening = 0.75f;

    private readonly Queue<DamageDescriptor> _QueuedReports = [];
    private DamageCounterMarkerProvider? _AccummulatingProvider;
    private bool _CanSpawnProvider = true;
    private object? _Timer;

    /// <summary>The pace; above 0 exactly while a tick is pending.</summary>
    private int _tickAmount;

    // Made once: a burst brings a number in every few frames.
    private Action OnTick => field ??= Tick;
    private Action OnLockedDown => field ??= () => (_AccummulatingProvider, _CanSpawnProvider) = (null, true);

    public void AddDamage(DamageDescriptor damage)
    {
        if (TryAccumulate(damage))
            return;

        if (_CanSpawnProvider)
        {
            Show(damage);
            return;
        }

        _QueuedReports.Enqueue(damage);
        if (_tickAmount > 0)
            return;

        _tickAmount = 1;
        ScheduleTick(TickMs);
    }

    public void Stop() => timers.StopTimer(ref _Timer);

    /// <summary>A counter that refuses a hit takes no later one either.</summary>
    private bool TryAccumulate(DamageDescriptor damage)
    {
        if (_AccummulatingProvider is not { } counter)
            return false;

        if (counter.CanAddDamage(damage))
        {
            counter.AddDamage(damage);
            return true;
        }

        counter.OnLockedDown -= OnLockedDown;
        (_AccummulatingProvider, _CanSpawnProvider) = (null, false);
        return false;
    }

    private void Show(DamageDescriptor damage)
    {
        _AccummulatingProvider?.OnLockedDown -= OnLockedDown;
        _AccummulatingProvider = startCounter();
        _AccummulatingProvider.OnLockedDown += OnLockedDown;
        _AccummulatingProvider.AddDamage(damage);
    }

    private void Tick()
    {
        if (!_QueuedReports.TryDequeue(out var next))
        {
            if (--_tickAmount > 0)
                ScheduleTick(CalmingMs);
            return;
        }

        Show(next);
        while (_QueuedReports.TryPeek(out var further) && TryAccumulate(further))
            _QueuedReports.Dequeue();

        if (_QueuedReports.Count > 0)
            _tickAmount++;
        ScheduleTick((int)(TickMs * MathF.Pow(Quickening, _tickAmount)));
    }

    private void ScheduleTick(int milliseconds) => _Timer = timers.ScheduledAction(OnTick, milliseconds);
}
