namespace Brakmoor.Services.Backend;

/// <summary>
/// Shares the processors among the batches that are replayed. The smallest goes first, and a long one lets others go between its portions,
/// so that no player's commands hold up everybody else's.
/// </summary>
/// <param name="count">How many batches may run at once.</param>
internal sealed class ReplayTurns(int count)
{
    /// <summary>After this the game tries again.</summary>
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(3);

    /// <summary>Far longer than any portion takes. After this the next batch starts, although the processor is still busy.</summary>
    private static readonly TimeSpan MaxTurn = TimeSpan.FromSeconds(2);

    private readonly Lock _gate = new();
    private readonly PriorityQueue<TaskCompletionSource, (long Cost, long Number)> _waiting = new();
    private int _free = count;
    private long _lastNumber;

    /// <param name="cost">Grows with the expected work, in any unit.</param>
    /// <exception cref="TimeoutException">Too many other batches went first.</exception>
    public async Task<Turn> Enter(long cost, CancellationToken cancellation)
    {
        var turn = new Turn(this, cost, cancellation);
        await turn.Start();
        return turn;
    }

    private async Task Wait(long cost, CancellationToken cancellation)
    {
        TaskCompletionSource ready;
        lock (_gate)
        {
            if (_free > 0)
            {
                _free--;
                return;
            }

            ready = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            _waiting.Enqueue(ready, (cost, ++_lastNumber));
        }

        try
        {
            await ready.Task.WaitAsync(MaxWait, cancellation);
        }
        catch (Exception exception) when (exception is TimeoutException or OperationCanceledException)
        {
            // The turn may have come at the same moment.
            if (ready.TrySetCanceled(CancellationToken.None))
                throw;
        }
    }

    private void Free()
    {
        lock (_gate)
        {
            while (_waiting.TryDequeue(out var next, out _))
            {
                if (next.TrySetResult())
                    return;
            }

            _free++;
        }
    }

    /// <summary>The right to use a processor. Disposing it ends it.</summary>
    internal sealed class Turn(ReplayTurns owner, long cost, CancellationToken cancellation) : IDisposable
    {
        private Timer? _limit;
        private int _portionCount;
        private int _isRunning;

        public async Task Start()
        {
            await owner.Wait(cost * ++_portionCount, cancellation);
            _isRunning = 1;
            _limit = new Timer(_ => Free(), null, MaxTurn, Timeout.InfiniteTimeSpan);
        }

        /// <summary>Call it between two portions.</summary>
        public async Task LetOthersGo()
        {
            Dispose();
            await Start();
        }

        public void Dispose()
        {
            _limit?.Dispose();
            Free();
        }

        private void Free()
        {
            if (Interlocked.Exchange(ref _isRunning, 0) == 1)
                owner.Free();
        }
    }
}
