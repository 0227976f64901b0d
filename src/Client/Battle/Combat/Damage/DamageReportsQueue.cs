using Brakmoor.Client.Ui.Battle;
using GameServerCommon.Timer;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Spaces out the numbers above one target so that each is readable, speeding up when there is a backlog.</summary>
internal sealed class DamageReportsQueue(ITimerProvider timers, Func<DamageCounterMarkerProvider> startCounter)
{
    private const int TickMs = 300;

    /// <summary>While the queue is empty, the pace drops by one step in this time.</summary>
    private const int CalmingMs = 50;

    /// <summary>Each pace step multiplies the time between two numbers by this.</summary>
    private const float Quickening = 0.75f;

    private readonly Queue<DamageDescriptor> _QueuedReports = [];
    private DamageCounterMarkerProvider? _AccummulatingProvider;
    private bool _CanSpawnProvider = true;
    private object? _Timer;

    /// <summary>The pace; above 0 exactly while a tick is pending.</summary>
    private int _tickAmount;

    // Cached delegates: a burst produces a number every few frames.
    private Action OnTick => field ??= Tick;
    private Action OnLockedDown => field ??= () =>
    {
        _AccummulatingProvider = null;
        _CanSpawnProvider = true;
    };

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

    /// <summary>A counter that rejects a hit is not offered later ones.</summary>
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
        _AccummulatingProvider = null;
        _CanSpawnProvider = false;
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
